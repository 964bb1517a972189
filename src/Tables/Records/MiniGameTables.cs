namespace Zuno.Tables;

/// <summary>A named value or price of the snake game.</summary>
public sealed class DBMiniGameConfigData
{
    public string mg_key;
    public int mg_value;
    public string costtype;
    public string costcode;
    public int costcount;
}

/// <summary>A value of the snake game's rules, as text.</summary>
public sealed class DBMiniGameBalanceData
{
    public string mg_bal_key;
    public string mg_bal_value;
}

/// <summary>A thing on a snake map and where it lies.</summary>
public sealed class DBMiniGameMapData
{
    public string mg_map;
    public string mg_gimic;
    public string position;
}

/// <summary>A gift for cakes eaten by the snake.</summary>
public sealed class DBMiniGameGiftData
{
    public string mg_gift_reward;
    public int mg_giftid;
    public string rewardtype;
    public string rewardcode;
    public int rewardcount;
    public int limitcount;
    public int needcakecount;
}

/// <summary>A named value of one snake event.</summary>
public sealed class DBMiniGameEventData
{
    public string eventcode;
    public string mg_key;
    public string mg_value;
}

/// <summary>A reward for the rank in the snake event.</summary>
public sealed class DBMiniGameRankRewardData
{
    public string mg_rank_reward;
    public int mg_order;
    public int rank;
    public int rate;
    public string rewardtype;
    public string rewardcode;
    public int rewardcount;
    public string stringkey;
}
