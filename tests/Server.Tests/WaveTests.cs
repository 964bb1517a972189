using Zuno.Protocol;

namespace Zuno.Server.Tests;

/// <summary>The wave party and the room makeover as the server tells them.</summary>
public sealed class WaveTests : IDisposable
{
    const int Day = 86_400;

    readonly GameServer game = new();

    public void Dispose() => game.Dispose();

    [Fact]
    public async Task FriendsArriveDayByDayAndStagesBringGiftsOnce()
    {
        var client = await game.LogIn();
        Assert.Equal(26004, await client.Refusal(new ToS_wavescene()));
        game.Server.OpenEvent("EV_WAVE_01");
        Assert.True((await Lobby(client)) is { newParticipation: true, completeFlag: false, charCode: "QZ" });
        var scene = await Scene(client);
        Assert.Equal((1, 2, "1", 4), (scene.waveOrder, scene.stage_count, scene.currentStage!.episode, scene.currentStage.stage));
        Assert.Equal([0, 0, Day, Day], scene.openRmnTimes!.Where(static (_, place) => place != 2));
        Assert.InRange(scene.openRmnTimes![2], 1, Day);

        await Ride(client);
        await Ride(client);
        scene = await Scene(client);
        Assert.Equal((3, 0, 4, 3), (scene.waveOrder, scene.oldClearStage, scene.lastClearStage, scene.stage_count));
        Assert.Equal(["COIN", "IT_MINIHAM"], scene.clearStageRewards!.Select(static gift => gift.rewardCode));
        Assert.Empty((await Scene(client)).clearStageRewards!);
        Assert.True((await Lobby(client)) is { newParticipation: false, charCode: "" });
        await client.Refusal(new ToS_wavestart { charCode = "C_QY01_001" });

        game.Now += scene.openRmnTimes![2];
        Assert.Equal([0, 0, 0, Day, Day], (await Scene(client)).openRmnTimes!);
        Assert.Equal("QF", (await Lobby(client)).charCode);
        await Ride(client);
    }

    static async Task<WaveEvent> Lobby(TestClient client) => (await client.Ask<ToC_lounge>(new ToS_lounge())).waveEvent!;

    static Task<ToC_wavescene> Scene(TestClient client) => client.Ask<ToC_wavescene>(new ToS_wavescene());

    /// <summary>Plays the present wave to its end.</summary>
    static async Task Ride(TestClient client)
    {
        await client.Ask<ToC_wavestart>(new ToS_wavestart { charCode = "C_QY01_001" });
        while ((await client.Ask<ToC_waveend>(new ToS_waveend { missionFlag = 1 })).nextStage != null)
        {
        }
    }
}
