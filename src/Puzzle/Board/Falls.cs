namespace Zuno.Puzzle;

/// <summary>Where blocks go by the board's own rules: down over burst rows and through pipes, a step of a ghost or an eater, up when rows come from below.</summary>
public sealed class Falls(Stage stage)
{
    static readonly CellPos[] steps = [CellPos.Right, CellPos.Left, CellPos.Up, CellPos.Down];

    readonly Board board = stage.board;
    readonly List<CellPos> candidates = new(4);

    /// <summary>The cell in which a block lands that has to fall some rows; a negative coordinate means that it stays.</summary>
    /// <param name="passingTiles">Gets the pipes on the way. The caller empties it first.</param>
    public CellPos FindSlideTarget(int x, int y, int off, List<CellInfo> passingTiles)
    {
        var stays = new CellPos(x, -1);
        if (y == 0)
            return stays;
        var lowest = Math.Max(y - off, 0);
        var caught = EnumUtility.IsCatchableDol(board.cells[x, y].dolKind);
        for (var i = y - 1; i >= lowest; i--)
        {
            if (!board.AbleToSlide(x, i))
            {
                if (i == y - 1)
                    return stays;
                lowest = i + 1;
                break;
            }
            var cell = board.cells[x, i];
            if (caught && cell.subType == EN_SUB.BLACKHOLE)
                return new CellPos(x, i);
            if (!IsPipe(cell))
                continue;
            passingTiles.Add(cell);
            if (Side(cell) == 0 || off < 2)
                continue;
            // A bent pipe takes the block out of the column, so it falls no further than its first cell.
            lowest = y - 1;
            break;
        }

        if (!IsPipe(board.cells[x, lowest]))
            return new CellPos(x, lowest);
        if (FindPassingDown(x, lowest, passingTiles) is { Y: >= 0 } exit)
            return exit;
        for (var i = lowest; i < y; i++)
        {
            if (board.AbleToTarget(x, i))
                return new CellPos(x, i);
            if (board.cells[x, i].layer < 0)
                passingTiles.Remove(board.cells[x, i]);
        }
        return CellPos.None;
    }

    /// <summary>The cell in which a block comes out that enters a pipe; None when it can't. It goes at most one step aside for each pipe.</summary>
    public CellPos FindPassingDown(int x, int y, List<CellInfo> passingTiles)
    {
        var (a, b) = Exit(x, y);
        while (b >= 0)
        {
            if (board.getCellInfo(a, b) is not { } cell)
                return CellPos.None;
            if (IsPipe(cell))
            {
                var side = Side(cell);
                (a, b) = Exit(a, b);
                if (side != 0 && board.getCellInfo(a, b) == null)
                    return CellPos.None;
                if (side != 0 && IsPipe(board.cells[a, b]))
                    return CellPos.None;
                continue;
            }
            if (cell.dolStat != EN_DSTAT.NONE)
                return CellPos.None;
            for (var i = b; i < y; i++)
            {
                if (IsPipe(board.cells[x, i]))
                    passingTiles.Add(board.cells[x, i]);
            }
            return cell.Pos;
        }
        return CellPos.None;
    }

    /// <summary>The free neighbour to which a ghost steps; None when it has none.</summary>
    public CellPos FindGhostMoveAbleTarget(int x, int y)
    {
        candidates.Clear();
        foreach (var step in steps)
        {
            var to = new CellPos(x, y) + step;
            if (board.AbleToTarget(to.X, to.Y) && board.cells[to].layer >= 0)
                candidates.Add(to);
        }
        return Pick();
    }

    /// <summary>The neighbour that an eater eats; without prey it moves like a ghost.</summary>
    public CellPos FindEaterMoveAbleTarget(int x, int y)
    {
        candidates.Clear();
        foreach (var step in steps)
        {
            var to = new CellPos(x, y) + step;
            if (board.AbleToSlideEaterDol(to.X, to.Y) && board.cells[to].layer >= 0)
                candidates.Add(to);
        }
        return candidates.Count > 0 ? Pick() : FindGhostMoveAbleTarget(x, y);
    }

    /// <summary>Pushes every column up, to make room for rows from below. Blocks pass over others; stuck ones stay.</summary>
    public void ShiftAllUp(int rows)
    {
        for (var x = 0; x <= Board.xMax; x++)
        {
            for (var y = Board.yMax; y >= 0; y--)
            {
                var cell = board.cells[x, y];
                if (!board.IsSlidableBlock(x, y) || (cell.subType == EN_SUB.BLACKHOLE && cell.block!.isNormalNeutronBlock))
                    continue;
                var to = y + rows;
                while (to > y && !board.AbleToTarget(x, to))
                    to--;
                if (to == y)
                    continue;
                stage.motion.PlayMove(
                    cell.block!, new CellPos(x, to), stage.motion.blockDropTime, moveAnim: false, changeDepth: false);
                board.MoveCell(x, to, x, y);
            }
        }
    }

    CellPos Pick() => candidates.Count == 0 ? CellPos.None : candidates[stage.Random.Next(candidates.Count)];

    (int X, int Y) Exit(int x, int y)
    {
        var side = Side(board.cells[x, y]);
        return side == 0 ? (x, y - 1) : (x + side, y);
    }

    static bool IsPipe(CellInfo cell) =>
        cell.layer < 0 && cell.tileKind is >= EN_TILE.PASSING_FIRM and <= EN_TILE.PASSING_FALL_RIGHT;

    /// <summary>-1 for pipes to the left, 1 to the right, 0 for straight ones.</summary>
    static int Side(CellInfo pipe) => pipe.tileKind switch
    {
        EN_TILE.PASSING_FIRM_LEFT or EN_TILE.PASSING_FALL_LEFT => -1,
        EN_TILE.PASSING_FIRM_RIGHT or EN_TILE.PASSING_FALL_RIGHT => 1,
        _ => 0,
    };
}
