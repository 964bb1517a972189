using Zuno.Protocol;

namespace Zuno.Server.Tests;

/// <summary>The map of a season as the server tells it.</summary>
public sealed class SeasonTests : IDisposable
{
    readonly GameServer game = new();

    public void Dispose() => game.Dispose();

    [Fact]
    public async Task StarsAreToldAndPaidOnce()
    {
        var client = await game.LogIn();
        Assert.Equal(26004, await client.Refusal(new ToS_sescene()));
        game.Server.OpenEvent("EV_SEASON_01");
        Assert.True((await Lobby(client)) is { newParticipation: true, completeFlag: false });
        for (var stage = 1; stage <= 5; stage++)
        {
            await client.Ask<ToC_sestart>(new ToS_sestart { stage = stage, charCode = "C_QY01_001" });
            await client.Ask<ToC_seend>(new ToS_seend { missionFlag = 1, score = 1_000_000 });
        }
        var scene = await client.Ask<ToC_sescene>(new ToS_sescene());
        Assert.Equal((6, 5, 5, 5, 14), (scene.maxStage, scene.curStage, scene.totalStars, scene.gettingStars, scene.stages!.Count));
        Assert.Equal(("COIN", 500), (Assert.Single(scene.starRewards!).rewardCode, scene.starRewards![0].rewardCount));
        scene = await client.Ask<ToC_sescene>(new ToS_sescene());
        Assert.Equal((5, 0, 0), (scene.totalStars, scene.gettingStars, scene.starRewards!.Count));
        Assert.False((await Lobby(client)).newParticipation);
        await client.Refusal(new ToS_sestart { stage = 7, charCode = "C_QY01_001" });
    }

    /// <summary>Whoever clears a stage when the season is ending sees its map no more.</summary>
    [Fact]
    public async Task StarsOfTheLastMinuteBringTheirGiftsByMailOnce()
    {
        var client = await game.LogIn();
        game.Server.OpenEvent("EV_SEASON_01");
        for (var stage = 1; stage <= 5; stage++)
        {
            await client.Ask<ToC_sestart>(new ToS_sestart { stage = stage, charCode = "C_QY01_001" });
            game.Now += stage == 5 ? 14 * 86_400 : 0;
            await client.Ask<ToC_seend>(new ToS_seend { missionFlag = 1, score = 1_000_000 });
        }
        Assert.Equal(26004, await client.Refusal(new ToS_sescene()));
        for (var visit = 0; visit < 2; visit++)
            Assert.Null((await client.Ask<ToC_lounge>(new ToS_lounge())).seasonEvent);
        Assert.Single((await client.Ask<ToC_mailbox>(new ToS_mailbox())).gift!, static mail => (mail.attachCode, mail.attachCount) == ("COIN", 500));
    }

    static async Task<SeasonEventData> Lobby(TestClient client) => (await client.Ask<ToC_lounge>(new ToS_lounge())).seasonEvent!;
}
