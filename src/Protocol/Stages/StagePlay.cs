namespace Zuno.Protocol;

/// <summary>Starts a stage with a character and boosters.</summary>
public class ToS_stagestart : ToS_UBase
{
    public int restartFlag, episode, stage, useGiftHeart;
    public string charCode = "";
    public List<ItemInfo>? boosters;
}

public class ToC_stagestart : ToC_UBase
{
    public int inMysteryBoxEvent, inChurrosEvent, skillFailCount;
    public long adContinueCoolTime, cbuTurnBuffTime, cbuContinueBuffTime;
    public List<ItemInfo>? boosters;
}

/// <summary>Reports an item used during play; nobody waits for the reply.</summary>
public class ToS_stageproc : ToS_UBase
{
    public int episode, stage;
    public ItemInfo? item;
}

public class ToC_stageproc : ToC_UBase;

/// <summary>Continues a failed stage, paid, free or for an ad.</summary>
public class ToS_stagecontinue : ToS_UBase
{
    public int episode, stage, causeOfFail, usedTurns, rmnTurns, lineCrushes, key, churros;
    public string productCode = "";
    public bool isFreeContinue, isAdContinue;
}

public class ToC_stagecontinue : ToC_UBase
{
    public int continuation;
    public long freeContinueBuffTime, adContinueCoolTime;
}

/// <summary>Clears the current stage with a clear ticket.</summary>
public class ToS_stageclear : ToS_UBase;

public class ToC_stageclear : ToC_UBase
{
    public int episode, stage, nextStOpFlag, fstEpOpFlag, score, star;
}
