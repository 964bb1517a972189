using Zuno.Protocol;

namespace Zuno.Server.Tests;

/// <summary>Ten rounds with ten friends, gifts for points and masks, and the league.</summary>
public sealed class CheerUpTests : IDisposable
{
    const int Refused = 30000, EventOver = 26004;

    readonly GameServer game = new();

    public void Dispose() => game.Dispose();

    [Fact]
    public async Task TenRoundsMakeASetAndThePlayerClimbs()
    {
        var client = await Join();
        Assert.Equal("new", (await Lobby(client))!.type);
        var scene = await Look(client);
        Assert.Equal((1, 0, 0, 0), (scene.roundNo, scene.tutorial, scene.rounds!.Count, scene.myRanking!.rank));
        Assert.Equal("QW QZ QD", string.Join(' ', scene.leader!.Take(3).Select(static captain => captain.charType)));
        Assert.Equal("open", (await Lobby(client))!.type);

        var team = await Assign(client, scene);
        var ahead = int.MaxValue;
        for (var round = 1; round <= 10; round++)
        {
            await Play(client, team[round - 1], score: 30_000 + round);
            if (round is not (2 or 9))
                continue;
            scene = await Look(client);
            Assert.Equal((round + 1, scene.bestScore), (scene.roundNo, scene.lastScore));
            Assert.InRange(scene.myRanking!.rank, 1, ahead - 1);
            ahead = scene.myRanking.rank;
        }
        Assert.Equal(ahead, scene.myRanking!.rank);

        // The last round can be tried again until the player has been back.
        var again = await client.Ask<ToC_cheerupstart>(Start(team[9], isRetry: true));
        Assert.Equal((9 * 30_000 + 45, 10 * 30_000 + 55), (again.lastScore, again.bestScore));
        Assert.Equal(1, (await client.Ask<ToC_cheerupend>(new ToS_cheerupend { score = 90_000 })).retryCnt);
        scene = await Look(client);
        Assert.Equal((true, 2, 1, 0, 9 * 30_000 + 45 + 90_000), (scene.roundSetFinished, scene.roundSet, scene.roundNo, scene.lastScore, scene.bestScore));
        Assert.Equal((0, 90_000), (scene.rounds![9].lastScore, scene.rounds[9].bestScore));
        // A good round of the next set doesn't make up for the others.
        await Play(client, team[0], score: 80_000);
        Assert.Equal((80_000, 30_001), (await Look(client)).rounds![0] is var first ? (first.lastScore, first.bestScore) : default);
        Assert.False((await Look(client)).roundSetFinished);

        game.Now += 7 * 86_400;
        Assert.Equal(EventOver, await client.Refusal(Start(team[0])));
        var reward = (await Lobby(client))!;
        Assert.Equal((5, 2, "RUBY", 12), (reward.rankGroup, reward.rankOrder, reward.rankReward![0].rewardCode, reward.rankReward[0].rewardCount));
        Assert.Null((await Lobby(client))!.rankReward);
    }

    /// <summary>The end of a retry came late, when the player had been back and the next set had begun.</summary>
    [Fact]
    public async Task ALateRoundLeavesTheNextSetAlone()
    {
        var client = await Join();
        var team = await Assign(client, await Look(client));
        foreach (var round in team)
            await Play(client, round, score: 30_000);
        await client.Ask<ToC_cheerupstart>(Start(team[9], isRetry: true));
        await Look(client);
        await client.Ask<ToC_cheerupend>(new ToS_cheerupend { score = 90_000 });
        Assert.Equal(1, (await Look(client)).roundNo);
        await Play(client, team[0], score: 30_000);
    }

    /// <summary>Failures make a friend's skill likelier in the stages of the map. A round doesn't know of them.</summary>
    [Fact]
    public async Task ARoundLeavesTheFailuresOfAFriendAlone()
    {
        var client = await Join();
        var team = await Assign(client, await Look(client));
        var stage = new ToS_stagestart { stage = 1, charCode = team[0].charCode };
        await client.Ask<ToC_stagestart>(stage);
        await client.Ask<ToC_stageresult>(new ToS_stageresult { skillFailCount = 7 });
        await Play(client, team[0], score: 100);
        Assert.Equal(7, (await client.Ask<ToC_stagestart>(stage)).skillFailCount);
    }

    /// <summary>They play during the day, never lose points, and pass one another.</summary>
    [Fact]
    public async Task TheOthersGoOnPlaying()
    {
        var client = await Join();
        var before = (await Look(client)).topRanking!.ranker!;
        for (var looks = 0; looks < 7; looks++)
        {
            game.Now += 20 * 3_600;
            var now = (await Look(client)).topRanking!.ranker!;
            Assert.Equal(now.OrderByDescending(static row => row.score), now);
            var known = before.ToDictionary(static row => row.userId);
            Assert.All(now, row => Assert.True(!known.TryGetValue(row.userId, out var then) || row.score >= then.score));
            Assert.NotEqual(before.Select(static row => row.userId), now.Select(static row => row.userId));
            before = now;
        }
        Assert.InRange(before[0].score, 1_300_000, 1_600_000);
    }

