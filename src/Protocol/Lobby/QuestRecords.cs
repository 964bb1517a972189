namespace Zuno.Protocol;

/// <summary>An episode quest, or the reward for all quests of the episode.</summary>
public class QuestData
{
    public int questId;
    public string questType = "";
    public int curValue, maxValue;
    public string rewardType = "", rewardCode = "";
    public int rewardCount;
    /// <summary>0 open, 1 reward waiting, 3 reward taken.</summary>
    public int completeFlag;
}

/// <summary>A normal quest.</summary>
public class NormalQuestData
{
    public string questKey = "";
    public int questGroup, curValue, maxValue, stage;
    /// <summary>2 when finished.</summary>
    public int isComplete;
}

/// <summary>The special quest, locked until enough normal quests are done.</summary>
public class SpecialQuestData : NormalQuestData
{
    public int curCount, unlockCount;
}

/// <summary>Quest rewards not yet shown, and the badge of the quest button.</summary>
public class QuestReward
{
    public bool newTag, specialTag;
    public List<EventReward>? specialRewards, normalRewards;
}
