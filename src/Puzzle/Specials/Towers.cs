namespace Zuno.Puzzle;

/// <summary>Thunder towers and fire-cracker towers, which bursts set off.</summary>
public sealed class Towers(Stage stage)
{
    /// <summary>Sets off the tower of a cell in a complete row.</summary>
    public void CheckTowerTileBurst(int x, int y)
    {
        if (stage.board.cells[x, y].tileKind == EN_TILE.THUNDERTOWER && !stage.fever.IsFeverTime)
            stage.thunder.mThunderBlocks.Add(new CellPos(x, y));
    }
}
