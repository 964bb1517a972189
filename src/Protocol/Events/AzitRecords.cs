namespace Zuno.Protocol;

/// <summary>The hideout in the lobby.</summary>
public class AzitEvent : TimedEvent
{
    public int league, day, maxAzitStage, curAzitStage, totalLike;
    public bool newParticipation;
    public long rankRewardPeriod;
    public bool getRankReward;
    public int oldRank, rank;
    public AzitRanking? myRanking;
    public EventReward? rankReward;
}

/// <summary>A floor of the hideout; <c>realStage</c> is the normal stage that it plays.</summary>
public class AzitStage
{
    public int azitStage, realStage, slike, clike;
    public string stageType = "";
    public int clearFlag;
    public List<ItemInfoPopup>? items;
}

/// <summary>A row of the hideout league.</summary>
public class AzitRanking : RankBase
{
    public int like;
}
