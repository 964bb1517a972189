namespace Zuno.Protocol;

/// <summary>Asks for the cheer-up event.</summary>
public class ToS_cheerupscene : ToS_UBase;

public class ToC_cheerupscene : ToC_UBase
{
    public string eventCode = "";
    public long rmnTime;
    public int roundNo, rival, tutorial, lastScore, bestScore, mask, maskGiftCount;
    public long maskGiftTime;
    public int maskSpecialCount;
    public bool maskSpecialRewarded;
    public int episodeStar, roundSet;
    public bool roundSetFinished;
    public List<CheerUpBuddy>? buddys;
    public List<CheerUpLeader>? leader;
    public List<CheerUpRoundInfo>? rounds;
    public List<EventAdBase>? ads;
    public List<ItemStateData>? potions;
    public CheerUpTopRank? topRanking;
    public CheerUpRank? myRanking;
}

/// <summary>Sets the characters of the rounds.</summary>
public class ToS_cheerupbuddy : ToS_UBase
{
    public List<CheerUpRound>? rounds;
}

public class ToC_cheerupbuddy : ToC_UBase
{
    public List<CheerUpRound>? rounds;
}

/// <summary>Takes the gift for passing the rival.</summary>
public class ToS_cheeruprivalgift : ToS_UBase;

public class ToC_cheeruprivalgift : ToC_Gift
{
    public int rival;
}

/// <summary>Takes a gift for collected masks.</summary>
public class ToS_cheerupmaskgift : ToS_UBase
{
    /// <summary>A box of the day, and the gift for a number of boxes.</summary>
    public const string Day = "CU_MASK_DAY", Special = "CU_MASK_SPECIAL";

    public string giftCode = "";
}

public class ToC_cheerupmaskgift : ToC_Gift
{
    public int mask, maskGiftCount;
    public long maskGiftTime;
    public int maskSpecialCount;
    public bool maskSpecialRewarded;
}

/// <summary>Reports a step of the cheer-up tutorial.</summary>
public class ToS_cheeruptutorial : ToS_UBase
{
    public int step;
}

public class ToC_cheeruptutorial : ToC_UBase
{
    public int step;
    public EventReward? reward;
}

/// <summary>Takes coins for a watched ad.</summary>
public class ToS_cheerupadcoin : ToS_UBase;

public class ToC_cheerupadcoin : ToC_UBase
{
    public EventReward? reward;
    public EventAdBase? ad;
}
