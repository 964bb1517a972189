namespace Zuno.Puzzle;

/// <summary>What a new gimmick may do to a running board.</summary>
public static class GimmickTools
{
    /// <summary>Gives a cell another tile, as if the stage file had it there.</summary>
    public static void CreateSimpleTile(this Stage stage, int x, int y, TileType tile)
    {
        var board = stage.board;
        stage.tiles.setTile(board.cells[x, y], tile, board.mapYUnderIdx + board.mapHeight - 1 - y);
    }

    /// <summary>Moves a block, which has left its cell, into another one and removes it there.</summary>
    public static void PlayBlackHole(this Stage stage, Block block, CellPos to, float seconds)
    {
        stage.motion.PlayMove(block, to, seconds, moveAnim: false, changeDepth: false);
        stage.Clock.After(seconds, block.Burst);
    }
}
