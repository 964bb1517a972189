using Zuno.Engine;
using Zuno.Protocol;
using Zuno.Puzzle;
using Zuno.Server;

namespace Zuno.Game.Tests;

/// <summary>The displays around the board are used during a play.</summary>
public class StageHudTests
{
    [Fact]
    public void APausedStageStandsStillUntilThePlayerGoesOn()
    {
        using var play = new ServedStage(ServedStage.Easy.Replace("blocks 6", "time 60"), PlayMode.TeamBattle);
        play.Press("BTN_Pause");
        var left = play.Host.Text("TXT_Time");
        play.Host.Advance(5);
        Assert.Equal(left, play.Host.Text("TXT_Time"));
        play.Press("BTN_Continue");
        play.Host.Advance(5);
        Assert.NotEqual(left, play.Host.Text("TXT_Time"));
        play.Host.PressKey(Key.Escape);
        Assert.True(play.Host.Shows("PauseUI"));
    }

    /// <summary>Nobody loses time who looks elsewhere, also while rows burst, an item waits for its cell, or the stage still loads or begins.</summary>
    [Theory]
    [InlineData(PlayMode.TeamBattle, "time 60", GameState.GS_BURST)]
    [InlineData(PlayMode.TeamBattle, "time 60", GameState.GS_BEGIN)]
    [InlineData(PlayMode.TeamBattle, "time 60", null)]
    [InlineData(PlayMode.ZnChallenge, "score 60000", GameState.GS_PLAY)]
    [InlineData(PlayMode.ZnChallenge, "score 60000", GameState.GS_PLAY, "IT_MINIHAM")]
    public void TheClockWaitsForThePlayer(PlayMode mode, string goal, GameState? moment, params string[] items)
    {
        using var play = new ServedStage(ServedStage.Easy.Replace("blocks 6", goal), mode, items);
        if (items.Length > 0)
            play.Press("Item0Btn");
        if (moment == GameState.GS_BURST)
            play.Draw();
        else if (moment != GameState.GS_PLAY)
            SceneManager.instance.ChangeScene(moment == null ? "TeamBattle" : "Ingame");
        play.Host.Until(() => GameManager.instance?.stage?.gameState == moment && !SceneManager.instance.b_SceneLoading);
        play.World.Input.SetWindowFocus(false);
        play.Host.Step();
        if (moment == null)
            SceneManager.instance.ChangeScene("Ingame");
        play.Host.Until(() => play.Host.Shows("PauseUI"));
        var left = play.Stage.statistics.RemainTimeTB;
        play.Host.Advance(5);
        Assert.Equal(left, play.Stage.statistics.RemainTimeTB);
        Assert.True(left > 0);
    }

    /// <summary>A cascade that wins behind the pause screen waits with the bonus.</summary>
    [Fact]
    public void AWinBehindThePauseScreenIsSeen()
    {
        using var play = new ServedStage(ServedStage.Easy);
        play.Draw();
        GameManager.instance!.setPause(true);
        play.Host.Advance(20);
        Assert.Equal((true, false), (play.Stage.finish.IsWon, play.Stage.finish.IsPaid));
        play.Press("BTN_Continue");
        play.Host.Until(() => play.Stage.finish.IsPaid);
    }

    /// <summary>The goal is met, and more rows follow.</summary>
    [Fact]
    public void WhoLeavesWhileTheWinningRowsBurstHasWon()
    {
        using var play = new ServedStage(ServedStage.Easy + "\n\nrows top\n........\nWKWKWKWK\nWKWKWKWK");
        play.Draw();
        play.Host.Until(() => play.Stage.ends.IsWinSure);
        play.Press("BTN_Pause");
        play.Press("BTN_Main");
        play.Host.Until(() => play.Stage.finish.IsPaid);
    }

