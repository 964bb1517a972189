namespace Zuno.Protocol;

/// <summary>Asks the gateway for the addresses of the game server and the content.</summary>
public class ToS_zunoendpoint : ToS_Base
{
    public string buildType = "";
    public int osType;
}

public class ToC_zunoendpoint : ToC_Base
{
    public string serverUrl = "", dataLoaderUrl = "";
    public int serverState;
    public string noticeUrl = "";
    public int versionUpdate;
    public string marketUrl = "", infoFilePath = "";
}

/// <summary>Logs in with a social account; <c>guestInfo</c> names a guest account to carry over.</summary>
public class ToS_login : ToS_Base
{
    public string snsId = "", snsUserName = "", snsAccessToken = "";
    public int userType, osType;
    public string language = "", region = "";
    public int forcedTag;
    public GuestInfo? guestInfo;
    public string token = "";
    public bool isSub;
}

public class ToC_login : ToC_Base
{
    public int userId;
    public string mid = "", accessToken = "", hmacKey = "";
    public int isFlistExpired, prologFlag, tutorialFirst;
    public string gameId = "", token = "";
    public SnsRegReward? snsRegReward;
    public SkillReward? skillReward;
    public long utcTimeStamp;
}

/// <summary>Logs in as a guest with the account key kept on the device.</summary>
public class ToS_guestlogin : ToS_Base
{
    public string mid = "";
    public int osType;
    public string region = "", language = "", token = "";
    public bool isSub;
}

public class ToC_guestlogin : ToC_Base
{
    public int userId;
    public string accessToken = "", hmacKey = "", mid = "";
    public int prologFlag, tutorialFirst;
    public string gameId = "", token = "";
    public SkillReward? skillReward;
    public long utcTimeStamp;
}

/// <summary>Logs out.</summary>
public class ToS_logout : ToS_UBase;

public class ToC_logout : ToC_Base
{
    public int userId;
}

/// <summary>Keeps the login alive when nothing else was sent for long.</summary>
public class ToS_heartbeat : ToS_UBase;

public class ToC_heartbeat : ToC_UBase;
