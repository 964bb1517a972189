using System.Net;
using System.Text;
using Zuno.Protocol;

namespace Zuno.Server.Tests;

public sealed class RequestTests : IDisposable
{
    static readonly ToS_purchasegoods purchase = new() { productCode = "BS_SWAP_01" };

    readonly GameServer game = new();

    public void Dispose() => game.Dispose();

    [Theory]
    [InlineData(Fault.ReplyLost, false)]
    [InlineData(Fault.ReplyLost, true)]
    [InlineData(Fault.Late, false)]
    public async Task ARepeatedRequestGetsTheLostReplyAndIsNotChargedTwice(Fault fault, bool serverDies)
    {
        var client = await game.LogIn();
        var body = client.Frame(purchase);
        game.Server.Faults.Set(fault, 1);
        game.Server.Faults.Delay = TimeSpan.FromSeconds(1);
        using (var patience = new CancellationTokenSource(TimeSpan.FromMilliseconds(500)))
            await Assert.ThrowsAnyAsync<Exception>(() => client.Send("purchasegoods", body, patience.Token));
        game.Server.Faults.Reset();
        if (serverDies)
            game.Kill();

        game.Now += 60;
        Assert.Equal((1, 2500), await Buy());
        Assert.Equal((2, 2000), await Buy());

        async Task<(int Owned, int Coins)> Buy()
        {
            var reply = PacketJson.Read<ToC_purchasegoods>(PacketJson.Member(await client.Send("purchasegoods", body), "data").Span);
            return (reply.product!.count, reply.freeCoin);
        }
    }

    /// <summary>Power fails before the game has read the reply. It asks once more when another play has begun, which that doesn't end.</summary>
    [Fact]
    public async Task AWinIsBookedOnceHoweverLateTheGameAsksAfterIt()
    {
        var client = await game.LogIn();
        await client.Ask<ToC_stagestart>(new ToS_stagestart { stage = 1, charCode = "C_QY01_001" });
        var win = client.Frame(new ToS_stageresult { missionFlag = 1, score = 3100, acqCoin = 40 });
        var first = await Tell();
        await client.Ask<ToC_stagestart>(new ToS_stagestart { stage = 2, charCode = "C_QY01_001" });
        game.Kill();
        Assert.Equal(first, await Tell());
        Assert.Equal(2, (await client.Ask<ToC_lounge>(new ToS_lounge())).maxStage);

        async Task<(int Star, int Coins)> Tell()
        {
            var reply = PacketJson.Read<ToC_stageresult>(PacketJson.Member(await client.Send("stageresult", win, id: "win"), "data").Span);
            return (reply.star, reply.freeCoin);
        }
    }

    /// <summary>A reply that comes late doesn't turn the counters back.</summary>
    [Fact]
    public async Task ARepeatedReplyTellsTheBalancesOfNow()
    {
        var client = await game.LogIn();
        var body = client.Frame(purchase);
        game.Server.Faults.Set(Fault.ReplyLost, 1);
        await Assert.ThrowsAnyAsync<Exception>(() => client.Send("purchasegoods", body, id: "first"));
        game.Server.Faults.Reset();
        await client.Ask<ToC_purchasegoods>(new ToS_purchasegoods { productCode = "BS_ADDTURN_01" });

        var reply = PacketJson.Read<ToC_purchasegoods>(PacketJson.Member(await client.Send("purchasegoods", body, id: "first"), "data").Span);
        Assert.Equal((1, 1700), (reply.product!.count, reply.freeCoin));
    }

    /// <summary>Nobody asks a third time, as after the title: then the lobby tells that all was saved.</summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public async Task WhoNeverHeardOfAPurchaseIsToldInTheLobby(bool asksAgain)
    {
        var client = await game.LogIn();
        var body = client.Frame(purchase);
        game.Server.Faults.Always(Fault.ReplyLost, "purchasegoods");
        await Assert.ThrowsAnyAsync<Exception>(() => client.Send("purchasegoods", body, id: "first"));
        game.Server.Faults.Reset();
        if (asksAgain)
            await client.Send("purchasegoods", body, id: "first");
        Assert.Equal(asksAgain ? null : "NOTICE_CUT_SHORT", (await client.Ask<ToC_lounge>(new ToS_lounge())).massMessage?[0].msgKey);
        Assert.Null((await client.Ask<ToC_lounge>(new ToS_lounge())).massMessage);
    }

