namespace Zuno.Tables;

/// <summary>A quest of an episode.</summary>
public sealed class QuestMData
{
    public int questId;
    public int value2;
    public string icon;
}

/// <summary>A stamp of a stamp book or a quest of the episode list.</summary>
public sealed class StampQuestData
{
    public string eventcode;
    public int cs_key;
    public int cs_page;
    public int cs_line;
    public int cs_num;
    public string questcode;
    public string cs_type;
    public int conditionvalue;
    public int targetvalue;
    public string rewardtype;
    public string rewardcode;
    public int rewardcount;
    public string rewardicon;
    public string stringkey;
}

/// <summary>A quest that can be given to a player.</summary>
public class DBQuestData
{
    public string quest_key;
    public int active;
    public int quest_group;
    public int quest_order;
    public int condition_stage;
    public int count_min;
    public int count_max;
    public int count_unit;
    public string stringkey;
    public string gotype;
}

/// <summary>A quest that also unlocks something.</summary>
public sealed class DBSpecialQuestData : DBQuestData
{
    public string unlock_stringkey;
    public string quest_unlock;
    public int quest_unlock_count;
}

/// <summary>A named value or price of the quests.</summary>
public sealed class DBQuestConfigData
{
    public string quest_key;
    public int quest_value;
    public string costtype;
    public string costcode;
    public int costcount;
}

/// <summary>A mission of the pass and where its button leads.</summary>
public sealed class DBMissionData
{
    public int missionid;
    public string missioncode;
    public string missionstringkey;
    public string gotype;
}
