namespace Zuno.Protocol;

/// <summary>Asks for the quests of an episode.</summary>
public class ToS_episodequest : ToS_UBase
{
    public int episode;
}

public class ToC_episodequest : ToC_UBase
{
    public List<QuestData>? quest;
    public QuestData? questState;
    /// <summary>Rewards that wait in earlier episodes, and in later ones.</summary>
    public int earlierRewardCount, laterRewardCount;
}

/// <summary>Takes the reward of an episode quest.</summary>
public class ToS_episodequestreward : ToS_UBase
{
    public int questId;
}

public class ToC_episodequestreward : ToC_UBase
{
    public QuestData? reward;
}

/// <summary>Asks for the special and the normal quests.</summary>
public class ToS_quest : ToS_UBase;

public class ToC_quest : ToC_UBase
{
    public List<SpecialQuestData>? specialQuests;
    public List<NormalQuestData>? normalQuests;
    public long sqRmnTime, nqRmnTime, adCooltime;
}

/// <summary>Replaces a quest, paid by the cost key.</summary>
public class ToS_changequest : ToS_UBase
{
    public string questType = "";
    public int groupNo;
    public string costKey = "";
}

public class ToC_changequest : ToC_quest;

/// <summary>Asks whether quest rewards are waiting.</summary>
public class ToS_checkquest : ToS_UBase;

public class ToC_checkquest : ToC_UBase
{
    public QuestReward? quest;
}

/// <summary>Reports a click that a stamp quest counts.</summary>
public class ToS_eventclick : ToS_UBase
{
    public string questCode = "";
}

public class ToC_eventclick : ToC_UBase
{
    public string csKey = "", questCode = "";
    public int curValue, maxValue;
}