    [Fact]
    public async Task OnlyThePlayerCanAskForThePlayer()
    {
        var client = await game.LogIn();
        var other = await game.LogIn();

        var key = client.Key;
        client.Key = other.Key;
        Assert.Equal(20001, await client.Refusal(new ToS_heartbeat()));
        client.Key = key;
        client.AccessToken = other.AccessToken;
        Assert.Equal(20001, await client.Refusal(new ToS_heartbeat()));
        client.AccessToken = "";
        client.UserId = 999;
        Assert.Equal(20001, await client.Refusal(new ToS_heartbeat()));

        await other.LogIn(client.Mid);
        await other.Ask<ToC_heartbeat>(new ToS_heartbeat());
    }

    [Fact]
    public async Task ASocialAccountTakesOverTheGuestWhoAsksForIt()
    {
        var guest = await game.LogIn();
        var thief = await game.LogIn();
        var link = new ToS_login { userType = 2, snsId = "ann", guestInfo = new() { userId = guest.UserId } };
        Assert.Equal(20001, await thief.Refusal(link));

        game.Server.Faults.Set(Fault.ReplyLost, 1);
        await Assert.ThrowsAnyAsync<Exception>(() => guest.Ask<ToC_login>(link));
        game.Server.Faults.Reset();
        Assert.Equal((guest.UserId, 20), await guest.Ask<ToC_login>(link) is var again ? (again.userId, again.snsRegReward!.rewardCount) : default);
        link.guestInfo = null;
        Assert.Equal(guest.UserId, (await thief.Ask<ToC_login>(link)).userId);

        await guest.LogIn(guest.Mid);
        Assert.Equal(70, (await guest.Ask<ToC_heartbeat>(new ToS_heartbeat())).freeRuby);
    }

    /// <summary>Nobody plays on with a game that has ended, and none ends for a guest who didn't know of it.</summary>
    /// <param name="tells">Other clients don't tell which game is agreed to end.</param>
    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public async Task AGameEndsEverywhereWhenItsAccountTakesOverAnother(bool tells)
    {
        var (first, second) = (await game.LogIn(), await game.LogIn());
        var login = await first.Ask<ToC_login>(Link(first, ended: 0));
        (first.AccessToken, first.Key) = (login.accessToken, Convert.FromBase64String(login.hmacKey));
        Assert.Equal(30000, await second.Refusal(Link(second, ended: 0)));
        await first.Ask<ToC_heartbeat>(new ToS_heartbeat());
        await second.Ask<ToC_login>(Link(second, tells ? first.UserId : null));
        Assert.Equal(20001, await first.Refusal(new ToS_heartbeat()));

        static ToS_login Link(TestClient guest, int? ended) => new() { userType = 2, snsId = "ann", guestInfo = new() { userId = guest.UserId, endedId = ended } };
    }

    [Fact]
    public async Task ManyGuestsLogInAtOnceWhileAnotherProgramIsInTheWay()
    {
        using var other = game.OpenDatabase();
        Task<TestClient>[] logins;
        using (other.BeginTransaction(deferred: false))
        {
            logins = [.. Enumerable.Range(0, 16).Select(_ => game.LogIn())];
            await Task.Delay(300);
        }
        var players = await Task.WhenAll(logins);
        Assert.Equal(16, players.Select(static player => player.UserId).Distinct().Count());
        foreach (var player in players)
            Assert.Equal(player.UserId, (await game.LogIn(player.Mid)).UserId);
    }

