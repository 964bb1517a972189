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

    /// <summary>Each stage of a run reports the coins of all before it, and continues get dearer from one to the next.</summary>
    [Fact]
    public async Task ARunIsOnePlay()
    {
        var client = await game.LogIn();
        game.Server.OpenEvent("EV_WAVE_01");
        game.Server.OpenEvent("STAMP_02");
        var coins = (await client.Ask<ToC_wavestart>(new ToS_wavestart { charCode = "C_QY01_001" })).freeCoin;
        var continued = await client.Ask<ToC_wavecontinue>(new ToS_wavecontinue());
        await client.Ask<ToC_waveend>(new ToS_waveend { missionFlag = 1, acqCoin = 100 });
        var dearer = await client.Ask<ToC_wavecontinue>(new ToS_wavecontinue());
        Assert.Equal((2, continued.freeRuby - 12), (dearer.continuation, dearer.freeRuby));
        Assert.Equal(coins + 200, (await client.Ask<ToC_waveend>(new ToS_waveend { missionFlag = 1, acqCoin = 200 })).freeCoin);
        var coinStamp = (await client.Ask<ToC_stampscene>(new ToS_stampscene())).page!.lines![1].quests![1];
        Assert.Equal(("TASK_COIN", 200), (coinStamp.questCode, coinStamp.curValue));
    }

    [Fact]
    public async Task CollectionsThatThePlayerHasHelpWithTheRoom()
    {
        var client = await game.LogIn();
        game.Server.OpenEvent("EV_WAVEDECO_01");
        var scene = await client.Ask<ToC_wedscene>(new ToS_wedscene());
        Assert.Equal((1, 9, "M1_1", 1), (scene.waveOrder, scene.waveOrderMax, scene.stageInfo!.episode, scene.stageInfo.stage_count));
        var own = Assert.Single(scene.collectionList!);
        Assert.Equal(1, own.totalLevel);

        await client.Ask<ToC_wedcollection>(new ToS_wedcollection { collectionSlot2 = own.setId });
        await client.Refusal(new ToS_wedcollection { collectionSlot1 = own.setId, collectionSlot2 = own.setId });
        await client.Refusal(new ToS_wedcollection { collectionSlot1 = "CHARSET_07" });
        await client.Refusal(new ToS_wedstagestart { waveOrder = 2 });
        await client.Ask<ToC_wedstagestart>(new ToS_wedstagestart { waveOrder = 1 });
        Assert.Equal("DECO_ITEM", (await client.Ask<ToC_wedstageend>(new ToS_wedstageend { missionFlag = 1 })).finishReward!.rewardType);
        scene = await client.Ask<ToC_wedscene>(new ToS_wedscene());
        Assert.Equal((2, "", own.setId), (scene.waveOrder, scene.collectionSlot1, scene.collectionSlot2));

        // Who has the decoration from an earlier makeover hears of the ticket only.
        game.Server.Give(client.UserId, "DECO_ITEM", "deco_jgl_01_01_leaves", 1);
        await client.Ask<ToC_wedstagestart>(new ToS_wedstagestart { waveOrder = 2 });
        ToC_wedstageend end;
        do
            end = await client.Ask<ToC_wedstageend>(new ToS_wedstageend { missionFlag = 1 });
        while (end.nextStageInfo != null);
        Assert.Equal((null, 1), (end.finishReward, end.newGiftDecoTicket));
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
