namespace Zuno.Tables;

/// <summary>A named value or price of the cheer-up event.</summary>
public sealed class DBCheerUpConfigData
{
    public string cu_key;
    public int cu_value;
    public string costtype;
    public string costcode;
    public int costcount;
}

/// <summary>A named value of one cheer-up event.</summary>
public sealed class DBCheerUpEventData
{
    public string eventcode;
    public string cu_key;
    public string cu_value;
}

/// <summary>A reward for points against the rival.</summary>
public sealed class DBCheerUpRivalRewardData
{
    public string cu_rival_reward;
    public int cu_order;
    public int cu_score_need;
    public string rewardtype;
    public string rewardcode;
    public int rewardcount;
}

/// <summary>A step of the league ladder.</summary>
public sealed class DBCheerUpLeagueGradeData
{
    public string cu_league_grade;
    public int group;
    public int cu_order;
    public int rank;
    public int rate;
    public int score;
    public string rewardtype1;
    public string rewardcode1;
    public int rewardcount1;
    public string rewardtype2;
    public string rewardcode2;
    public int rewardcount2;
    public string nm_num_stringkey;
    public string need_stringkey;
    public string nm_stringkey;
}

/// <summary>A prize of KAVU's mask box.</summary>
public sealed class DBCheerUpKavuMaskData
{
    public int cu_kavu_mask;
    public int group;
    public string rewardtype;
    public string rewardcode;
    public int rewardcount;
    public int constant;
}

/// <summary>A cheer captain and how long the cheer lasts.</summary>
public sealed class DBCheerUpCheeringLdData
{
    public string cu_cheering_ld;
    public int cu_order;
    public string charType;
    public int cu_buff_time;
}

/// <summary>A step of the cheer-up tutorial.</summary>
public sealed class DBCheerUpTutorialData
{
    public int index;
    public string group;
    public string stringkey;
    public string img;
    public int skip;
}
