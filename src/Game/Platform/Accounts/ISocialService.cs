namespace Zuno.Game;

/// <summary>An outside service at which players have an account and friends. <see cref="HouseService"/> stands in for them all; a real one
/// joins the game in <see cref="SocialKind"/>. Each request is answered once, on the game's thread.</summary>
public interface ISocialService
{
    /// <param name="token">That of an earlier sign-in on this device; empty asks the player.</param>
    /// <param name="cancelled">The player said no.</param>
    void SignIn(string token, Action<SocialAccount> signedIn, Action cancelled, Action failed);

    /// <summary>All friends, whether they play or not.</summary>
    void FindFriends(SocialAccount account, Action<List<SNSFriendInfo>> found, Action failed);

    /// <summary>Writes to a friend about the game, in the player's language.</summary>
    void Invite(SNSFriendInfo friend);
}

/// <param name="Token">Proves at the next start who it is. A secret.</param>
/// <param name="PictureUrl">Empty without a picture.</param>
public sealed record SocialAccount(string Id, string Name, string Token, string PictureUrl = "");
