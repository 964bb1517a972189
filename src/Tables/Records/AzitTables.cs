namespace Zuno.Tables;

/// <summary>A named value or price of the hideout.</summary>
public sealed class DBAzitConfigData
{
    public string az_key;
    public int az_value;
    public string az_text;
    public string costtype;
    public string costcode;
    public int costcount;
    public string desc;
}

/// <summary>A named value of one hideout event.</summary>
public sealed class DBAzitEventData
{
    public string eventcode;
    public string az_key;
    public string az_value;
    public string desc;
}

/// <summary>A reward for likes in the hideout ranking.</summary>
public sealed class DBAzitRankRewardData
{
    public string az_rank_reward;
    public int az_order;
    public int rank;
    public int rate;
    public string rewardtype;
    public string rewardcode;
    public int rewardcount;
    public string stringkey;
    public string desc;
}

/// <summary>The reward of a day in the hideout.</summary>
public sealed class DBAzitDayRewardData
{
    public string az_day_reward;
    public int day;
    public string rewardtype;
    public string rewardcode;
    public int rewardcount;
    public string desc;
}

/// <summary>A reward for likes received.</summary>
public sealed class DBAzitLikeRewardData
{
    public string az_stage_reward;
    public int az_order;
    public int az_stage_need;
    public string rewardtype;
    public string rewardcode;
    public int rewardcount;
}
