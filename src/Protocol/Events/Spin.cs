namespace Zuno.Protocol;

/// <summary>Asks for the roulette.</summary>
public class ToS_logineventscene : ToS_UBase;

public class ToC_logineventscene : ToC_UBase
{
    public long cooltime, rmnTime, adCooltime;
    public List<Roulette>? roulette;
    public EventProc? eventProc;
}

/// <summary>Spins the roulette.</summary>
public class ToS_logineventproc : ToS_UBase;

public class ToC_logineventproc : ToC_UBase
{
    public long cooltime, rmnTime, adCooltime;
    public int resultOfRoulette;
    public EventProc? eventProc;
}

/// <summary>Takes the reward for many spins.</summary>
public class ToS_logineventreward : ToS_UBase;

public class ToC_logineventreward : ToC_UBase
{
    public long cooltime, rmnTime, adCooltime;
    public EventProc? eventProc;
}

/// <summary>Reports a press of the ad button.</summary>
public class ToS_adbtnpushspinqf : ToS_UBase;

public class ToC_adbtnpushspinqf : ToC_UBase
{
    public long cooltime, rmnTime, adCooltime;
    public EventProc? eventProc;
}

/// <summary>Spins the roulette for a watched ad.</summary>
public class ToS_adwatchforspinqf : ToS_UBase;

public class ToC_adwatchforspinqf : ToC_logineventproc;
