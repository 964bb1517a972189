namespace Zuno.Protocol;

/// <summary>The gun event in the lobby.</summary>
public class FizzoGunEvent : TimedEvent
{
    public string eventType = "";
    /// <summary>Guns won since the last visit.</summary>
    public int gettingGun;
    public int league, group, totalPoint, totalGun;
    public bool newParticipation;
    /// <summary>Guns given for joining.</summary>
    public int newPartGun;
    public long rankRewardPeriod;
    public bool getRankReward;
    public int oldRank, rank;
    public FizzoGunRanking? myRanking;
    public List<EventReward>? rankReward;
}

/// <summary>A row of the gun league.</summary>
public class FizzoGunRanking : RankBase
{
    public int point;
}

/// <summary>What one shot brought; grade 4 is a character.</summary>
public class FizzoGunShootResult
{
    public int grade, point;
    /// <summary>The reward's picture and the key of its name.</summary>
    public string resultKey = "", stringKey = "";
}
