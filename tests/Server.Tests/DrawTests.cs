using Zuno.Protocol;

namespace Zuno.Server.Tests;

/// <summary>What the gacha takes and gives.</summary>
public sealed class DrawTests : IDisposable
{
    readonly GameServer game = new();

    public void Dispose() => game.Dispose();

    [Theory]
    [InlineData(0, "RUBY", 30)]
    [InlineData(1, "RUBY", 240)]
    [InlineData(2, "TICKET_RG", 1)]
    [InlineData(3, "COIN", 3000)]
    [InlineData(4, "TICKET_CG", 1)]
    [InlineData(5, "AMETHYST", 80)]
    [InlineData(6, "RUBY", 0)]
    public async Task ADrawTakesItsPriceOrNothing(int purchaseType, string payment, int price)
    {
        game.Now = game.Server.TimeOf("EV_SPECIALGACHA") + 1;
        var client = await game.LogIn();
        for (var stage = 1; stage < 5; stage++)
        {
            await client.Ask<ToC_stagestart>(new ToS_stagestart { stage = stage, charCode = "C_QY01_001" });
            await client.Ask<ToC_stageresult>(new ToS_stageresult { missionFlag = 1, score = 100 });
        }
        var draw = new ToS_gettinggacha { purchaseType = purchaseType };
        var before = await client.Ask<ToC_heartbeat>(new ToS_heartbeat());
        var missing = price - Owned(before);
        if (missing > 0 || price == 0)
            Assert.Equal(24021, await client.Refusal(draw));
        if (price == 0)
            return;
        if (missing > 0)
            game.Server.Give(client.UserId, payment.StartsWith("TICKET") ? "TICKET" : payment, payment, missing);
        before = await client.Ask<ToC_heartbeat>(new ToS_heartbeat());
        var reply = await client.Ask<ToC_gettinggacha>(draw);
        Assert.Equal(purchaseType == 1 ? 9 : 1, reply.myBuddy!.Count);
        Assert.Equal(Owned(before) - price, Owned(reply));
        Assert.All(reply.myBuddy, static friend => Assert.True(friend.newFlag == 1 || friend.exp > friend.prevExp || friend.newBreakFlag == 1 || friend.newCoin > 0));

        int Owned(ToC_UBase balance) => payment switch
        {
            "RUBY" => balance.freeRuby,
            "COIN" => balance.freeCoin,
            "AMETHYST" => balance.freeAmethyst,
            "TICKET_RG" => balance.gachaTicket,
            _ => balance.coinGachaTicket,
        };
    }

    /// <summary>Nobody of the second set comes before the first one is complete.</summary>
    [Fact]
    public async Task FriendsComeSetBySet()
    {
        var client = await game.LogIn();
        game.Server.Give(client.UserId, "COIN", "COIN", 300_000);
        var plain = new HashSet<string> { "C_QY01_001" };
        CharacterData drawn;
        do
        {
            drawn = (await client.Ask<ToC_gettinggacha>(new ToS_gettinggacha { purchaseType = 3 })).myBuddy!.Single();
            if (drawn.setId == "CHARSET_01")
                plain.Add(drawn.charCode);
        }
        while (drawn.setId != "CHARSET_02");
        Assert.Equal(7, plain.Count);
    }

    [Fact]
    public async Task ATicketFromTheMailboxBringsSomebodyNewOnce()
    {
        var client = await game.LogIn();
        game.Server.Give(client.UserId, "TICKET", "TICKET_NC", 30);
        for (var mail = 1; mail <= 30; mail++)
        {
            var ticket = new ToS_ncticketgacha { mailId = mail };
            Assert.Equal("Get", (await client.Ask<ToC_ncticketgacha>(ticket)).myBuddy!.Single().action);
            Assert.Equal(24021, await client.Refusal(ticket));
        }
    }

    [Fact]
    public async Task TheFirstFriendIsChosenOnceAmongThePlainOnes()
    {
        var client = game.Meet();
        await client.LogIn("");
        Assert.Equal(30000, await client.Refusal(new ToS_prologend()));
        Assert.Equal(30000, await client.Refusal(new ToS_prologend { charCode = "C_QZ05_007" }));
        Assert.Equal("C_QW01_001", await Choose("C_QW01_001"));
        Assert.Equal("C_QW01_001", await Choose("C_QZ01_001"));
        Assert.Equal(["C_QW01_001"], (await client.Ask<ToC_buddylist>(new ToS_buddylist())).buddyList!);

        async Task<string> Choose(string code) => (await client.Ask<ToC_prologend>(new ToS_prologend { charCode = code })).myBuddy!.charCode;
    }
}