    [Theory]
    [InlineData("heartbeat", "")]
    [InlineData("heartbeat", "[]")]
    [InlineData("heartbeat", "{\"code\":\"heartbeat\"}")]
    [InlineData("heartbeat", "{\"code\":\"heartbeat\",\"data\":{\"userId\":\"one\"}}")]
    [InlineData("heartbeat", "{\"code\":\"lounge\",\"data\":{}}")]
    [InlineData("stagestart", "{\"code\":\"stagestart\",\"data\":{\"slotCharCodes\":[null]}}")]
    [InlineData("cheerupbuddy", "{\"code\":\"cheerupbuddy\",\"data\":{\"rounds\":[null]}}")]
    [InlineData("heartbeat", null)]
    [InlineData("nonsense", "{\"code\":\"nonsense\",\"data\":{}}")]
    public async Task StrangeBodiesAreRefusedAndTheServerGoesOn(string operation, string? body)
    {
        var client = await game.LogIn();
        Assert.Equal(30000, TestClient.ErrorOf(await client.Send(operation, Encoding.UTF8.GetBytes(body ?? new string(' ', 2 << 20)))));
        await client.Ask<ToC_heartbeat>(new ToS_heartbeat());
    }

    /// <summary>Pages that are open in a browser can't talk to the player's server.</summary>
    [Theory]
    [InlineData("Origin", "http://elsewhere.example")]
    [InlineData("Origin", "null")]
    [InlineData("Host", "elsewhere.example")]
    [InlineData("Host", "localhost")]
    public async Task PagesOfTheWebAreRefused(string header, string value)
    {
        using var http = new HttpClient();
        foreach (var path in new[] { "game/guestlogin", "content/info.json", "faq/" })
        {
            var request = new HttpRequestMessage(HttpMethod.Get, game.Server.Address + path);
            request.Headers.TryAddWithoutValidation(header, value);
            Assert.Equal(HttpStatusCode.Forbidden, (await http.SendAsync(request)).StatusCode);
        }
    }

    [Fact]
    public async Task ARefusalKeepsNothingOfTheRequest()
    {
        var client = await game.LogIn();
        var play = new ToS_stagestart { stage = 1, charCode = "C_QY01_001", boosters = [Booster("BS_SWAP"), Booster("BS_CTBOMB")] };
        await client.Ask<ToC_purchasegoods>(purchase);
        Assert.Equal(30000, await client.Refusal(play));
        Assert.Equal(30000, await client.Refusal(new ToS_stageresult { missionFlag = 1 }));

        play.boosters.RemoveAt(1);
        Assert.Equal(0, (await client.Ask<ToC_stagestart>(play)).boosters![0].itemAmount);

        static ItemInfo Booster(string code) => new() { itemCode = code, itemAmount = 1 };
    }

    [Fact]
    public async Task TheContentHostServesOnlyItsFolder()
    {
        using var http = new HttpClient();
        var list = await http.GetAsync(game.Server.Address + "content/info.json");
        Assert.True(list.Headers.CacheControl!.NoStore);
        Assert.Contains("gamedata_version", await list.Content.ReadAsStringAsync());
        Assert.False((await http.GetAsync(game.Server.Address + "content/..%2fprivate%2f%5BWVQ%5DServerData.db")).IsSuccessStatusCode);
        Assert.False((await http.GetAsync(game.Server.Address + "content/nothing")).IsSuccessStatusCode);
    }

    [Fact]
    public async Task ErrorReportsAreKept()
    {
        using var http = new HttpClient();
        var report = new ByteArrayContent(PacketJson.Write(new ToS_ErrorLog { subject = "client error", customMsg = "\"quoted\"" }));
        Assert.True((await http.PostAsync(game.Server.ErrorReportUrl, report)).IsSuccessStatusCode);
        Assert.False((await http.PostAsync(game.Server.ErrorReportUrl, new StringContent("{"))).IsSuccessStatusCode);
        Assert.Equal("\"quoted\"", PacketJson.Read<ToS_ErrorLog>(Encoding.UTF8.GetBytes(game.Reports)).customMsg);
    }
}
