using Zuno.Protocol;

namespace Zuno.Server.Tests;

/// <summary>Friends of a social account: who they are, hearts and invitations.</summary>
public sealed class FriendTests : IDisposable
{
    const int Heart = (int)MAIL_TYPE.MT_GIFT_HEART;

    readonly GameServer game = new();

    public void Dispose() => game.Dispose();

    [Fact]
    public async Task HeartsGoToFriendsAndComeBack()
    {
        var (client, circle) = await Meet();
        var ranking = await client.Ask<ToC_friendranking>(new ToS_friendranking());
        Assert.Equal(13, ranking.friends!.Count);
        Assert.Equal(12, ranking.friends.Where(row => row.userId != client.UserId).DistinctBy(static row => row.maxStage).Count());
        var friend = ranking.friends.Find(row => row.userId != client.UserId)!;
        Assert.Contains(circle, known => (known.id, known.name) == (friend.snsId, friend.userName));

        var heart = new ToS_sendingheart { friendId = friend.userId };
        Assert.Equal((2, 21_600), Hearts((await client.Ask<ToC_sendingheart>(heart)).friend!));
        Assert.Equal(30000, await client.Refusal(heart));
        var request = new ToS_requestingheart { friendId = friend.userId };
        Assert.Equal(43_200, (await client.Ask<ToC_requestingheart>(request)).friend!.reqCooltime);
        Assert.Equal(30000, await client.Refusal(request));
        Assert.Equal(30000, await client.Refusal(new ToS_sendingheart { friendId = client.UserId }));
        Assert.Equal(30000, await client.Refusal(new ToS_requestingheart { friendId = friend.userId + 100 }));

        Assert.Equal(0, await MailedHearts(client));
        game.Now += 1800;
        Assert.Equal(1, await MailedHearts(client));
        Assert.Equal(1, await MailedHearts(client));

        game.Now += 30 * 86_400;
        Assert.True((await client.Ask<ToC_friendranking>(new ToS_friendranking())).friends!.Find(row => row.userId == friend.userId)!.maxStage > friend.maxStage);

        static (int, int) Hearts(RankFriendData row) => (row.heartFlag, row.cooltime);
    }

    [Fact]
    public async Task AFewFriendsADayCanBeInvitedAndPlayFromTheNextDay()
    {
        var (client, circle) = await Meet();
        var ranking = await client.Ask<ToC_friendranking>(new ToS_friendranking());
        var others = circle.FindAll(friend => !ranking.friends!.Exists(row => row.snsId == friend.id));
        Assert.Equal(30000, await client.Refusal(Invitation(ranking.friends!.Find(row => row.userId != client.UserId)!.snsId)));
        Assert.Equal(30000, await client.Refusal(Invitation("somebody")));

        for (var left = 4; left >= 0; left--)
        {
            var invited = await client.Ask<ToC_friendinviting>(Invitation(others[left].id));
            Assert.Equal((left, 1, others[left].id), (invited.invitation!.rmnCount, invited.rewardFlag, invited.friend!.snsId));
        }
        Assert.Equal(30000, await client.Refusal(Invitation(others[0].id)));
        Assert.Null((await client.Ask<ToC_friendinviting>(Invitation(others[5].id))).friend);
        Assert.Equal(5, (await client.Ask<ToC_invitedfriends>(new ToS_invitedfriends())).friends!.Count);

        game.Now += 86_400;
        Assert.Equal(18, (await Upload(client, circle)).friends!.Count);
        Assert.Equal(5, (await client.Ask<ToC_invitedfriends>(new ToS_invitedfriends())).invitation!.rmnCount);
    }

    [Fact]
    public async Task OnlyTheGameOfSomebodyElseIsToldOf()
    {
        var owner = await game.LogIn();
        await owner.Ask<ToC_login>(new ToS_login { userType = 2, snsId = "ann", guestInfo = new() { userId = owner.UserId } });
        var other = await game.LogIn();
        var check = new ToS_snsusercheck { userType = 2, snsId = "ann" };
        Assert.Equal((1, 1, 1), Told(await other.Ask<ToC_snsusercheck>(check)));
        check.userType = 1;
        Assert.Equal((0, 0, 0), Told(await other.Ask<ToC_snsusercheck>(check)));
        await owner.LogIn(owner.Mid);
        check.userType = 2;
        Assert.Equal((0, 0, 0), Told(await owner.Ask<ToC_snsusercheck>(check)));

        static (int, int, int) Told(ToC_snsusercheck reply) => (reply.existFlag, reply.maxEpisode, reply.maxStage);
    }

    static ToS_friendinviting Invitation(string id) => new() { userType = 1, snsId = id };

    /// <summary>A player whose account knows some people.</summary>
    async Task<(TestClient Client, List<SocialFriend> Circle)> Meet()
    {
        var client = await game.LogIn();
        var login = await client.Ask<ToC_login>(new ToS_login { userType = 1, snsId = "name:ann", guestInfo = new() { userId = client.UserId } });
        (client.AccessToken, client.Key) = (login.accessToken, Convert.FromBase64String(login.hmacKey));
        using var http = new HttpClient();
        var circle = PacketJson.Read<SocialFriends>(await http.GetByteArrayAsync(game.Server.Address + SocialFriends.Path + "name:ann")).friends!;
        Assert.Equal(13, (await Upload(client, circle)).friends!.Count);
        return (client, circle);
    }

    static Task<ToC_friendlist> Upload(TestClient client, List<SocialFriend> circle) => client.Ask<ToC_friendlist>(new ToS_friendlist
    {
        friends = [new() { userType = 1, snsId = "name:ann" }, .. circle.Select(static friend => new SNSFriendData { userType = 1, snsId = friend.id })],
    });

    /// <summary>Also for a player who waits in the lobby.</summary>
    static async Task<int> MailedHearts(TestClient client) => (await client.Ask<ToC_mailbox>(new ToS_mailbox())).gift!.Count(static mail => mail.mailType == Heart);
}
