namespace Zuno.Puzzle;

/// <summary>Settles falling blocks that rest on something.</summary>
public sealed class Settling(Stage stage)
{
    CellSet m_ghostFromMoveTile;

    /// <summary>A ghost that a belt carried here doesn't walk in the same step.</summary>
    public void AddGhostFromMoveTile(CellPos pos) => m_ghostFromMoveTile.Add(pos);

    /// <summary>Settles the block of a cell, and with it the falling cells of the same group.</summary>
    public void MakeDolFirm(int x, int y, int id, int depth)
    {
        if (depth >= 0 && stage.board.getBlock(x, y) is { ignoreFirm: false } && stage.board.cells[x, y].dolID == id)
            stage.board.MakeSingleDolFirm(x, y);
    }
}
