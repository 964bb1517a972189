namespace Zuno.Protocol;

/// <summary>The friends of an account, as the local server tells them in place of an outside service.</summary>
public class SocialFriends
{
    /// <summary>Below the host of the gateway, followed by the account's id.</summary>
    public const string Path = "social/friends?of=";

    public List<SocialFriend>? friends;
}

public class SocialFriend
{
    public string id = "", name = "", pictureUrl = "";
}
