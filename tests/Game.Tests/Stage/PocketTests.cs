using Zuno.Engine;
using Zuno.Puzzle;

namespace Zuno.Game.Tests;

public class PocketTests
{
    [Fact]
    public void APieceIsKeptInThePocketTakenBackAndDrawn()
    {
        using var play = new OpenStage(ServedStage.Short.Replace("turns 1", "turns 9"));
        var (manager, stage) = (GameManager.instance!, play.Stage);
        var pieces = stage.shapeManager;
        pieces.NextBlockSet(EN_CNST.O4);

        manager.onHoldProcess();
        Press("BTN_Close");
        Assert.Equal((GameState.GS_PLAY, EN_CNST.O4, EN_CNST.NA), (stage.gameState, pieces.cnst0, pieces.pocketBlock));
        Assert.False(manager.dimmed.isDimmedMode);

        manager.onHoldProcess();
        Press("BTN_Keep");
        Assert.Equal((GameState.GS_PLAY, EN_CNST.O4), (stage.gameState, pieces.pocketBlock));
        Assert.Equal((EN_CNST.I2, EN_CNST.I2), (pieces.cnst0, pieces.cnst1));
        manager.onHoldProcess();
        Assert.Equal(GameState.GS_PLAY, stage.gameState);

        Press("PocketBG");
        Assert.Equal((EN_CNST.O4, EN_CNST.I2, EN_CNST.NA), (pieces.cnst0, pieces.cnst1, pieces.pocketBlock));
        Assert.False(play.Host.Shows("PocketBG"));
        Assert.Equal("display_block_O4", play.World.FindActive<BlockUI>()!.img_NextBlock.SpriteName);

        var blocks = CountBlocks(stage.board);
        play.Run(PointerBot.PlayTurn());
        Assert.Equal((blocks + 4, EN_CNST.I2), (CountBlocks(stage.board), pieces.cnst0));

        void Press(string name)
        {
            play.Host.Press(name);
            play.Host.Advance(0.5f);
        }
    }

    static int CountBlocks(Board board) =>
        Enumerable.Range(0, IngameDefines.xSize * IngameDefines.ySize)
            .Count(i => board.getBlock(i % IngameDefines.xSize, i / IngameDefines.xSize) != null);
}
