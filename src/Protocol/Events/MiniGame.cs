namespace Zuno.Protocol;

/// <summary>Asks for the snake event.</summary>
public class ToS_minigamescene : ToS_UBase;

public class ToC_minigamescene : ToC_UBase
{
    public string eventCode = "";
    public long rmnTime;
    public int totalMedal, nowMedal;
    public List<MiniGameBuff>? buffs;
    public List<MiniGameAd>? ads;
    public List<MiniGameGift>? gifts;
    public MiniGameTopRank? topRanking;
    public MiniGameRank? myRanking;
}

/// <summary>Exchanges medals for a gift.</summary>
public class ToS_minigameexchange : ToS_UBase
{
    public int giftid;
}

public class ToC_minigameexchange : ToC_Gift
{
    public int nowMedal;
    public MiniGameGift? gift;
}

/// <summary>Takes a buff, medals or coins by gain code.</summary>
public class ToS_minigamegain : ToS_UBase
{
    public string gaincode = "";
}

public class ToC_minigamegain : ToC_UBase
{
    public string gaincode = "";
    public int totalMedal, nowMedal;
    public MiniGameBuff? buff;
    public MiniGameAd? ad;
    public EventReward? reward;
}

/// <summary>Starts a play.</summary>
public class ToS_minigamestart : ToS_UBase;

public class ToC_minigamestart : ToC_UBase
{
    public string eventCode = "";
    public int bestScore, totalMedal, nowMedal;
}

/// <summary>Continues a play, paid or for an ad.</summary>
public class ToS_minigamecontinue : ToS_UBase
{
    public bool isWatchAd, isPayment;
}

public class ToC_minigamecontinue : ToC_UBase
{
    public int continueCnt;
}

/// <summary>Reports the end of a play.</summary>
public class ToS_minigameend : ToS_UBase
{
    public int score;
    public long playTime;
    public bool isBuffed, isChance2x, isChance3x;
}

public class ToC_minigameend : ToC_UBase
{
    public int totalMedal, nowMedal, newScore, bestScore;
}
