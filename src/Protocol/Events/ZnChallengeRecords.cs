namespace Zuno.Protocol;

/// <summary>The brand challenge in the lobby.</summary>
public class ZnChallengeEvent
{
    /// <summary>States of today's stages: to be chosen, to be played, all cleared.</summary>
    public const int Choosing = 0, Playing = 1, Done = 2;

    public long seasonRemainTime;
    public int stageState;
    public long stageRemainTime;
    public bool rankRewarded;
    /// <summary>Filled by the client: when the record arrived.</summary>
    public long packetTime;
    public List<EventReward>? rankReward;
}

/// <summary>A set of stages to choose.</summary>
public class ZNCSelectSet
{
    public int selectNo;
    public string charType = "";
    public List<ZNCStage>? stageList;
}

/// <summary>A stage of the brand challenge: record <c>stageNo</c> of the stage file <c>episodeName</c>.</summary>
public class ZNCStage
{
    public string episodeName = "";
    public int stageNo;
    public bool isComplete;
    public List<ItemInfoPopup>? items;
    /// <summary>Filled by the client: place in the set, from 0.</summary>
    public int stageIndex;
}

/// <summary>The top of the season ranking.</summary>
public class ZNCTopRank
{
    public int usercnt, avgpoint;
    public List<ZNCRank>? ranker;
}

/// <summary>A row of the season ranking.</summary>
public class ZNCRank : EventRankBase
{
    public int point;
}
