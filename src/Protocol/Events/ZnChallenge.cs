namespace Zuno.Protocol;

/// <summary>Asks for the brand challenge.</summary>
public class ToS_zncscene : ToS_UBase;

public class ToC_zncscene : ToC_UBase
{
    public int seasonNo;
    public long seasonRemainTime, stageRemainTime;
    public int stageResetCount, seasonPoint, totalPoint, currentPoint;
    public List<ZNCSelectSet>? selectSet;
    public string charType = "";
    public List<ZNCStage>? stageList;
    public ZNCTopRank? topRanking;
    public ZNCRank? myRanking;
}

/// <summary>Chooses a set of stages.</summary>
public class ToS_zncselect : ToS_UBase
{
    public int selectNo;
}

public class ToC_zncselect : ToC_UBase
{
    public string charType = "";
    public List<ZNCStage>? stageList;
}

/// <summary>Offers new sets of stages.</summary>
public class ToS_zncreset : ToS_UBase;

public class ToC_zncreset : ToC_UBase
{
    public int stageResetCount;
    public List<ZNCSelectSet>? selectSet;
}

/// <summary>Turns challenge points into experience of a character.</summary>
public class ToS_znclevelup : ToS_UBase
{
    public string charCode = "";
}

public class ToC_znclevelup : ToC_UBase
{
    public int currentPoint;
    public CharacterData? myBuddy;
}
