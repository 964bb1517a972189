namespace Zuno.Puzzle;

/// <summary>Every block that leaves the board through play goes through here.</summary>
public sealed class BlockBursts(Stage stage)
{
    public void BurstGem(int x, int y, EN_BSTSQ seq)
    {
        if (stage.board.getCellInfo(x, y) is not { } cell)
            return;
        if (seq != EN_BSTSQ.TARGTING)
            cell.block?.Burst();
        cell.setBlock(null);
    }
}
