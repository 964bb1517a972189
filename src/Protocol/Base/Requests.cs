using System.Text.Json.Serialization;

namespace Zuno.Protocol;

/// <summary>Every request: the sender fills in the versions.</summary>
public class ToS_Base
{
    public string gameDataVersion = "", clientVersion = "";

    /// <summary>Tells a request that is sent once more from another one that asks the same. It goes along as a header.</summary>
    [JsonIgnore] public string requestId = "";
}

/// <summary>Every request after login: the sender fills in who asks.</summary>
public class ToS_UBase : ToS_Base
{
    public int userId;
    public string accessToken = "";
}
