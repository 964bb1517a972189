namespace Zuno.Puzzle;

public class TurnTests
{
    static readonly Dictionary<string, int> values = new() { ["noroom_givesgblock"] = 1, ["combo_point_max"] = 500 };

    [Fact]
    public void APieceLiesAsSoonAsItsRouteIsComplete()
    {
        var stage = Drawn.Played("first I2 V3\nmap\n....\n....");
        Drawn.Trace(stage, (0, 1));
        Assert.Equal("....\n....", Drawn.Blocks(stage));
        Drawn.Trace(stage, (0, 1), (1, 1));
        Assert.Equal("....\nQQ..", Drawn.Blocks(stage));
        Assert.Equal((29, 1, EN_CNST.V3), (stage.statistics.RemainTurnCount, stage.statistics.UsedTurnCount, stage.shapeManager.cnst0));
        // The finger is still down: nothing else is drawn before it lifts.
        Drawn.Trace(stage, (0, 0), (1, 0));
        Assert.Equal("....\nQQ..", Drawn.Blocks(stage));
    }

    [Fact]
    public void LiftingTheFingerDropsAnUnfinishedRoute()
    {
        var stage = Drawn.Played("first O4\nmap\n...\n...");
        Drawn.Trace(stage, (0, 0), (1, 0), (1, 1));
        stage.touch.onTouchEnd();
        Assert.Equal(("...\n...", 30), (Drawn.Blocks(stage), stage.statistics.RemainTurnCount));
        Assert.True(stage.drawing.isValidTouchDown);
    }

    /// <summary>A piece in the air falls one cell with each pulse of the board, as a whole; what it completes bursts then.</summary>
    [Fact]
    public void APieceInTheAirFallsAndBurstsWhereItLands()
    {
        var stage = Drawn.Played("first I2\nmap\n....\n....\n....\nWW..");
        Drawn.Trace(stage, (2, 0), (3, 0));
        stage.Clock.Pass(0.9);
        Assert.Equal("....\n....\n..QQ\nWW..", Drawn.Blocks(stage));
        Drawn.Rest(stage);
        stage.Clock.JumpUntil(() => stage.statistics.BurstCount == 1 && stage.gameState == GameState.GS_PLAY, 10);
        Assert.Equal("....\n....\n....\n....", Drawn.Blocks(stage));
        // The turn that was used comes back with the row.
        Assert.Equal(30, stage.statistics.RemainTurnCount);
    }

    /// <summary>Rows score more together, and each gives a turn.</summary>
    [Theory]
    [InlineData(1, 20)]
    [InlineData(2, 100)]
    [InlineData(3, 250)]
    public void RowsScoreTogether(int rows, int points)
    {
        var piece = rows switch { 1 => "D1", 2 => "I2", _ => "I3" };
        var stage = Drawn.Played($"first {piece}\nnobombs\nmap\n" + string.Join('\n', Enumerable.Repeat("WWW.", rows)));
        Drawn.Trace(stage, Enumerable.Range(0, rows).Select(row => (3, row)).ToArray());
        Drawn.Rest(stage);
        Assert.Equal(points + 10 * 4 * rows, stage.statistics.lastScore);
        Assert.Equal(29 + rows, stage.statistics.RemainTurnCount);
        Assert.Equal(4 * rows, stage.statistics.MissionCurCount);
    }

    /// <summary>The combo grows with every cycle and is capped; a drawing that comes to rest without a burst ends it.</summary>
    [Fact]
    public void CombosScoreUntilADrawingBurstsNothing()
    {
        var stage = Drawn.Played("map\n....", new StageStart { Level = Drawn.Level("map\n...."), StartTable = values });
        var scores = new List<int>();
        for (var i = 0; i < 12; i++)
        {
            var before = stage.statistics.lastScore;
            stage.combo.processCombo(1);
            scores.Add((int)(stage.statistics.lastScore - before));
        }
        Assert.Equal([0, 50, 100, 150, 200, 250, 300, 350, 400, 500, 500, 500], scores);
        stage.combo.resetCombo();
        Assert.Equal((0, 0, 11), (stage.combo.comboCount, stage.statistics.CurrentComboCount, stage.statistics.TopComboCount));
    }

    [Theory]
    [InlineData("turns 5", 4)]
    [InlineData("turns 1", 1)]
    [InlineData("turns 0", IngameDefines.INFINITE_TURN)]
    public void APieceWithoutRoomGivesWayToASingleBlock(string turns, int left)
    {
        var level = Drawn.Level($"{turns}\nfirst O4\nmap\nmmmm\nmm.m");
        var stage = Drawn.Played("", new StageStart { Level = level, StartTable = values });
        Assert.True(stage.Clock.JumpUntil(() => stage.noRoom.b_ProcessNoRoomGiveSGBlock, 5));
        Assert.False(stage.drawing.isValidTouchDown);
        Assert.True(stage.Clock.JumpUntil(() => stage.drawing.isValidTouchDown, 5));
        Assert.Equal((EN_CNST.SG, left, 1), (stage.shapeManager.cnst0, stage.statistics.RemainTurnCount, stage.noRoom.spaceFailCount));
    }

    /// <summary>Rows, generators and bombs take the last room long after the piece came. No item gets in the way of the help.</summary>
    [Fact]
    public void HelpComesWheneverTheRoomIsTaken()
    {
        var stage = Drawn.Played("", new StageStart { Level = Drawn.Level("first O4\nmap\nmm..\nmm.."), StartTable = values });
        stage.Clock.Pass(3);
        Assert.True(stage.items.MayChoose);
        var (x, y) = Drawn.At(stage, 2, 1);
        stage.supply.MustGenDolAnywhere(x, y, EN_CNST.COIN_BOX, entry: null);
        Assert.True(stage.Clock.JumpUntil(() => stage.noRoom.b_ProcessNoRoomGiveSGBlock, 2));
        Assert.False(stage.items.MayChoose);
    }

    [Theory]
    [InlineData("mmmm\nmmmm", 1, EndReason.NoRoom)]
    [InlineData("mmmm\nmm.m", 0, EndReason.NoRoom)]
    [InlineData("....\n....", 0, EndReason.TurnEnd)]
    public void AStageIsLost(string map, int help, EndReason reason)
    {
        var level = Drawn.Level($"turns 1\nfirst O4\nmap\n{map}");
        var start = new StageStart { Level = level, StartTable = new Dictionary<string, int> { ["noroom_givesgblock"] = help } };
        var stage = Drawn.Played("", start);
        if (reason == EndReason.TurnEnd)
            Drawn.Trace(stage, (0, 0), (1, 0), (1, 1), (0, 1));
        Assert.True(stage.Clock.JumpUntil(() => stage.gameState == GameState.GS_END, 10));
        Assert.Equal(reason, stage.ends.endReason);
    }

    [Fact]
    public void AStageIsWonAfterTheCascadeThatMeetsItsGoal()
    {
        var stage = Drawn.Played("goal blocks 4\nfirst I2\nmap\n....\nWW..");
        Drawn.Trace(stage, (2, 1), (3, 1));
        Assert.True(stage.Clock.JumpUntil(() => stage.gameState == GameState.GS_LVLUP, 10));
        Assert.Equal(4, stage.statistics.MissionCurCount);
    }
}
