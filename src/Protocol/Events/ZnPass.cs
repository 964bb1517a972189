namespace Zuno.Protocol;

/// <summary>Asks for the levels, rewards and missions of the pass.</summary>
public class ToS_znpassscene : ToS_UBase;

public class ToC_znpassscene : ToC_UBase
{
    public int znpassId;
    public long znpassRemainTime;
    public int znpassLevel, znpassPoint, znpassType;
    public List<ZnPassLevelReward>? levelRewardList;
    public long dailyMissionTime;
    public List<ZnPassMission>? missionList;
}

/// <summary>Buys pass points.</summary>
public class ToS_znpassbuypoint : ToS_UBase
{
    public int exchangePoint;
}

public class ToC_znpassbuypoint : ToC_UBase;

/// <summary>Takes the reward of a pass level.</summary>
public class ToS_znpassrewardlevel : ToS_UBase
{
    public int znpassType, znpassLevel;
}

public class ToC_znpassrewardlevel : ToC_Gift
{
    public int znpassType, znpassLevel;
}

/// <summary>Buys the premium pass.</summary>
public class ToS_purchaseznpass : ToS_UBase
{
    public string productCode = "", receipt = "";
}

public class ToC_purchaseznpass : ToC_UBase
{
    public string productCode = "";
}
