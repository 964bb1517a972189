namespace Zuno.Puzzle;

public class BoosterTests
{
    const string Map = "first O4 I2\nmap\n....\n....\n....\nQQ.W";

    [Fact]
    public void BoostersActOneAfterTheOtherBeforePlayBegins()
    {
        var stage = With(Map, ITEMCODE.BS_ADDTURN, ITEMCODE.BS_DBLBLOCK, ITEMCODE.BS_COMBO, ITEMCODE.BS_SWAP);
        Assert.Equal((GameState.GS_BEGIN, false), (stage.gameState, stage.drawing.isValidTouchDown));
        Begin(stage);
        Assert.Equal((33, EN_CNST.DB, EN_CNST.O4, 3), (stage.statistics.RemainTurnCount, stage.shapeManager.cnst0,
            stage.shapeManager.cnst1, stage.swaps.swap_Count));
        stage.combo.processCombo(1);
        stage.combo.resetCombo();
        Assert.Equal(1, stage.combo.comboCount);
    }

    /// <summary>The bomb lands where the current piece still fits, goes off at once, and is lost where no such cell is.</summary>
    [Theory]
    [InlineData("first O4\nmap\n....\n....\n....\n....\n....\nQQ.W", true)]
    [InlineData("first O4\nmap\nmmmm\nm..m\nm..m", false)]
    public void TheSuperBombLeavesRoomForThePiece(string map, bool lands)
    {
        var shown = new Shown();
        var stage = With(map, shown, ITEMCODE.BS_CTBOMB);
        stage.Clock.JumpUntil(() => stage.gameState >= GameState.GS_READY, 10);
        Assert.Equal(!lands, stage.items.MayChoose);
        Begin(stage);
        Assert.Equal(lands, shown.Bomb != CellPos.None);
        Assert.DoesNotContain("?", Drawn.Blocks(stage));
        Assert.True(stage.fit.isExistSpace(EN_CNST.O4));
    }

    /// <summary>However often the pieces change places in a turn, the drawing uses one swap.</summary>
    [Fact]
    public void ADrawingUsesOneSwap()
    {
        var stage = With(Map, ITEMCODE.BS_SWAP);
        Begin(stage);
        for (var i = 0; i < 3; i++)
            stage.swaps.Swap();
        Assert.Equal((EN_CNST.I2, EN_CNST.O4, 3), (stage.shapeManager.cnst0, stage.shapeManager.cnst1, stage.swaps.swap_Count));
        Drawn.Trace(stage, (0, 2), (1, 2));
        Assert.Equal(2, stage.swaps.swap_Count);
    }

    /// <summary>Turns bought after the end bring the play back, with a single block when the piece has no room.</summary>
    [Fact]
    public void MoreTurnsBringALostPlayBack()
    {
        var stage = Drawn.Played("turns 1\nfirst I2 O4\nmap\nmmmm\nm..m");
        Drawn.Trace(stage, (1, 1), (2, 1));
        stage.touch.onTouchEnd();
        stage.Clock.JumpUntil(() => stage.gameState == GameState.GS_END, 10);
        stage.continues.AddTurns(5);
        stage.Clock.Pass(5);
        Assert.Equal((GameState.GS_PLAY, EndReason.NA), (stage.gameState, stage.ends.endReason));
        Assert.True(stage.drawing.isValidTouchDown);
    }

    /// <summary>The king hammer takes three rows with their caps; a bomb among them goes off.</summary>
    [Fact]
    public void TheKingHammerClearsThreeRows()
    {
        var stage = Drawn.Played("C = bomb chain-3\nmap\nWWWW\nWWWW\nWWWm\nmCxm\nim.c\nmm.m");
        stage.Clock.JumpUntil(() => stage.gameState == GameState.GS_PLAY);
        stage.continues.UseKingHammer();
        stage.touch.onTouchDown(stage.board.idxToPosition(Drawn.At(stage, 1, 5)));
        stage.kingHammer.Strike();
        stage.kingHammer.Strike();
        Assert.True(stage.Clock.JumpUntil(() => stage.gameState == GameState.GS_PLAY, 20));
        stage.Clock.Pass(0.5);
        // The three lowest rows are gone, and the bomb took three blocks above them.
        Assert.DoesNotContain('m', Drawn.Blocks(stage)[15..]);
    }

    static Stage With(string map, params ITEMCODE[] boosters) => With(map, null, boosters);

    static Stage With(string map, IStageView? view, params ITEMCODE[] boosters) =>
        Drawn.Played("", new StageStart { Level = Drawn.Level(map), Seed = 1, Boosters = boosters.ToHashSet() }, view);

    static void Begin(Stage stage) => Assert.True(stage.Clock.JumpUntil(() => stage.gameState == GameState.GS_PLAY, 30));

    sealed class Shown : IStageView
    {
        public CellPos Bomb { get; private set; } = CellPos.None;

        void IBonusView.SuperBombFlies(CellPos to, float seconds) => Bomb = to;
    }
}
