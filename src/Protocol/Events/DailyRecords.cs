namespace Zuno.Protocol;

/// <summary>The churros event.</summary>
public class FindingChurrosEvent : TimedEvent
{
    /// <summary>All churros found, and those found since the last report.</summary>
    public int churros, gettingChurros;
    public bool newParticipation;
    public long rankRewardPeriod;
    public int oldRewardOrder, lastRewardOrder;
    public List<EventReward>? rewards;
    public bool getRankReward;
    public int league, group, oldRank, rank, invCount;
    public List<ChurrosRanking>? ranking;
    public ChurrosRanking? myRanking;
    public EventReward? rankReward;
}

/// <summary>A row of the churros league.</summary>
public class ChurrosRanking : RankBase
{
    public int churros;
}

/// <summary>A character of the churros event; no reply carries it.</summary>
public class EventChurrosCharData
{
    public int isHolding, rewardFlag1, rewardFlag2, rewardFlag3;
}

/// <summary>The boxes of the day: grade 0 to 4 is the next box, 5 when all are open.</summary>
public class MysteryBoxEvent : Timed
{
    public int boxGrade, key;
}

/// <summary>What a box brought.</summary>
public class ZNBoxReward
{
    public string gachaCode = "", resultType = "", resultCode = "";
    public int resultCount;
}

/// <summary>The GIMO collection.</summary>
public class CollectGimoEvent
{
    /// <summary>The character given at this visit.</summary>
    public CharacterData? gimo;
    /// <summary>Days to the next character.</summary>
    public int dday;
    public bool isHaveNextGimo, isTakenDailyReward;
}
