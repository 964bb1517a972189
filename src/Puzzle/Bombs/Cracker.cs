namespace Zuno.Puzzle;

/// <summary>Finds the crackers of one colour that burst together: from the lit ones on, ring by ring.</summary>
public sealed class Cracker(Board board, EN_DOL colour)
{
    static readonly CellPos[] steps = [CellPos.Left, CellPos.Right, CellPos.Down, CellPos.Up];

    List<CellPos> openList = [], nextList = [];
    CellSet closeList;

    /// <summary>The blocks found, by rising depth.</summary>
    public readonly List<CrackerResult> results = [];

    public EN_DOL Colour => colour;

    public void Clear()
    {
        openList.Clear();
        closeList.Clear();
        results.Clear();
    }

    /// <summary>Starts from this cell, whatever lies in it now.</summary>
    public void Open(CellPos pos) => openList.Add(pos);

    public void SplashCracker()
    {
        for (var depth = 0; openList.Count > 0; depth++)
        {
            nextList.Clear();
            foreach (var pos in openList)
            {
                if (board.cells[pos].block is { paperBoxStat: 0 } block && (depth == 0 || block.dolKind == colour)
                    && closeList.Add(pos))
                    Take(pos, block, depth);
            }
            (openList, nextList) = (nextList, openList);
        }
    }

    void Take(CellPos pos, Block block, int depth)
    {
        results.Add(new CrackerResult(pos, block, depth, block.isCapsulaState));
        foreach (var step in steps)
        {
            var next = pos + step;
            if (!closeList.Contains(next) && !board.isEmptyCell(next.X, next.Y))
                nextList.Add(next);
        }
    }
}

/// <summary>A block that a wave of crackers reaches, and whether it was capped then.</summary>
public readonly record struct CrackerResult(CellPos resultVec, Block block, int depth, bool isCapsule);
