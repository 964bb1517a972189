namespace Zuno.Game;

/// <summary>A friend at a social service.</summary>
public sealed class SNSFriendInfo
{
    public int userType;
    public string snsId = "";
    /// <summary>The address of the picture.</summary>
    public string url = "";
    public string name = "";
}