    [Fact]
    public void TheGoalCountsWhatLandsThereAndNoFurther()
    {
        using var play = new ServedStage(ServedStage.Easy);
        play.Draw();
        play.Host.Until(() => play.Stage.statistics.MissionCurCount > 6);
        Assert.NotEqual("6", play.Host.Text("TXT_Current"));
        play.Host.Until(() => play.Host.Find<MissionUI>().obj_Done.Active);
        play.Host.Advance(1);
        Assert.Equal("6", play.Host.Text("TXT_Current"));
    }

    [Fact]
    public void WhoGivesUpReportsItOnceAlsoAfterAFailure()
    {
        using var play = new ServedStage(ServedStage.Easy, PlayMode.Season);
        play.Faults.Set(Fault.Refused, 1);
        play.Press("BTN_Pause");
        play.Press("BTN_Main");
        play.Press("BTN_OK");
        play.Press("BTN_OK");
        Assert.True(play.Host.Shows("PauseUI"));
        play.Faults.Reset();
        play.Press("BTN_Main");
        play.Press("BTN_OK");
        play.ArrivesIn("Season");
        Assert.Equal(1, Assert.Single(play.Replies.OfType<ToC_seend>()).stopFlag);
    }

    /// <summary>The server didn't hear that the player wanted to leave, and play goes on.</summary>
    [Fact]
    public void WhatARunBringsAfterAFailedLeavingCounts()
    {
        using var play = new ServedStage(ServedStage.Easy, PlayMode.Wave);
        play.Stage.statistics.addGainCoin(100);
        play.Faults.Set(Fault.Refused, 1);
        foreach (var button in (ReadOnlySpan<string>)["BTN_Pause", "BTN_Main", "BTN_OK", "BTN_OK"])
            play.Press(button);
        play.Faults.Reset();
        play.Press("BTN_Continue");
        play.Stage.statistics.addGainCoin(100);
        play.Draw();
        play.Host.Until(() => play.Replies.OfType<ToC_waveend>().Any());
        Assert.Equal((int)play.Stage.statistics.GainCoin, RunState.Now.waveAllCoin);
    }

    [Fact]
    public void AnItemIsCancelledThenUsedAndTheServerHearsOfIt()
    {
        using var play = new ServedStage(ServedStage.Easy, PlayMode.Normal, "IT_MINIHAM");
        var board = play.Stage.board;
        play.Press("Item0Btn");
        play.Press("BTN_Close");
        Assert.Equal((EN_OPT.NA, "3"), (play.Stage.shapeManager.optCnst, play.Host.Text("Item0Btn")));
        play.Press("Item0Btn");
        play.Host.PressKey(Key.Escape);
        Assert.Equal((EN_OPT.NA, false), (play.Stage.shapeManager.optCnst, play.Stage.pausing.IsPaused));

        play.Press("Item0Btn");
        play.Host.Press(board.idxToPosition(0, board.validBtm));
        play.Host.Until(() => board.getBlock(0, board.validBtm) == null);
        play.Host.Until(() => play.Replies.OfType<ToC_stageproc>().Any());
        Assert.Equal("2", play.Host.Text("Item0Btn"));
        Assert.False(play.Host.Shows("TXT_Desc"));
        play.Draw();
        Assert.Equal(4, play.Stage.statistics.RemainTurnCount);
    }

    [Fact]
    public void AnItemThatRanOutIsBoughtAndUsedAtOnce()
    {
        using var play = new ServedStage(ServedStage.Easy, PlayMode.Normal, "IT_SGLBLOCK");
        ItemStock.Tell(new ItemInfo { itemCode = "IT_SGLBLOCK" });
        play.World.FindActive<BottomUI>()!.refreshItemBtn();
        play.Press("Item0Btn");
        Assert.Equal(IN_STAT.BLOCK, play.Stage.drawing.inputStatus);
        Assert.Equal(("x3", "1,400"), (play.Host.Find<PopupBuyItem>().buyItems[1].txt_Amount.Printed, play.Host.Find<PopupBuyItem>().buyItems[1].txt_Price.Printed));
        play.Press("Item2");
        play.Press("BTN_Buy");
        play.Press("BTN_OK");
        Assert.Equal((1_600, IN_STAT.READY), (GlobalDataManager.UserData.userCoin, play.Stage.drawing.inputStatus));
        Assert.Equal(EN_OPT.SINGLE, play.Stage.shapeManager.optCnst);

        // The result tells what was won, whatever was bought.
        play.Press("BTN_Close");
        play.Draw();
        play.Press("Btn_Next");
        play.Host.Until(() => play.Host.Shows("TXT_Reward"));
        Assert.Equal($"x{GlobalDataManager.UserData.userCoin - 1_600}", play.Host.Text("TXT_Reward"));
    }

