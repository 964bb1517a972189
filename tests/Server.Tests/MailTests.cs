using Zuno.Protocol;

namespace Zuno.Server.Tests;

/// <summary>The mailbox and what comes into it.</summary>
public sealed class MailTests : IDisposable
{
    readonly GameServer game = new();

    public void Dispose() => game.Dispose();

    /// <param name="left">What doesn't fit stays in the mail.</param>
    [Theory]
    [InlineData("COIN", "COIN", 100, 0, 3100, 0)]
    [InlineData("HEART", "HEART", 2, 2, 3000, 0)]
    [InlineData("ITEM", "IT_MINIHAM", 120, 21, 3000, 0)]
    [InlineData("TICKET", "TICKET_CG", 100, 1, 3000, 0)]
    [InlineData("HEART_FREE", "HEART_6H", 1, 0, 3000, 21_600)]
    [InlineData("HEART_FREE", "HEART_6H", 5, 1, 3000, 86_400)]
    [InlineData("CHAR", "C_QJ01_001", 1, 0, 3000, 0)]
    public async Task AMailIsTakenOnce(string type, string code, int count, int left, int coins, int unlimitedHearts)
    {
        var client = await game.LogIn();
        game.Server.Mail(client.UserId, type, code, count);
        var mail = (await client.Ask<ToC_mailbox>(new ToS_mailbox())).gift!.Single();
        var taken = await client.Ask<ToC_gettingmailitem>(new ToS_gettingmailitem { mailId = mail.mailId });
        Assert.Equal((left, coins, unlimitedHearts), (taken.rmnCount, taken.freeCoin, taken.infHeartTime));
        Assert.Equal(type == "CHAR" ? code : null, taken.myBuddy?.charCode);
        Assert.Equal(left, (await client.Ask<ToC_mailbox>(new ToS_mailbox())).gift!.Sum(static mail => mail.attachCount));
        if (left == 0)
            Assert.NotEqual(0, await client.Refusal(new ToS_gettingmailitem { mailId = mail.mailId }));
    }

    [Fact]
    public async Task WhatOpensSomethingStaysWhenAllIsTaken()
    {
        var client = await game.LogIn();
        foreach (var (type, code) in new[] { ("RUBY", "RUBY"), ("CHAR", "C_QJ01_001"), ("HEART_FREE", "HEART_2H"), ("TICKET", "TICKET_NC"), ("TICKET", "TICKET_DECO"), ("DECO", "DECO") })
            game.Server.Mail(client.UserId, type, code, 1);
        var all = await client.Ask<ToC_gettingmailall>(new ToS_gettingmailall());
        Assert.Equal(["TICKET_DECO", "TICKET_NC", "HEART_2H", "C_QJ01_001"], all.gift!.Select(static mail => mail.attachCode));
        Assert.Equal((2, 51), (all.mailbox!.Count, all.freeRuby));

        var ticket = all.gift![0].mailId;
        Assert.NotEqual(0, await client.Refusal(new ToS_gettingmailitem { mailId = ticket }));
        Assert.NotEqual(0, await client.Refusal(new ToS_ncticketgacha { mailId = ticket }));
        Assert.StartsWith("deco_", (await client.Ask<ToC_decoticketgacha>(new ToS_decoticketgacha { mailId = ticket })).decoCode);
        Assert.NotEqual(0, await client.Refusal(new ToS_decoticketgacha { mailId = ticket }));
    }

    /// <summary>Single hearts are used up first, then the shortest time in which none are needed.</summary>
    [Fact]
    public async Task WhatLiesInTheMailboxPaysAStart()
    {
        var client = await game.LogIn();
        game.Server.Enrich(client.UserId);
        foreach (var (type, code) in new[] { ("HEART_FREE", "HEART_2H"), ("HEART_FREE", "HEART_30M"), ("HEART", "HEART") })
            game.Server.Mail(client.UserId, type, code, 1);
        var start = new ToS_stagestart { stage = 50, charCode = "C_QZ01_001", useGiftHeart = 1 };
        Assert.Equal(0, (await client.Ask<ToC_stagestart>(start)).infHeartTime);
        Assert.Equal(1800, (await client.Ask<ToC_stagestart>(start)).infHeartTime);
        Assert.Equal("HEART_2H", (await client.Ask<ToC_mailbox>(new ToS_mailbox())).gift!.Single().attachCode);
    }

    [Fact]
    public async Task WhoeverHasAllDecorationsGetsPointsForATicket()
    {
        var client = await game.LogIn();
        string decoration;
        do
        {
            game.Server.Mail(client.UserId, "TICKET", "TICKET_DECO", 1);
            var ticket = (await client.Ask<ToC_mailbox>(new ToS_mailbox())).gift!.Single().mailId;
            var reply = await client.Ask<ToC_decoticketgacha>(new ToS_decoticketgacha { mailId = ticket });
            decoration = reply.decoCode;
            Assert.Equal(decoration == "" ? 500 : 0, reply.deco);
        }
        while (decoration != "");
    }

    [Fact]
    public async Task AnAdBringsAGiftOnceInAWhile()
    {
        var client = await game.LogIn();
        Assert.Equal(0, (await client.Ask<ToC_mailbox>(new ToS_mailbox())).adCooltime);
        var gift = await client.Ask<ToC_adwatchforgiftbox>(new ToS_adwatchforgiftbox());
        Assert.True(gift is { reward.rewardCount: > 0, adCooltime: > 0 });
        Assert.NotEqual(0, await client.Refusal(new ToS_adwatchforgiftbox()));
        game.Now += gift.adCooltime;
        await client.Ask<ToC_adwatchforgiftbox>(new ToS_adwatchforgiftbox());
    }

    [Fact]
    public async Task ACodeBringsItsGiftsByMailOnce()
    {
        var client = await game.LogIn();
        Assert.Equal((0, 3), await Type(" Hello Zuno"));
        Assert.Equal((3, 0), await Type("HELLOZUNO"));
        Assert.Equal((1, 0), await Type("PARTY_01"));
        Assert.Equal((1, 0), await Type(""));
        Assert.Equal(3, (await client.Ask<ToC_mailbox>(new ToS_mailbox())).gift!.Count);

        async Task<(int, int)> Type(string code)
        {
            var reply = await client.Ask<ToC_coupon>(new ToS_coupon { couponCode = code });
            return (reply.result, reply.rewardList?.Count ?? 0);
        }
    }

    /// <summary>The reply tells how many.</summary>
    [Fact]
    public async Task ATicketComesForEachDecorationThatThePlayerHas()
    {
        var client = await game.LogIn();
        game.Server.Give(client.UserId, "DECO_ITEM", "deco_sea_01_06_boat", 1);
        game.Server.Give(client.UserId, "DECO_ITEM", "deco_sea_01_09_duck", 1);
        Assert.Equal(2, (await client.Ask<ToC_coupon>(new ToS_coupon { couponCode = "SEABREEZE" })).newGiftDecoTicket);
        Assert.Equal(["TICKET_DECO", "TICKET_DECO"], (await client.Ask<ToC_mailbox>(new ToS_mailbox())).gift!.Select(static mail => mail.attachCode));
    }
}
