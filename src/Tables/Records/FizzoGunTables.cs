namespace Zuno.Tables;

/// <summary>A named value or price of the bubble blaster.</summary>
public sealed class DBFizzoGunConfigData
{
    public string zg_key;
    public int zg_value;
    public string zg_text;
    public string costtype;
    public string costcode;
    public int costcount;
}

/// <summary>A result of a shot, with its weight.</summary>
public sealed class DBFizzoGunGachaData
{
    public string zgcode;
    public string resultkey;
    public int zg_grade;
    public int constant;
    public int zg_point;
    public string stringkey;
}

/// <summary>The reward box for a rank in the bubble blaster event.</summary>
public sealed class DBFizzoGunRankRewardData : SixRewards
{
    public string zg_rank_reward;
    public int zg_order;
    public int rank;
    public int rewardcount;
    public int repre_reward;
    public string box_img;
}

/// <summary>A named value of one bubble blaster event.</summary>
public sealed class DBFizzoGunEventData
{
    public string eventcode;
    public string zg_key;
    public string zg_value;
}

/// <summary>A reward for the number of shots.</summary>
public sealed class DBFizzoGunBangRewardData
{
    public string zg_stage_reward;
    public int zg_order;
    public int zg_stage_need;
    public string rewardtype;
    public string rewardcode;
    public int rewardcount;
}
