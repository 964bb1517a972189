using Zuno.Protocol;

namespace Zuno.Server.Tests;

public sealed class EventPlayTests : IDisposable
{
    readonly GameServer game = new();

    public void Dispose() => game.Dispose();

    /// <summary>Every mode: a play is opened, an item used, a continue bought, the end booked once.</summary>
    [Theory]
    [InlineData(PlayMode.Normal, 9, 140)]
    [InlineData(PlayMode.Season, 9, 440)]
    [InlineData(PlayMode.Azit, 9, 140)]
    [InlineData(PlayMode.FizzoGun, 9, 140)]
    [InlineData(PlayMode.Wave, 9, 40)]
    [InlineData(PlayMode.Wave2, 9, 40)]
    [InlineData(PlayMode.ZnChallenge, 9, 40)]
    [InlineData(PlayMode.WaveDeco, 9, 40)]
    [InlineData(PlayMode.CheerUp, 9, 40)]
    [InlineData(PlayMode.TeamBattle, 9, 340)]
    public async Task EveryModePlaysOnAndEndsOnce(PlayMode mode, int rubies, int coins)
    {
        var client = await game.LogIn();
        await client.Ask<ToC_purchasegoods>(new ToS_purchasegoods { productCode = "IT_SGLBLOCK_01" });
        game.Server.OpenPlay(client.UserId, mode, "Episode1", 1);
        var (proc, goOn, end) = Requests(mode);

        var item = new ItemInfo { itemCode = "IT_SGLBLOCK", itemAmount = 1 };
        if (proc != null)
        {
            proc.GetType().GetField("item")!.SetValue(proc, item);
            await client.Ask<ToC_UBase>(proc);
        }
        var continued = await client.Ask<ToC_UBase>(goOn);
        Assert.Equal(50 - rubies, continued.freeRuby);

        var reply = await client.Ask<ToC_UBase>(end);
        Assert.Equal(2500 + coins, reply.freeCoin);
        if (mode is not (PlayMode.Wave or PlayMode.Wave2 or PlayMode.WaveDeco))
            Assert.Equal(30000, await client.Refusal(end));
    }

    [Fact]
    public async Task AWaveGoesOnByItselfAndWinsItsCharacterAtTheEnd()
    {
        var client = await game.LogIn();
        await Reach(client, 9);
        game.Now = game.Server.TimeOf("EV_WAVE");
        var start = await client.Ask<ToC_wavestart>(new ToS_wavestart { charCode = "C_QY01_001" });

        int coins = start.freeCoin, total = 0;
        ToC_waveend end;
        do
        {
            total += 30;
            end = await client.Ask<ToC_waveend>(new ToS_waveend { missionFlag = 1, acqCoin = total });
            Assert.Equal(coins + total, end.freeCoin);
        }
        while (end.nextStage != null);
        Assert.Equal(60, total);
        Assert.NotNull(end.finishReward);
    }

    /// <summary>A developer's event is open to a beginner, and ends like any other.</summary>
    [Fact]
    public async Task AnyEventCanBeOpenedForEverybody()
    {
        var client = await game.LogIn();
        var team = new ToS_teambattleselectteam { teamCharCode = "C_QZ01_001" };
        Assert.Equal(26004, await client.Refusal(team));
        game.Server.OpenEvent("EV_TEAMBATTLE_01");
        await client.Ask<ToC_teambattleselectteam>(team);
        var battle = new ToS_teambattlestart { charCode = "C_QY01_001" };
        for (var left = 2; left >= 0; left--)
            Assert.Equal(left, (await client.Ask<ToC_teambattlestart>(battle)).left);
        Assert.Equal(2500, (await client.Ask<ToC_teambattlestart>(battle)).freeCoin);
        game.Now += 86_400;
        Assert.Equal(2, (await client.Ask<ToC_teambattlestart>(battle)).left);

        game.Now += 7 * 86_400;
        Assert.Equal(26004, await client.Refusal(battle));
    }

    /// <summary>An update may move the events of a player who is in the middle of one.</summary>
    [Fact]
    public async Task AnEventGoesOnToItsEndForWhoTakesPart()
    {
        var client = await game.LogIn();
        game.Server.OpenEvent("EV_WAVE");
        await client.Ask<ToC_wavescene>(new ToS_wavescene());
        // The next start of the server knows nothing of an event that was opened by hand.
        game.Restart();
        Assert.NotNull((await Again()).waveEvent);
        game.Now += 7 * 86_400;
        Assert.Null((await Again()).waveEvent);

        async Task<ToC_lounge> Again()
        {
            client = await game.LogIn(client.Mid);
            return await client.Ask<ToC_lounge>(new ToS_lounge());
        }
    }

    static (ToS_UBase? Item, ToS_UBase Continue, ToS_UBase End) Requests(PlayMode mode) => mode switch
    {
        PlayMode.Normal => (new ToS_stageproc(), new ToS_stagecontinue(), Cleared<ToS_stageresult>()),
        PlayMode.Season => (new ToS_seproc(), new ToS_secontinue(), Cleared<ToS_seend>()),
        PlayMode.Azit => (new ToS_azitproc(), new ToS_azitcontinue(), Cleared<ToS_azitend>()),
        PlayMode.FizzoGun => (new ToS_qygunproc(), new ToS_qyguncontinue(), Cleared<ToS_qygunend>()),
        PlayMode.Wave => (new ToS_waveproc(), new ToS_wavecontinue(), Cleared<ToS_waveend>()),
        PlayMode.Wave2 => (new ToS_wave2proc(), new ToS_wave2continue(), Cleared<ToS_wave2end>()),
        PlayMode.ZnChallenge => (new ToS_zncstageproc(), new ToS_zncstagecontinue(), Cleared<ToS_zncstageend>()),
        PlayMode.WaveDeco => (null, new ToS_wedstagecontinue(), Cleared<ToS_wedstageend>()),
        PlayMode.CheerUp => (new ToS_cheerupproc(), new ToS_cheerupcontinue(), Cleared<ToS_cheerupend>()),
        _ => (new ToS_challengeproc(), new ToS_teambattlecontinue(), new ToS_teambattleend { score = 900, acqCoin = 40 }),
    };

    static T Cleared<T>() where T : ToS_stageresult, new() => new() { missionFlag = 1, score = 900, acqCoin = 40 };

    async Task Reach(TestClient client, int stage)
    {
        for (var cleared = 1; cleared < stage; cleared++)
        {
            await client.Ask<ToC_stagestart>(new ToS_stagestart { stage = cleared, charCode = "C_QY01_001" });
            await client.Ask<ToC_stageresult>(Cleared<ToS_stageresult>());
        }
    }
}
