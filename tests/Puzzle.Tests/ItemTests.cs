namespace Zuno.Puzzle;

public class ItemTests
{
    /// <summary>An item, the touched cell of a map, and what is left when it is through. Row 3 is the floor.</summary>
    [Theory]
    [InlineData(ITEMCODE.IT_CLBOMB, 0, 3, "Q.mx\nD.i.", "..mx\n....")]
    [InlineData(ITEMCODE.IT_CLBOMB, 2, 2, "Q.mx\nD.i.", "Q.mx\nD.i.")]
    [InlineData(ITEMCODE.IT_MINIHAM, 2, 2, "Q.mx\nD.i.", "Q..x\nD.i.")]
    [InlineData(ITEMCODE.IT_MINIHAM, 0, 3, "Q.W.\nBo..", "..W.\n.o..")]
    [InlineData(ITEMCODE.IT_MINIHAM, 1, 3, "Q.W.\nBo..", "Q.W.\nBo..")]
    [InlineData(ITEMCODE.IT_HARDENBOMB, 1, 2, "Q.mW\nDDo.", "...W\n..o.")]
    [InlineData(ITEMCODE.IT_HARDENBOMB, 3, 0, "Q.mW\nDDo.", "Q.mW\nDDo.")]
    public void AnItemTakesWhatItReaches(ITEMCODE item, int column, int row, string map, string left)
    {
        var stage = Playing($"....\n....\n{map}");
        Assert.Null(stage.itemModes.Arm(item));
        Touch(stage, column, row);
        Touch(stage, column, row);
        stage.Clock.Pass(6);
        stage.itemModes.Cancel();
        stage.Clock.Pass(1);
        Assert.Equal($"....\n....\n{left}", Drawn.Blocks(stage));
        Assert.Equal((map == left ? 0 : 1, GameState.GS_PLAY, EN_OPT.NA), (
            stage.statistics.ItemUsed.GetValueOrDefault(item.ToString()), stage.gameState, stage.shapeManager.optCnst));
        Assert.True(stage.drawing.isValidTouchDown);
    }

    /// <summary>An impatient finger hears nothing of cells that the bomb has just cleared.</summary>
    [Fact]
    public void AHardenBombTakesASecondTapInSilence()
    {
        var view = new Refusals();
        var stage = Playing("....\n....\n....\nQ...", view);
        Assert.Null(stage.itemModes.Arm(ITEMCODE.IT_HARDENBOMB));
        Touch(stage, 0, 2);
        stage.Clock.Pass(0.3);
        Touch(stage, 0, 2);
        stage.Clock.Pass(3);
        Assert.Equal((0, 1), (view.Count, stage.statistics.ItemUsed["IT_HARDENBOMB"]));
    }

    [Fact]
    public void ThunderLetsEveryBlockFallByItself()
    {
        var stage = Playing("....\n.Q..\nQWD.\nD.m.");
        stage.itemModes.Arm(ITEMCODE.IT_CTPWR);
        Touch(stage, 0, 0);
        stage.Clock.Pass(4);
        Assert.Equal("....\n....\nQQD.\nDWm.", Drawn.Blocks(stage));
        Assert.Equal((GameState.GS_PLAY, 1), (stage.gameState, stage.statistics.ItemUsed["IT_CTPWR"]));
    }

    /// <summary>The chosen piece costs a turn and uses the item up; a cancelled choice gives the old piece back.</summary>
    [Fact]
    public void TheChangerOffersAnotherPiece()
    {
        var stage = Playing("first I2\nmap\n....\n....\n....");
        stage.itemModes.Arm(ITEMCODE.IT_CHANGER);
        Touch(stage, 0, 0);
        Assert.False(stage.drawing.isValidDragging);
        stage.itemModes.ChangeBlock(EN_CNST.V3);
        stage.itemModes.ChangeBlock(EN_CNST.O4);
        stage.itemModes.Cancel();
        Assert.Equal((EN_CNST.I2, 0), (stage.shapeManager.cnst0, stage.statistics.ItemUsed.Count));

        stage.itemModes.Arm(ITEMCODE.IT_CHANGER);
        stage.itemModes.ChangeBlock(EN_CNST.O4);
        Drawn.Trace(stage, (0, 1), (1, 1), (1, 2), (0, 2));
        Assert.Equal((1, 29, false), (stage.statistics.ItemUsed["IT_CHANGER"], stage.statistics.RemainTurnCount, stage.items.b_ItemUsing));
    }

    /// <summary>Nothing is lost while the last piece falls, whatever strikes meanwhile.</summary>
    [Fact]
    public void AHammerLeavesTheLastPieceItsTime()
    {
        var stage = Playing("goal blocks 5\nturns 1\nfirst I2\nmap\n....\n....\n....\n....\n..P.\nWW..");
        Drawn.Trace(stage, (2, 0), (3, 0));
        stage.touch.onTouchEnd();
        stage.itemModes.Arm(ITEMCODE.IT_MINIHAM);
        Touch(stage, 2, 4);
        stage.Clock.Pass(12);
        Assert.True(stage.finish.IsWon);
    }

    /// <summary>The last lollipop that the goal asks for falls into its pit while an item waits for its cell. A finger that comes before the win uses the item first, one that comes a moment later uses nothing.</summary>
    [Theory]
    [InlineData(ITEMCODE.IT_CLBOMB, 3, 1)]
    [InlineData(ITEMCODE.IT_HARDENBOMB, 2, 1)]
    [InlineData(ITEMCODE.IT_HARDENBOMB, 2, 0)]
    [InlineData(ITEMCODE.IT_CTPWR, 2, 0)]
    public void AnItemIsThroughBeforeTheWinOrIsKept(ITEMCODE item, int column, int used)
    {
        var stage = Playing("goal lollipops 1\nmap\no...\n....\nO..Q");
        stage.itemModes.Arm(ITEMCODE.IT_CTPWR);
        Touch(stage, 0, 0);
        stage.itemModes.Arm(item);
        Assert.True(stage.Clock.JumpUntil(() => used > 0 ? stage.settling.b_LollipopBurst : stage.finish.IsWon, 5));
        Touch(stage, column, 2);
        Assert.True(stage.Clock.JumpUntil(() => stage.finish.IsWon, 5));
        Assert.False(stage.items.MayChoose);
        var before = stage.statistics.ItemUsed.Values.Sum();
        stage.Clock.Pass(5);
        Assert.Equal((1 + used, 1 + used), (before, stage.statistics.ItemUsed.Values.Sum()));
    }

    [Fact]
    public void ThunderNeedsABlock()
    {
        var stage = Playing("....\n....");
        Assert.Equal("IT_CTPWR_UNABLE", stage.itemModes.Arm(ITEMCODE.IT_CTPWR));
        stage.itemModes.RefusalRead();
        Assert.Equal((GameState.GS_PLAY, false), (stage.gameState, stage.items.b_ItemUsing));
    }

    static void Touch(Stage stage, int column, int row)
    {
        stage.touch.onTouchDown(stage.board.idxToPosition(Drawn.At(stage, column, row)));
        stage.touch.onTouchEnd();
    }

    static Stage Playing(string map, IStageView? view = null)
    {
        var stage = Drawn.Played(map, view: view);
        Assert.True(stage.Clock.JumpUntil(() => stage.gameState == GameState.GS_PLAY));
        return stage;
    }

    sealed class Refusals : IStageView
    {
        public int Count { get; private set; }

        void IBonusView.ItemRefused(string message, Action read)
        {
            Count++;
            read();
        }
    }
}
