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

/// <summary>What every login tells of the device; <c>token</c> is its address for push messages.</summary>
public abstract class LoginRequest : ToS_Base
{
    public int osType;
    public string region = "", language = "", token = "";
    public bool isSub;
}

/// <summary>Who has logged in, and the session that begins.</summary>
public abstract class LoginReply : ToC_Base
{
    public int userId;
    public string accessToken = "", hmacKey = "", mid = "";
    public int prologFlag, tutorialFirst;
    public string gameId = "", token = "";
    public SkillReward? skillReward;
    public long utcTimeStamp;
}

/// <summary>Logs in with a social account; <c>guestInfo</c> names a guest account to carry over.</summary>
public class ToS_login : LoginRequest
{
    public string snsId = "", snsUserName = "", snsAccessToken = "";
    public int userType, forcedTag;
    public GuestInfo? guestInfo;
}

public class ToC_login : LoginReply
{
    public int isFlistExpired;
    public SnsRegReward? snsRegReward;
}

/// <summary>Logs in as a guest with the account key kept on the device.</summary>
public class ToS_guestlogin : LoginRequest
{
    public string mid = "";
}

public class ToC_guestlogin : LoginReply;

/// <summary>Logs out.</summary>
public class ToS_logout : ToS_UBase;

public class ToC_logout : ToC_Base
{
    public int userId;
}

/// <summary>Keeps the login alive when nothing else was sent for long.</summary>
public class ToS_heartbeat : ToS_UBase;

public class ToC_heartbeat : ToC_UBase;
