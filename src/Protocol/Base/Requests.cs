namespace Zuno.Protocol;

/// <summary>Every request: the sender fills in the versions.</summary>
public class ToS_Base
{
    public string gameDataVersion = "", clientVersion = "";
}

/// <summary>Every request after login: the sender fills in who asks.</summary>
public class ToS_UBase : ToS_Base
{
    public int userId;
    public string accessToken = "";
}