    [Fact]
    public async Task GiftsComeOnceForPointsForMasksAndForTheTour()
    {
        var client = await Join();
        var team = await Assign(client, await Look(client));
        var noGift = new ToS_cheeruprivalgift();
        Assert.Equal(Refused, await client.Refusal(noGift));
        await Play(client, team[0], score: 15_000, masks: 400);
        Assert.Equal(Refused, await client.Refusal(noGift));
        await Play(client, team[1], score: 90_000);
        Assert.Equal("COIN", (await client.Ask<ToC_cheeruprivalgift>(noGift)).reward!.rewardCode);
        Assert.Equal("BS_ADDTIME", (await client.Ask<ToC_cheeruprivalgift>(noGift)).reward!.rewardCode);
        Assert.Equal("C_QY01_003", (await client.Ask<ToC_cheeruprivalgift>(noGift)).reward!.friend!.charCode);
        Assert.Equal(Refused, await client.Refusal(noGift));

        var box = new ToS_cheerupmaskgift { giftCode = ToS_cheerupmaskgift.Day };
        var special = new ToS_cheerupmaskgift { giftCode = ToS_cheerupmaskgift.Special };
        for (var opened = 1; opened <= 10; opened++)
        {
            Assert.Equal(Refused, await client.Refusal(special));
            var gift = await client.Ask<ToC_cheerupmaskgift>(box);
            Assert.Equal((0, opened), (gift.mask, gift.maskSpecialCount));
            Assert.Equal(Refused, await client.Refusal(box));
            await Play(client, team[1], score: 90_000, masks: 250, isRetry: true);
            if (opened % 3 != 0)
                continue;
            Assert.Equal(Refused, await client.Refusal(box));
            game.Now += gift.maskGiftTime;
        }
        Assert.Equal("TICKET_CG", (await client.Ask<ToC_cheerupmaskgift>(special)).reward!.rewardCode);
        Assert.Equal(Refused, await client.Refusal(special));

        var tour = new ToS_cheeruptutorial { step = 2 };
        Assert.Equal(5, (await client.Ask<ToC_cheeruptutorial>(tour)).reward!.rewardCount);
        Assert.Equal(Refused, await client.Refusal(tour));
    }

    [Fact]
    public async Task ARoundNeedsAFriendWhoHasNotCheeredYet()
    {
        var client = await Join();
        var team = await Assign(client, await Look(client));
        await Play(client, team[0], score: 1);
        foreach (var change in (CheerUpRound[])
        [
            new() { roundNo = 1, charCode = "C_QF01_003" }, new() { roundNo = 2, charCode = team[0].charCode }, new() { roundNo = 2, charCode = team[2].charCode },
            new() { roundNo = 2, charCode = "C_XX01_001" }, new() { roundNo = 11, charCode = "C_QF01_003" },
        ])
            Assert.Equal(Refused, await client.Refusal(new ToS_cheerupbuddy { rounds = [change] }));
        Assert.Equal(Refused, await client.Refusal(Start(team[0])));
        Assert.Equal(Refused, await client.Refusal(Start(team[2])));
        Assert.Equal(Refused, await client.Refusal(Start(new() { roundNo = 2, charCode = team[2].charCode })));
        var swapped = await client.Ask<ToC_cheerupbuddy>(new ToS_cheerupbuddy
        {
            rounds = [new() { roundNo = 2, charCode = team[2].charCode }, new() { roundNo = 3, charCode = team[1].charCode }, new()],
        });
        Assert.Equal(team[2].charCode, swapped.rounds![1].charCode);
        await client.Ask<ToC_cheerupstart>(Start(swapped.rounds[1]));
    }

    async Task<TestClient> Join()
    {
        var client = await game.LogIn();
        game.Server.Enrich(client.UserId);
        game.Server.Give(client.UserId, "HEART_FREE_APPLY", "HEART_APPLY_30M", 1);
        game.Server.OpenEvent("EV_CHEERUP_01");
        return client;
    }

    static async Task<CheerUpInfo?> Lobby(TestClient client) => (await client.Ask<ToC_lounge>(new ToS_lounge())).cheerupEvent;

    static Task<ToC_cheerupscene> Look(TestClient client) => client.Ask<ToC_cheerupscene>(new ToS_cheerupscene());

    /// <summary>The first ten characters cheer.</summary>
    static async Task<List<CheerUpRound>> Assign(TestClient client, ToC_cheerupscene scene)
    {
        var rounds = scene.buddys!.Take(10).Select(static (friend, place) => new CheerUpRound { roundNo = place + 1, charCode = friend.charCode });
        return (await client.Ask<ToC_cheerupbuddy>(new ToS_cheerupbuddy { rounds = [.. rounds] })).rounds!;
    }

    static ToS_cheerupstart Start(CheerUpRound round, bool isRetry = false) => new() { roundNo = round.roundNo, charCode = round.charCode, isRetry = isRetry };

    static async Task Play(TestClient client, CheerUpRound round, int score, int masks = 0, bool isRetry = false)
    {
        await client.Ask<ToC_cheerupstart>(Start(round, isRetry));
        await client.Ask<ToC_cheerupend>(new ToS_cheerupend { score = score, mask = masks });
    }
}