    [Fact]
    public void TheSkillOfTheFriendIsAnnouncedEachTime()
    {
        using var play = new ServedStage(ServedStage.Easy);
        var skill = play.World.FindActive<SkillEffects>()!;
        for (var i = 0; i < 2; i++)
        {
            skill.SkillFired();
            Assert.True(play.Host.Shows("Skill_item_Label"));
            play.Host.Advance(2);
            Assert.False(play.Host.Shows("Skill_item_Label"));
        }
    }

    [Fact]
    public void WhatIsWonFliesToItsDisplayAboveTheBoard()
    {
        using var play = new ServedStage(ServedStage.Easy.Replace("blocks 6", "time 60"), PlayMode.CheerUp);
        Assert.All([StagePlaces.Time, StagePlaces.Masks, StagePlaces.Score, StagePlaces.Piece], place => Assert.InRange(place.Y, 400, 568));
    }

    [Fact]
    public void TheLastTurnsAreRedAndNoLimitShowsNoTurns()
    {
        using var play = new ServedStage(ServedStage.Easy);
        GlobalDataManager.mapIndex = 5;
        var display = play.World.FindActive<BlockUI>()!;
        display.SetUp(play.Stage);
        display.setTurnCount(4);
        Assert.False(display.obj_TurnRed.Active);
        display.setTurnCount(3);
        Assert.True(display.obj_TurnRed.Active);
        display.setTurnCount(1002);
        Assert.False(display.obj_Turn.Active);
    }

    [Theory]
    [InlineData(5, true)]
    [InlineData(0, false)]
    public void BurstRowsTellOfTurnsWhereTurnsCount(int turns, bool tells)
    {
        using var play = new ServedStage(ServedStage.Easy.Replace("turns 5", $"turns {turns}"));
        play.Draw();
        play.Host.Until(() => play.Host.Shows("LineClear"));
        Assert.Equal(tells, play.Host.Shows("Bonusturn"));
    }

    /// <summary>Whoever tapped stars has had no time to look for a place.</summary>
    [Fact]
    public void AHintWaitsAfterFeverTime()
    {
        using var play = new ServedStage(ServedStage.Easy.Replace("blocks 6", "time 60"), PlayMode.TeamBattle);
        var heads = EffectHelper.getEffectPreset("Character_head")!.Children;
        play.Stage.fever.b_FeverTime = true;
        play.Host.Advance(10);
        play.Stage.fever.b_FeverTime = false;
        play.Host.Advance(3);
        Assert.DoesNotContain(heads, static head => head.Active);
        play.Host.Until(() => heads.Any(static head => head.Active));
    }

    /// <summary>Whoever gave up the first cheer-up and plays for a team hears nothing about its masks.</summary>
    [Fact]
    public void OnlyACheerUpExplainsItsFeverTime()
    {
        using var play = new ServedStage(ServedStage.Easy.Replace("blocks 6", "time 60"), PlayMode.TeamBattle);
        CheerUpState.Now.m_cheerUpTutoGroup = "CU_INGAME";
        play.Stage.fever.AddValue(play.Stage.statistics.MaxFeverValue);
        play.Host.Until(() => play.Stage.fever.feverState == FeverState.FeverGaugeFalling);
        Assert.Equal("CU_INGAME", CheerUpState.Now.m_cheerUpTutoGroup);
    }
}
