namespace Zuno.Protocol;

/// <summary>Asks for the hideout.</summary>
public class ToS_azitscene : ToS_UBase
{
    public List<string>? slotCharCodes;
}

public class ToC_azitscene : ToC_UBase
{
    public string eventCode = "";
    public int league, leagueMaxPlayer, maxAzitStage, curAzitStage;
    public long rmnTime;
    public int totalLike, gettingLike, day, heartInGiftbox, oldRank, rank;
    public List<AzitRanking>? ranking;
    public AzitRanking? myRanking;
    public CharacterData? myBuddy;
    public List<AzitStage>? stages;
    public EventReward? dayClearReward;
    public List<string>? charCodes;
    public List<CharacterData>? slotCharacters;
    public int oldCollect, lastCollect;
    public List<EventReward>? collectRewards;
}

/// <summary>Starts a floor of the hideout.</summary>
public class ToS_azitstart : ToS_UBase
{
    public int stage;
    public string charCode = "";
    public int useGiftHeart;
    public List<ItemInfo>? boosters;
}

public class ToC_azitstart : ToC_UBase
{
    public int stage, realStage, skillFailCount, inMysteryBoxEvent, heartInGiftbox;
    public List<ItemInfo>? boosters;
}

/// <summary>Reports an item used on a floor; nobody waits for the reply.</summary>
public class ToS_azitproc : ToS_UBase
{
    public int stage;
    public ItemInfo? item;
}

public class ToC_azitproc : ToC_UBase
{
    public int stage;
}

/// <summary>Continues a failed floor.</summary>
public class ToS_azitcontinue : ToS_stagecontinue;

public class ToC_azitcontinue : ToC_stagecontinue;

/// <summary>Reports the end of a floor.</summary>
public class ToS_azitend : ToS_stageresult;

public class ToC_azitend : ToC_UBase
{
    public int day, azitStage, realStage, stopFlag, missionFlag, causeOfFail, nextStOpFlag, score, like,
        totLike, league, oldRank, rank;
    public List<AzitRanking>? ranking;
    public AzitRanking? myRanking;
    public CharacterData? myBuddy;
    public DayClearReward? dayClearReward;
}
