namespace Zuno.Server;

/// <summary>What a player has done with the packages of the shop, by their codes. Those of a week are kept with its number, the others with 0.</summary>
sealed class PackageState
{
    /// <summary>How long an offer lasts that comes for some days.</summary>
    public Dictionary<string, CoolTime> Offers { get; set; } = [];

    public Dictionary<string, int> Seen { get; set; } = [];

    public Dictionary<string, int> Bought { get; set; } = [];
}

/// <summary>Today's goods. None are drawn before the player could see them.</summary>
sealed class DailyGoods
{
    public List<DailyDeal> Deals { get; set; } = [];
}

/// <summary>Something that was drawn from a list of prizes.</summary>
class Prize
{
    public string Type { get; set; } = "";

    public string Code { get; set; } = "";

    public int Count { get; set; }
}

sealed class DailyDeal : Prize
{
    public bool IsSold { get; set; }
}

/// <summary>The goods for watching an ad.</summary>
sealed class AdGoods : Prize
{
    /// <summary>Until they can be had.</summary>
    public CoolTime Wait { get; set; } = new();
}
