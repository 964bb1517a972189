namespace Zuno.Puzzle;

/// <summary>Tests where a piece can be traced. All its cells must be free and on one layer.</summary>
public sealed class ShapeFit(Board board)
{
    const int Layers = 4;

    readonly CellSet[] free = new CellSet[Layers];

    /// <summary>Whether the stroke of a piece can start in this cell.</summary>
    public bool FindSpace(int x, int y, EN_CNST kind)
    {
        foreach (var placement in PiecePaths.PlacementsFrom(kind, x, y))
        {
            if (Fits(placement))
                return true;
        }
        return false;
    }

    /// <summary>Whether a piece fits anywhere.</summary>
    public bool isExistSpace(EN_CNST kind)
    {
        ReadFreeCells();
        foreach (var placement in PiecePaths.Placements(kind))
        {
            if (FitsFree(placement))
                return true;
        }
        return false;
    }

    /// <summary>All places where a piece fits.</summary>
    public void FindAll(EN_CNST kind, List<Placement> found)
    {
        ReadFreeCells();
        foreach (var placement in PiecePaths.Placements(kind))
        {
            if (FitsFree(placement))
                found.Add(placement);
        }
    }

    public bool Fits(Placement placement)
    {
        var layer = board.cells[placement.Start].layer;
        foreach (var (x, y) in placement.Cells)
        {
            if (board.GetDolStat(x, y) != EN_DSTAT.NONE || board.cells[x, y].layer != layer)
                return false;
        }
        return true;
    }

    bool FitsFree(Placement placement)
    {
        foreach (var layer in free)
        {
            if (layer.Covers(placement.Mask))
                return true;
        }
        return false;
    }

    void ReadFreeCells()
    {
        Array.Clear(free);
        for (var y = 0; y <= Board.yMax; y++)
        {
            for (var x = 0; x <= Board.xMax; x++)
            {
                var cell = board.cells[x, y];
                if (cell is { dolStat: EN_DSTAT.NONE, drawAble: true })
                    free[cell.layer].Add(x, y);
            }
        }
    }
}
