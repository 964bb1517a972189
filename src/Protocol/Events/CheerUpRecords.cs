using System.Text.Json.Serialization;

namespace Zuno.Protocol;

/// <summary>The cheer-up event in the lobby.</summary>
public class CheerUpInfo : TimedEvent
{
    /// <summary>"new" until the player has seen the event, then "open".</summary>
    public string type = "";
    public int rival, bestScore;
    public bool rankRewarded;
    public List<EventReward>? rankReward;
    public int rankGroup, rankOrder;
}

/// <summary>A character that can cheer.</summary>
public class CheerUpBuddy
{
    public string charCode = "";
    public int level, breakCount;
}

/// <summary>A period of the cheer leader; <c>remainTime</c> counts from now to its end.</summary>
public class CheerUpLeader
{
    public string charType = "";
    public long remainTime;
    /// <summary>Filled by the client: when the record arrived.</summary>
    [JsonIgnore] public long packetTime;
}

/// <summary>The character chosen for a round.</summary>
public class CheerUpRound
{
    public int roundNo;
    public string charCode = "";
}

/// <summary>A round with its scores.</summary>
public class CheerUpRoundInfo : CheerUpRound
{
    public int lastScore, bestScore;
}

/// <summary>The top of the cheer-up ranking.</summary>
public class CheerUpTopRank
{
    public int masterUserCnt;
    public List<CheerUpRank>? ranker;
}

/// <summary>A row of the cheer-up ranking.</summary>
public class CheerUpRank : EventRankBase
{
    /// <summary>Below 0 outside the master league.</summary>
    public int masterRank;
    public int score;
}
