using Zuno.Puzzle;
using Zuno.Server;

namespace Zuno.Game.Tests;

/// <summary>What belongs to one play or one run of stages is gone when the next begins.</summary>
public class PlayStateTests
{
    [Fact]
    public void ARunKeepsItsTotalsAndNothingOfItReachesTheNextPlay()
    {
        using var play = new ServedStage(ServedStage.Easy, PlayMode.Wave2, "BS_ADDTURN", "BS_SWAP");
        Assert.Contains(ITEMCODE.BS_ADDTURN, play.Stage.start.Boosters);
        play.BeginsRun();
        var first = play.Stage;
        first.shapeManager.ModifyCnstWindow(1, EN_CNST.O4, subTurn: true);
        first.shapeManager.ApplyCnstWindows();
        first.swaps.Swap();
        first.swaps.Swap();
        play.Draw();
        play.Host.Until(() => GameManager.instance?.stage is { gameState: GameState.GS_PLAY } next && next != first, seconds: 60);
        Assert.Equal((1, first.waveFinish.TurnsLeft, (int)first.statistics.GainCoin),
            (RunState.Now.waveStage!.index, play.Stage.statistics.RemainTurnCount, RunState.Now.waveAllCoin));
        // A booster that isn't used up goes along.
        Assert.Equal([ITEMCODE.BS_SWAP], play.Stage.start.Boosters);
        Assert.Equal(2, play.Stage.swaps.swap_Count);

        play.Press("BTN_Pause");
        play.Press("BTN_Main");
        if (play.Host.Shows("BTN_OK"))
            play.Press("BTN_OK");
        play.ArrivesIn("Wave2");
        SceneManager.instance.ChangeScene("Episode");
        play.Host.Step(2);
        play.Host.Until(() => PopupManager.instance.loading == null && UIManager.instance.isEndLoungePacket);
        PopupGameStart.sendStagePopup(0);
        play.Host.Until(() => play.Host.Shows("PopupGameStart") && !PopupManager.instance.FrontGuard.Up);
        play.Press("BTN_Start");
        play.Host.Until(() => GameManager.instance?.stage is { gameState: GameState.GS_PLAY });
        Assert.Equal(("Episode1", 1, null, 0), (GlobalDataManager.episodeFilename, GlobalDataManager.mapIndex, RunState.Now.waveStage, RunState.Now.waveAllCoin));
    }

    /// <summary>A player who ended the game in a round of the cheer-up, and then plays with another account, hears everything from the start.</summary>
    [Fact]
    public void AContestEndsInTheLobbyAndATourWithItsPlayer()
    {
        using var game = new PlayedGame();
        game.Server.OpenEvent("EV_CHEERUP_01");
        CheerUpPlay.Begin();
        CheerUpState.Now.m_cheerUpTutoGroup = "CU_FEVER";
        GlobalDataManager.QuestEventData.ComputeValueCreateBombCount(2);
        game.GoTo("Episode");
        Assert.Equal((STAGETYPE.NORMAL, 0), (PlayState.Now.stageType, GlobalDataManager.QuestEventData.CreateCubeBombCount));
        Assert.Equal("CU_FEVER", CheerUpState.Now.m_cheerUpTutoGroup);
        TeamBattleEvent.Record.Now = new() { type = "reward" };
        AfterPlay.Now.Friend = new();
        GlobalDataManager.QuestEventData.ecDataGacha.curValue = 1;
        game.LogIn("");
        Assert.Equal(("", null), (CheerUpState.Now.m_cheerUpTutoGroup, TeamBattleEvent.Record.Now));
        Assert.Equal((null, 0), (AfterPlay.Now.Friend, GlobalDataManager.QuestEventData.ecDataGacha.curValue));
    }

    /// <summary>Only stages of the map tell how long it lasts.</summary>
    [Fact]
    public void TheGiftForAComebackEndsWhileTheGameStaysOpen()
    {
        using var game = PlayedGame.InLobby();
        new StartedStage(0, 0, 0) { cbuTurnBuffTime = 3600, cbuContinueBuffTime = 3600 }.Enter("");
        foreach (var isLeft in (ReadOnlySpan<bool>)[true, false])
        {
            game.Host.Pause(TimeSpan.FromMinutes(40));
            new StartedStage(0, 0, 0).Enter("");
            Assert.Equal((isLeft, isLeft), (GlobalDataManager.cbuTurnBuffTime > 0, GlobalDataManager.cbuContinueBuffTime > 0));
        }
    }
}
