using Zuno.Protocol;

namespace Zuno.Server.Tests;

/// <summary>Points make levels, and each reward of a level is taken once, premium ones by premium players.</summary>
public sealed class PassTests : IDisposable
{
    readonly GameServer game = new();

    public void Dispose() => game.Dispose();

    [Fact]
    public async Task LevelsPayOnceAndPremiumRewardsWaitForThePass()
    {
        var client = await game.LogIn();
        Assert.Equal(30000, await client.Refusal(new ToS_znpassscene()));
        game.Server.Enrich(client.UserId);
        Assert.True((await client.Ask<ToC_lounge>(new ToS_lounge())).znpassEvent!.isSeasonStart);
        var points = (await client.Ask<ToC_znpassscene>(new ToS_znpassscene())).znpassPoint;
        Assert.False((await client.Ask<ToC_lounge>(new ToS_lounge())).znpassEvent!.isSeasonStart);

        var rubies = (await client.Ask<ToC_znpassbuypoint>(new ToS_znpassbuypoint { exchangePoint = 40 })).freeRuby;
        Assert.Equal(30000, await client.Refusal(new ToS_znpassbuypoint { exchangePoint = 5 }));
        var pass = await client.Ask<ToC_znpassscene>(new ToS_znpassscene());
        Assert.Equal((50_000 - 12, points + 40), (rubies, pass.znpassLevel * 30 + pass.znpassPoint));

        var free = new ToS_znpassrewardlevel { znpassType = 0, znpassLevel = 1 };
        var premium = new ToS_znpassrewardlevel { znpassType = 1, znpassLevel = 1 };
        Assert.Equal("COIN", (await client.Ask<ToC_znpassrewardlevel>(free)).reward!.rewardCode);
        foreach (var refused in (ToS_znpassrewardlevel[])[free, premium, new() { znpassLevel = 9 }, new() { znpassLevel = 0 }])
            Assert.Equal(30000, await client.Refusal(refused));

        var product = $"ZNPASS_{pass.znpassId:00}_LV10";
        Assert.Equal(30000, await client.Refusal(new ToS_purchaseznpass { productCode = product }));
        var receipt = new StoreReceipt { Store = StoreReceipt.PlayStore, TransactionID = Guid.NewGuid().ToString(), Payload = product };
        var paid = new ToS_purchaseznpass { productCode = product, receipt = System.Text.Encoding.UTF8.GetString(PacketJson.Write(receipt)) };
        await client.Ask<ToC_purchaseznpass>(paid);
        Assert.Equal(25009, await client.Refusal(paid));
        await client.Ask<ToC_znpassrewardlevel>(premium);
        Assert.Equal((1, pass.znpassLevel + 10), await client.Ask<ToC_znpassscene>(new ToS_znpassscene()) is var after ? (after.znpassType, after.znpassLevel) : default);
    }

    [Fact]
    public async Task WhatNobodyTookComesByMailWhenTheSeasonIsOver()
    {
        var client = await game.LogIn();
        game.Server.Enrich(client.UserId);
        await client.Ask<ToC_lounge>(new ToS_lounge());
        await client.Ask<ToC_znpassbuypoint>(new ToS_znpassbuypoint { exchangePoint = 90 });
        await client.Ask<ToC_znpassrewardlevel>(new ToS_znpassrewardlevel { znpassLevel = 1 });
        var taken = await Mails();
        game.Now += (await client.Ask<ToC_lounge>(new ToS_lounge())).znpassEvent!.znpassRemainTime;
        await client.Ask<ToC_lounge>(new ToS_lounge());
        await client.Ask<ToC_lounge>(new ToS_lounge());
        // The second level has no free reward.
        Assert.Equal(["IT_MINIHAM"], (await Mails()).Except(taken));

        // The clock had run ahead and is set right.
        var count = (await Mails()).Length;
        game.Now -= 86_400;
        Assert.Equal(30000, await client.Refusal(new ToS_znpassrewardlevel { znpassLevel = 3 }));
        await client.Ask<ToC_lounge>(new ToS_lounge());
        game.Now += 86_400;
        await client.Ask<ToC_lounge>(new ToS_lounge());
        Assert.Equal(count, (await Mails()).Length);

        async Task<string[]> Mails() => [.. (await client.Ask<ToC_mailbox>(new ToS_mailbox())).gift!.Select(static mail => mail.attachCode!)];
    }
}
