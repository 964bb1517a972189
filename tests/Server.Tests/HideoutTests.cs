using Zuno.Protocol;

namespace Zuno.Server.Tests;

/// <summary>The hideout as the server tells it.</summary>
public sealed class HideoutTests : IDisposable
{
    readonly GameServer game = new();

    public void Dispose() => game.Dispose();

    [Fact]
    public async Task ADayIsSixFloorsAndTheLeagueIsPaidAtTheEnd()
    {
        var client = await game.LogIn();
        Assert.Equal(26004, await client.Refusal(new ToS_azitscene()));
        game.Server.OpenEvent("EV_AZIT_01");
        Assert.True(await Lobby(client) is { newParticipation: true, rank: 0 });
        var scene = await Look(client);
        Assert.Equal((1, 1, 6, 30, 0), (scene.day, scene.maxAzitStage, scene.stages!.Count, scene.leagueMaxPlayer, scene.myRanking!.rank));
        await client.Refusal(new ToS_azitstart { stage = 2, charCode = "C_QY01_001" });

        await Climb(client);
        await client.Refusal(new ToS_azitstart { stage = 7, charCode = "C_QY01_001" });
        scene = await Look(client);
        Assert.Equal((2, 1, 35, 0, 35, 3), (scene.day, scene.maxAzitStage, scene.gettingLike, scene.oldCollect, scene.lastCollect, scene.collectRewards!.Count));
        Assert.Equal(("COIN", 500), (scene.dayClearReward!.rewardCode, scene.dayClearReward.rewardCount));
        Assert.True(scene.rank is > 0 and < 30);
        scene = await Look(client);
        Assert.Equal((0, 0, null), (scene.gettingLike, scene.collectRewards!.Count, scene.dayClearReward));

        game.Now += 7 * 86_400;
        Assert.True((await Look(client)).rmnTime <= 0);
        Assert.NotNull((await Lobby(client))!.rankReward);
        Assert.True(await Lobby(client) is { rankReward: null, getRankReward: true });
        game.Now += 2 * 86_400;
        Assert.Null(await Lobby(client));
    }

    [Fact]
    public async Task TheNextDayOffersWhatTheLastOneHasBrought()
    {
        var client = await game.LogIn();
        game.Server.OpenEvent("EV_AZIT_01");
        var scene = await Look(client);
        while (scene.day <= 3)
        {
            await Climb(client);
            scene = await Look(client);
        }
        Assert.Equal("BS_ADDTURN", scene.dayClearReward!.rewardCode);
        Assert.Equal(1, scene.stages![0].items!.Find(static item => item.itemCode == "BS_ADDTURN")!.itemAmount);
    }

    /// <summary>Clears all floors of a day.</summary>
    static async Task Climb(TestClient client)
    {
        for (var floor = 1; floor <= 6; floor++)
        {
            await client.Ask<ToC_azitstart>(new ToS_azitstart { stage = floor, charCode = "C_QY01_001" });
            await client.Ask<ToC_azitend>(new ToS_azitend { missionFlag = 1 });
        }
    }

    static async Task<ToC_azitscene> Look(TestClient client) => await client.Ask<ToC_azitscene>(new ToS_azitscene());

    static async Task<AzitEvent?> Lobby(TestClient client) => (await client.Ask<ToC_lounge>(new ToS_lounge())).azitEvent;
}
