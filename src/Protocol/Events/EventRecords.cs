namespace Zuno.Protocol;

/// <summary>A running event.</summary>
public class EventInfoData
{
    public int eventId;
    public long rmnTime;
    public string eventType = "";
    public int stageLimit;
    public string imgUrl = "", imgUrl2 = "";
    public long updTime;
}

/// <summary>A stage that gives a reward for its clear.</summary>
public class EventStageClearData
{
    public int stage;
    public string eventType = "", rewardType = "", rewardCode = "";
    public int rewardCount, clearFlag, noteFlag;
}

/// <summary>Better odds in the draws.</summary>
public class EventPropUp : Timed
{
    public int normalGacha, premiumGacha;
}

/// <summary>New characters in the draws.</summary>
public class EventNewChar : Timed
{
    public int normalGacha, premiumGacha;
}

/// <summary>A draw of several characters at a special price.</summary>
public class EventSpecialGacha : Timed
{
    public int gachaPrice, basicCount, bonusCount;
}

/// <summary>The amethyst draw in the lobby.</summary>
public class AmethystGachaInfo : TimedEvent
{
    /// <summary>A special reward can be taken.</summary>
    public bool specialFlag;
}

/// <summary>An offer shown after a stage.</summary>
public class EventPromotion
{
    public string promotionCode = "";
    public long rmnTime;
}
