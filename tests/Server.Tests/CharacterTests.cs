using Zuno.Protocol;

namespace Zuno.Server.Tests;

/// <summary>What the server refuses to do with characters, and that nothing is taken then.</summary>
public sealed class CharacterTests : IDisposable
{
    const string Owned = "C_QY01_001", Missing = "C_QZ01_001";

    readonly GameServer game = new();

    public void Dispose() => game.Dispose();

    public static TheoryData<string, ToS_UBase> Refused => new()
    {
        { "a character that isn't there", Feed("EXP_POTION_01", 1, character: Missing) },
        { "more potions than there are", Feed("EXP_POTION_01", 6) },
        { "potions out of nothing", Feed("EXP_POTION_01", -1, coins: 10) },
        { "coins out of nothing", Feed("EXP_POTION_01", 1, coins: -10) },
        { "more coins than there are", Feed("EXP_POTION_01", 1, coins: 1_000_000) },
        { "something that is no potion", Feed("IT_MINIHAM", 1) },
        { "nothing at all", Feed("EXP_POTION_01", 0) },
        { "a break that isn't due", new ToS_limitbreakwithcoin { charCode = Owned } },
        { "the gift of a set that isn't complete", new ToS_buddysetreward { sets = ["CHARSET_01"] } },
        { "a set that there isn't", new ToS_buddysetreward { sets = ["CHARSET_99"] } },
        { "playing with somebody who isn't there", new ToS_buddyinuse { charCode = Missing } },
    };

    [Theory]
    [MemberData(nameof(Refused))]
    public async Task ARefusalTakesNothing(string what, ToS_UBase request)
    {
        Assert.NotEmpty(what);
        var client = await game.LogIn();
        game.Server.Give(client.UserId, "EXP_POTION", "EXP_POTION_01", 5);
        game.Server.Give(client.UserId, "COIN", "COIN", 100);
        var before = await client.Ask<ToC_mybuddyscene>(new ToS_mybuddyscene());
        await client.Refusal(request);
        var after = await client.Ask<ToC_mybuddyscene>(new ToS_mybuddyscene());
        Assert.Equal((before.freeCoin, 5, 0), (after.freeCoin, after.potions![0].itemAmount, after.myBuddy![0].exp));
    }

    /// <summary>The client never sends so many.</summary>
    [Fact]
    public async Task PotionsForMoreLevelsThanThereAreLeadToTheLimit()
    {
        var client = await game.LogIn();
        game.Server.Give(client.UserId, "EXP_POTION", "EXP_POTION_03", 99);
        Assert.Equal(10, (await client.Ask<ToC_buddylevelup>(Feed("EXP_POTION_03", 99))).myBuddy!.level);
        await client.Refusal(Feed("EXP_POTION_01", 0, coins: 10));
        await client.Ask<ToC_limitbreakwithcoin>(new ToS_limitbreakwithcoin { charCode = Owned });
    }

    [Fact]
    public async Task AGiftIsGivenOnceUntilItsTimeHasPassed()
    {
        var client = await game.LogIn();
        foreach (var kind in new[] { "QZ", "QJ", "QW", "QD", "QX", "QY", "QF" })
            game.Server.Give(client.UserId, "CHAR", $"C_{kind}01_001", 1);
        var claim = new ToS_buddysetreward { sets = ["CHARSET_01", "CHARSET_01", "CHARSET_02"] };
        Assert.Equal(1, (await client.Ask<ToC_lounge>(new ToS_lounge())).setCompRwdConut);
        Assert.Equal(86_400, Assert.Single((await client.Ask<ToC_buddysetreward>(claim)).sets!).rmnTime);
        await client.Refusal(claim);
        game.Now += 86_400;
        await client.Ask<ToC_buddysetreward>(claim);
        Assert.Equal(2 + 1, (await client.Ask<ToC_lounge>(new ToS_lounge())).mailCount);
    }

    [Fact]
    public async Task AFriendBringsABoosterOnSomeDaysAndOnlyOnce()
    {
        var client = await game.LogIn();
        game.Server.Give(client.UserId, "CHAR", "C_QX02_005", 1);
        var gifts = new List<SkillReward?>();
        for (var day = 0; day < 20; day++)
        {
            game.Now += 86_400;
            gifts.Add(await ComeIn());
            // Until the lobby has opened, nobody knows whether the reply has arrived.
            Assert.Equal(gifts[^1]?.itemCode, (await ComeIn())?.itemCode);
            await client.LogIn(client.Mid);
            await client.Ask<ToC_lounge>(new ToS_lounge());
            Assert.Null(await ComeIn());
        }
        Assert.InRange(gifts.Count(static gift => gift is { itemCode: "BS_SWAP", itemCount: 1 }), 3, 14);
        await client.LogIn(client.Mid);
        var stage = await client.Ask<ToC_stageinfo>(new ToS_stageinfo { episode = 1, stage = 1 });
        Assert.Equal(gifts.Count(static gift => gift != null), stage.items!.Find(static item => item.itemCode == "BS_SWAP")!.itemAmount);

        async Task<SkillReward?> ComeIn() => (await client.Ask<ToC_guestlogin>(new ToS_guestlogin { mid = client.Mid })).skillReward;
    }

    static ToS_buddylevelup Feed(string potion, int amount, int coins = 0, string character = Owned) =>
        new() { charCode = character, useCoin = coins, useItems = [new() { itemCode = potion, itemAmount = amount }] };
}
