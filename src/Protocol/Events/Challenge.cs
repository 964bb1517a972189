namespace Zuno.Protocol;

/// <summary>Asks for the older ranked challenge.</summary>
public class ToS_challengescene : ToS_UBase;

public class ToC_challengescene : ToC_UBase
{
    public long rmnTime;
    public string curCharCode = "";
    public ChallengeInfo? challenge;
}

/// <summary>Asks for what the start popup of a challenge stage shows.</summary>
public class ToS_challengepopup : ToS_UBase
{
    public int eventTplId, stage;
}

public class ToC_challengepopup : ToC_UBase
{
    public int eventTplId, stage;
    public string stageType = "";
    public int timeLimit, score;
    public string curCharCode = "";
    public CharacterData? myBuddy;
    public List<ItemInfoPopup>? items;
}

/// <summary>Starts a challenge stage.</summary>
public class ToS_challengestart : ToS_UBase
{
    public int eventTplId, stage;
    public List<ItemInfo>? boosters;
}

public class ToC_challengestart : ToC_UBase
{
    public List<ItemInfo>? boosters;
}

/// <summary>Reports an item used during a timed play; nobody waits for the reply.</summary>
public class ToS_challengeproc : ToS_UBase
{
    public int eventTplId, stage;
    public ItemInfo? item;
}

public class ToC_challengeproc : ToC_UBase;

/// <summary>Reports the end of a challenge stage.</summary>
public class ToS_challengeend : ToS_UBase
{
    public int eventTplId, stage, stopFlag, causeOfFail, usedTurns, lineCrushes, score;
    public List<ItemInfo>? items;
}

public class ToC_challengeend : ToC_UBase
{
    public int stopFlag, score;
    public RankData? myRank;
}
