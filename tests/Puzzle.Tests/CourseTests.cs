namespace Zuno.Puzzle;

public class CourseTests
{
    [Fact]
    public void AStageIsPlayableWhenItsStartIsThrough()
    {
        var stage = Drawn.Stage("....");
        Assert.Equal(GameState.GS_BEGIN, stage.gameState);
        Drawn.Trace(stage, (0, 0), (1, 0));
        Assert.Equal("....", Drawn.Blocks(stage));
        stage.opening.Start();
        Assert.Equal(GameState.GS_PLAY, stage.gameState);
        Assert.True(stage.drawing.isValidTouchDown);
    }

    /// <summary>Rows that are complete in fever time wait for its end, and nothing is left hanging meanwhile.</summary>
    [Fact]
    public void ACascadeThatFeverStopsGivesThePlayBack()
    {
        var stage = Drawn.Played("first I2\nmap\n....\nWW..");
        stage.fever.b_FeverTime = true;
        Drawn.Trace(stage, (2, 1), (3, 1));
        Assert.Equal((GameState.GS_PLAY, false), (stage.gameState, stage.cascade.b_WaitBurstLoopRoutine));
        stage.Clock.Pass(3);
        Assert.Equal("....\nWWQQ", Drawn.Blocks(stage));
        stage.fever.b_FeverTime = false;
        stage.Clock.Pass(3);
        Assert.Equal("....\n....", Drawn.Blocks(stage));
    }

    /// <summary>An item or a menu that opens during a cascade keeps its state; without one, play goes on.</summary>
    [Theory]
    [InlineData(GameState.GS_BURST, GameState.GS_PLAY)]
    [InlineData(GameState.GS_MENU, GameState.GS_MENU)]
    public void TheEndOfACascadeOnlyEndsItsOwnState(GameState during, GameState after)
    {
        var stage = Drawn.Played("first I2\nmap\n....\nWW..");
        Drawn.Trace(stage, (2, 1), (3, 1));
        stage.Clock.Pass(0.3);
        stage.ChangeGameStatus(during);
        stage.Clock.Pass(3);
        Assert.Equal((after, false), (stage.gameState, stage.cascade.b_WaitBurstLoopRoutine));
    }

    [Fact]
    public void APauseStopsTheBoardButNotACascade()
    {
        var stage = Drawn.Played("first I2 I2\nmap\n....\n....\n....\nWW..");
        Drawn.Trace(stage, (2, 3), (3, 3));
        stage.touch.onTouchEnd();
        Assert.True(stage.pausing.setPause(true));
        Assert.False(stage.pausing.setPause(true));
        stage.Clock.Pass(5);
        Assert.Equal((1, GameState.GS_PLAY), (stage.statistics.BurstCount, stage.gameState));
        Assert.InRange(stage.statistics.IngamePlayTime, 0, 0.1f);

        stage.pausing.setPause(false);
        Drawn.Trace(stage, (0, 0), (1, 0));
        stage.pausing.setPause(true);
        stage.Clock.Pass(5);
        Assert.Equal("QQ..\n....\n....\n....", Drawn.Blocks(stage));
        stage.pausing.setPause(false);
        stage.Clock.Pass(5);
        Assert.Equal("....\n....\n....\nQQ..", Drawn.Blocks(stage));
    }

    /// <summary>Timed stages run faster than real time, but their clock counts real seconds; rows come in game time.</summary>
    [Fact]
    public void ATimedStageEndsWithItsTime()
    {
        var start = new StageStart
        {
            Level = Drawn.Level("goal time 10\nmap\n....\n....\n....\n....\n....\n\nrows top clock\nm..."),
            StageType = STAGETYPE.TEAMBATTLE,
            TeamBattle = new Dictionary<string, int> { ["TB_PLAYTIME_SEC"] = 10, ["TB_SUPPLY_SPD_01"] = 3000 },
        };
        var stage = Drawn.Played("", start);
        stage.Clock.Pass(10 * 1.3 - 0.1);
        Assert.Equal((1, GameState.GS_PLAY), (stage.statistics.RemainTimeTB, stage.gameState));
        stage.Clock.Pass(0.2);
        Assert.Equal((GameState.GS_END, EndReason.NoTime), (stage.gameState, stage.ends.endReason));
        Assert.Equal("m", Drawn.Blocks(stage).Replace(".", "").Replace("\n", ""));
    }
}
