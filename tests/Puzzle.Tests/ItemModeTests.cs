namespace Zuno.Puzzle;

public class ItemModeTests
{
    [Fact]
    public void AnArmedItemTakesTheCurrentPiecesPlaceUntilItIsUsedOrCancelled()
    {
        var stage = Playing("....\n....\nQQ..");
        var pieces = stage.shapeManager;
        Assert.Null(stage.itemModes.Arm(ITEMCODE.IT_SGLBLOCK));
        Assert.Equal(EN_CNST.SG, stage.drawing.Kind);
        stage.itemModes.Cancel();
        Assert.Equal((pieces.cnst0, false), (stage.drawing.Kind, stage.items.b_ItemUsing));

        var turns = stage.statistics.RemainTurnCount;
        stage.itemModes.Arm(ITEMCODE.IT_SGLBLOCK);
        stage.touch.onTouchDown(stage.board.idxToPosition(Drawn.At(stage, 2, 2)));
        Assert.Equal(EN_DOL.SG, stage.board.cells[Drawn.At(stage, 2, 2)].dolKind);
        Assert.Equal((1, turns, EN_OPT.NA, false), (stage.statistics.ItemUsed["IT_SGLBLOCK"],
            stage.statistics.RemainTurnCount, pieces.optCnst, stage.items.b_ItemUsing));
    }

    [Theory]
    [InlineData(ITEMCODE.IT_MINIHAM, "o...", "IT_MINIHAM_UNABLE")]
    [InlineData(ITEMCODE.IT_MINIHAM, "m...", null)]
    [InlineData(ITEMCODE.IT_HARDENBOMB, "....", "ALERT_HDBOMB_UNABLE_01")]
    [InlineData(ITEMCODE.IT_CLBOMB, "xm..", "ALERT_CLBOMB_NO")]
    [InlineData(ITEMCODE.IT_CLBOMB, "i...", null)]
    public void AnItemWithoutATargetIsRefused(ITEMCODE item, string map, string? refusal)
    {
        var stage = Playing(map);
        Assert.Equal(refusal, stage.itemModes.Arm(item));
        if (refusal != null)
        {
            Assert.Equal((GameState.GS_MENU, EN_OPT.NA), (stage.gameState, stage.shapeManager.optCnst));
            stage.itemModes.RefusalRead();
        }
        stage.itemModes.Cancel();
        Assert.Equal(GameState.GS_PLAY, stage.gameState);
    }

    [Fact]
    public void AWinStaysAWinWhenTheRefusalIsReadAfterIt()
    {
        var stage = Playing("o...");
        stage.itemModes.Arm(ITEMCODE.IT_MINIHAM);
        stage.ChangeGameStatus(GameState.GS_LVLUP);
        stage.drawing.inputStatus = IN_STAT.BLOCK;
        stage.itemModes.RefusalRead();
        Assert.Equal((GameState.GS_LVLUP, IN_STAT.BLOCK), (stage.gameState, stage.drawing.inputStatus));
    }

    static Stage Playing(string map)
    {
        var stage = Drawn.Stage(map);
        stage.opening.Start();
        Assert.True(stage.Clock.JumpUntil(() => stage.gameState == GameState.GS_PLAY));
        return stage;
    }
}
