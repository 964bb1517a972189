using Zuno.Engine;
using Zuno.Protocol;

namespace Zuno.Game;

/// <summary>Stands in for an outside service. An account is a name that the player tells; whoever tells it again has the same account.
/// Its friends are people of the local server, who need no message to hear of an invitation.</summary>
sealed class HouseService(SocialKind kind) : ISocialService
{
    const double LongestWaitSeconds = 10;
    const int LargestAnswer = 1 << 20;

    public void SignIn(string token, Action<SocialAccount> signedIn, Action cancelled, Action failed)
    {
        if (token == "")
            PopupManager.instance.Open<PopupSignIn>().Init(kind, name => signedIn(Account(name)), cancelled);
        else
            signedIn(Account(token));
    }

    public void FindFriends(SocialAccount account, Action<List<SNSFriendInfo>> found, Action failed) =>
        NetworkManager.instance.StartRoutine(AskServer(account, found, failed));

    public void Invite(SNSFriendInfo friend) => Logger.Log($"{kind.Name}: a friend was invited");

    static SocialAccount Account(string name) => new("name:" + SocialNames.Whole(name).ToLowerInvariant(), name, Token: name);

    IEnumerator<Wait> AskServer(SocialAccount account, Action<List<SNSFriendInfo>> found, Action failed)
    {
        if (ZNBuildHelper.HelpPage(SocialFriends.Path + Uri.EscapeDataString(account.Id)) is not { } address)
        {
            failed();
            yield break;
        }
        var job = World.Current.Background.Run(async cancel =>
        {
            var reply = await Http.Send(new(HttpMethod.Get, address), cancel, LargestAnswer);
            return reply.IsError ? null : PacketJson.Read<SocialFriends>(reply.Body).friends;
        });
        yield return Wait.Run(job.Within(LongestWaitSeconds));
        if (job.TimedOut || job.Error != null || job.Result is not { } friends)
            failed();
        else
            found([.. friends.Select(friend => new SNSFriendInfo { userType = (int)kind.Login, snsId = friend.id, name = friend.name, url = friend.pictureUrl })]);
    }
}
