namespace Zuno.Tables;

/// <summary>A named value or price of the season.</summary>
public sealed class DBSeasonConfigData
{
    public string se_key;
    public int se_value;
    public string costtype;
    public string costcode;
    public int costcount;
}

/// <summary>A named value of one season.</summary>
public sealed class DBSeasonEventData
{
    public string eventcode;
    public string se_key;
    public string se_value;
}

/// <summary>A reward for stars collected in a season.</summary>
public sealed class DBSeasonStarRewardData
{
    public string se_star_reward;
    public int se_order;
    public int se_star_need;
    public string rewardtype;
    public string rewardcode;
    public int rewardcount;
}

/// <summary>The reward of a season stage.</summary>
public sealed class DBSeasonClearRewardData
{
    public string se_clear_reward;
    public int stage;
    public string rewardtype;
    public string rewardcode;
    public int rewardcount;
}

/// <summary>A comic of the season.</summary>
public sealed class DBSeasonComicsData
{
    public int comics_num;
    public string stringkey_title;
    public string stringkey_desc;
    public string atlas_introcut;
    public string storycut;
}
