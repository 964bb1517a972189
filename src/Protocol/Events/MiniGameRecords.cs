using System.Text.Json.Serialization;

namespace Zuno.Protocol;

/// <summary>The snake event in the lobby.</summary>
public class MiniGameInfo : TimedEvent
{
    public string type = "";
    public EventReward? startReward;
    public bool rankRewarded;
    public EventReward? rankReward;
}

/// <summary>An ad offer of the snake event.</summary>
public class MiniGameAd : EventAdBase;

/// <summary>A running buff.</summary>
public class MiniGameBuff
{
    /// <summary>The only one there is: everything taken in a run gives two medals.</summary>
    public const string DoubleMedals = "MG_DOUBLE_MEDAL";

    public string buffCode = "";
    public long remainTime;
    /// <summary>Filled by the client: when the record arrived.</summary>
    [JsonIgnore] public long packetTime;
}

/// <summary>How often a gift was taken.</summary>
public class MiniGameGift
{
    public int giftid, exchangeCnt;
}

/// <summary>The top of the snake ranking.</summary>
public class MiniGameTopRank
{
    public int usercnt, avgscore;
    public List<MiniGameRank>? ranker;
}

/// <summary>A row of the snake ranking.</summary>
public class MiniGameRank : EventRankBase
{
    public int totalMedal;
}
