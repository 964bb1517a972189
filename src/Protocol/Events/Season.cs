namespace Zuno.Protocol;

/// <summary>Asks for the season map.</summary>
public class ToS_sescene : ToS_UBase
{
    public List<string>? slotCharCodes;
}

public class ToC_sescene : ToC_UBase
{
    public string eventCode = "";
    public int maxStage, curStage;
    public string curCharCode = "";
    public long rmnTime;
    public int totalStars, gettingStars, oldStarRewardOrder, lastStarRewardOrder, heartInGiftbox;
    public List<SeasonStageData>? stages;
    public List<EventReward>? starRewards;
    public CharacterData? myBuddy;
    public string effectCode = "";
    public List<CharacterData>? slotCharacters;
}

/// <summary>Starts a season stage.</summary>
public class ToS_sestart : ToS_stagestart;

public class ToC_sestart : ToC_stagestart
{
    public int heartInGiftbox;
}

/// <summary>Reports an item used during a season stage; nobody waits for the reply.</summary>
public class ToS_seproc : ToS_UBase
{
    public int stage;
    public ItemInfo? item;
}

public class ToC_seproc : ToC_UBase
{
    public int stage;
}

/// <summary>Continues a failed season stage.</summary>
public class ToS_secontinue : ToS_stagecontinue;

public class ToC_secontinue : ToC_stagecontinue;

/// <summary>Reports the end of a season stage.</summary>
public class ToS_seend : ToS_stageresult;

public class ToC_seend : ToC_UBase
{
    public int stage, stopFlag, missionFlag, causeOfFail, nextStOpFlag, score, star, newStar;
    public CharacterData? myBuddy;
    public EventReward? clearReward;
}
