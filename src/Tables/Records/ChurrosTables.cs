namespace Zuno.Tables;

/// <summary>A named value of one churros event.</summary>
public sealed class DBChurrosEventData
{
    public string eventcode;
    public string fc_key;
    public string fc_value;
}

/// <summary>An order that asks for churros and its reward.</summary>
public sealed class DBChurrosRewardData
{
    public string fc_reward_code;
    public int fc_order;
    public int fc_churros_need;
    public string rewardtype;
    public string rewardcode;
    public int rewardcount;
}

/// <summary>A reward for the rank in the churros event.</summary>
public sealed class DBChurrosRankRewardData
{
    public string fc_rank_reward;
    public int rank;
    public string rewardtype;
    public string rewardcode;
    public int rewardcount;
}

/// <summary>A named value of the churros event.</summary>
public sealed class DBChurrosConfigData
{
    public string fc_key;
    public string fc_value;
}
