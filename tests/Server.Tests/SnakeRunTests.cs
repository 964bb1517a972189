using Zuno.Protocol;

namespace Zuno.Server.Tests;

/// <summary>Coins, medals and gifts of the snake event.</summary>
public sealed class SnakeRunTests : IDisposable
{
    const int Refused = 30000, EventOver = 26001, TooFewRubies = 26102;

    readonly GameServer game = new();

    public void Dispose() => game.Dispose();

    [Fact]
    public async Task ARunIsPaidContinuedMultipliedAndBookedOnce()
    {
        var client = await Join();
        Assert.Equal(3400, (await client.Ask<ToC_minigamestart>(new ToS_minigamestart())).freeCoin);
        Assert.Equal(41, (await client.Ask<ToC_minigamecontinue>(new ToS_minigamecontinue { isPayment = true })).freeRuby);
        Assert.Equal(2, (await client.Ask<ToC_minigamecontinue>(new ToS_minigamecontinue { isWatchAd = true })).continueCnt);
        Assert.Equal(Refused, await client.Refusal(new ToS_minigamecontinue { isWatchAd = true }));
        game.Now += 60;
        var end = await client.Ask<ToC_minigameend>(new ToS_minigameend { score = 40, isChance3x = true });
        Assert.Equal((120, 120, 120, 32), (end.newScore, end.totalMedal, end.nowMedal, end.freeRuby));
        Assert.Equal(Refused, await client.Refusal(new ToS_minigameend { score = 40 }));

        var scene = await client.Ask<ToC_minigamescene>(new ToS_minigamescene());
        Assert.Equal((120, 3400, 5), (scene.myRanking!.totalMedal, scene.freeCoin, scene.ads!.Count));
        Assert.Equal(scene.topRanking!.ranker!.OrderByDescending(static row => row.totalMedal), scene.topRanking.ranker!);
    }

    [Fact]
    public async Task WhoHasAsManyMedalsStandsAbove()
    {
        var client = await Join();
        await client.Ask<ToC_minigamestart>(new ToS_minigamestart());
        var rival = (await client.Ask<ToC_minigamescene>(new ToS_minigamescene())).topRanking!.ranker![41];
        await client.Ask<ToC_minigameend>(new ToS_minigameend { score = rival.totalMedal });
        var scene = await client.Ask<ToC_minigamescene>(new ToS_minigamescene());
        Assert.Equal(client.UserId, scene.topRanking!.ranker!.First(row => row.totalMedal == rival.totalMedal).userId);
    }

    [Fact]
    public async Task MissingMedalsCostRubies()
    {
        var client = await Join();
        // 30 medals are missing, then 20 of 50; less than one ruby's worth isn't sold.
        Assert.Equal(47, (await client.Ask<ToC_minigameexchange>(new ToS_minigameexchange { giftid = 1 })).freeRuby);
        await client.Ask<ToC_minigamegain>(new ToS_minigamegain { gaincode = "GAIN_AD_GIFT" });
        await client.Ask<ToC_minigamestart>(new ToS_minigamestart());
        game.Now += 60;
        await client.Ask<ToC_minigameend>(new ToS_minigameend { score = 28 });
        var hammer = await client.Ask<ToC_minigameexchange>(new ToS_minigameexchange { giftid = 2 });
        Assert.Equal((46, 8, 1), (hammer.freeRuby, hammer.nowMedal, hammer.gift!.exchangeCnt));
        Assert.Equal(TooFewRubies, await client.Refusal(new ToS_minigameexchange { giftid = 10 }));
    }

    [Fact]
    public async Task WhatCannotBeIsRefused()
    {
        var client = await Join();
        foreach (var request in (ToS_Base[])
        [
            new ToS_minigamecontinue { isPayment = true }, new ToS_minigameend(), new ToS_minigameexchange { giftid = 99 },
            new ToS_minigamegain { gaincode = "GAIN_GOODS_BUFF" }, new ToS_minigamegain(),
        ])
            Assert.Equal(Refused, await client.Refusal(request));
        await client.Ask<ToC_minigamestart>(new ToS_minigamestart());
        Assert.Equal(Refused, await client.Refusal(new ToS_minigameend { score = 9999 }));
        Assert.Equal(Refused, await client.Refusal(new ToS_minigameend { score = -1 }));
        await client.Ask<ToC_minigamegain>(new ToS_minigamegain { gaincode = "GAIN_AD_COIN" });
        Assert.Equal(Refused, await client.Refusal(new ToS_minigamegain { gaincode = "GAIN_AD_COIN" }));
    }

    /// <summary>A run that began in time still counts, gifts can be taken, and the place is rewarded once.</summary>
    [Fact]
    public async Task AfterTheEndTheRewardsAreDue()
    {
        var client = await Join();
        await client.Ask<ToC_minigamestart>(new ToS_minigamestart());
        game.Now += (await client.Ask<ToC_minigamescene>(new ToS_minigamescene())).rmnTime;
        await client.Ask<ToC_minigameend>(new ToS_minigameend { score = 200 });
        Assert.Equal(EventOver, await client.Refusal(new ToS_minigamestart()));
        await client.Ask<ToC_minigameexchange>(new ToS_minigameexchange { giftid = 1 });

        var first = await client.Ask<ToC_lounge>(new ToS_lounge());
        var second = await client.Ask<ToC_lounge>(new ToS_lounge());
        Assert.NotNull(first.minigameInfo!.rankReward);
        Assert.Null(second.minigameInfo!.rankReward);
        Assert.Equal((0, true), (second.minigameInfo.rmnTime, second.minigameInfo.rankRewarded));
        game.Now += 2 * 86_400;
        Assert.Null((await client.Ask<ToC_lounge>(new ToS_lounge())).minigameInfo);
        Assert.Equal(EventOver, await client.Refusal(new ToS_minigamescene()));
    }

    /// <summary>Players who come for the first time get 600 coins.</summary>
    async Task<TestClient> Join()
    {
        game.Server.OpenEvent("EV_MINIGAME");
        var client = await game.LogIn();
        Assert.Equal(600, (await client.Ask<ToC_lounge>(new ToS_lounge())).minigameInfo!.startReward!.rewardCount);
        Assert.Equal(3600, (await client.Ask<ToC_minigamescene>(new ToS_minigamescene())).freeCoin);
        return client;
    }
}
