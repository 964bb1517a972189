namespace Zuno.Server;

/// <summary>What a player bought of products that have a limit, by code.</summary>
sealed class Purchases
{
    public Dictionary<string, LimitedProduct> Limited { get; set; } = [];

    /// <summary>The codes that were used.</summary>
    public HashSet<string> Coupons { get; set; } = [];
}

/// <summary>How often a product was bought since its limit began to count.</summary>
sealed class LimitedProduct
{
    public int Count { get; set; }

    /// <summary>Until the limit starts anew.</summary>
    public CoolTime Limit { get; set; } = new();

    /// <summary>Until an ad can lift the limit again.</summary>
    public CoolTime Ad { get; set; } = new();
}

/// <summary>A bonus sale, kept for each run.</summary>
sealed class SaleState
{
    public bool IsUsed { get; set; }
}

/// <summary>Half hours of unlimited hearts that were bought in a run of a wave event.</summary>
sealed class WaveHearts
{
    public int Bought { get; set; }
}
