namespace Zuno.Protocol;

/// <summary>Tells the server the new language and the push subscription.</summary>
public class ToS_changelanguage : ToS_UBase
{
    public int osType;
    public string language = "", token = "";
    public bool isSub;
}

public class ToC_changelanguage : ToC_UBase;

/// <summary>Switches push messages on or off.</summary>
public class ToS_togglesubscribe : ToS_UBase
{
    public int osType;
    public string language = "", token = "";
    public bool isSub;
}

public class ToC_togglesubscribe : ToC_UBase;

/// <summary>Opens all stages with the given stars, on test accounts.</summary>
public class ToS_openallstage : ToS_UBase
{
    public int star;
}

public class ToC_openallstage : ToC_UBase;
