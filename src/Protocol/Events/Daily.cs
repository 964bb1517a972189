namespace Zuno.Protocol;

/// <summary>Joins the churros event.</summary>
public class ToS_fcjoin : ToS_UBase;

public class ToC_fcjoin : ToC_UBase;

/// <summary>Asks for the churros event.</summary>
public class ToS_fcscene : ToS_UBase;

public class ToC_fcscene : ToC_UBase
{
    public FindingChurrosEvent? findingChurrosEvent;
}

/// <summary>Opens the next box of the day.</summary>
public class ToS_znboxreward : ToS_UBase;

public class ToC_znboxreward : ToC_UBase
{
    public MysteryBoxEvent? box;
    public ZNBoxReward? reward;
}

/// <summary>Takes the daily reward of the GIMO collection.</summary>
public class ToS_gimoDailyRewards : ToS_UBase;

public class ToC_gimoDailyRewards : ToC_UBase
{
    public int result;
    public List<EventReward>? rewards;
}
