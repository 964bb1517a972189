namespace Zuno.Puzzle;

/// <summary>The head or a friend behind it.</summary>
public sealed class SnakeSegment(SnakeType type, CellPos at)
{
    public SnakeType Type { get; } = type;

    public CellPos CellPos { get; internal set; } = at;

    /// <summary>Where it was before the last step.</summary>
    public CellPos PrevCellPos { get; internal set; } = at;

    public SnakeMoveDir MoveDir { get; internal set; }

    internal SnakeMoveDir PrevMoveDir { get; set; }

    internal void Move(CellPos to, SnakeMoveDir direction)
    {
        (PrevCellPos, CellPos) = (CellPos, to);
        (PrevMoveDir, MoveDir) = (MoveDir, direction);
    }
}

/// <summary>The snake: its head first, its tail last.</summary>
public sealed class SnakeBody
{
    static readonly CellPos startCell = new(5, 7), continueCell = new(5, 8);

    readonly List<SnakeSegment> segments = [new(SnakeType.NIBBET, startCell)];

    /// <summary>How many segments stand on a cell. After a continue they all share one.</summary>
    readonly int[,] standing = new int[SnakeBoard.MAP_HEIGHT, SnakeBoard.MAP_WIDTH];

    public SnakeBody() => standing[startCell.Y, startCell.X] = 1;

    public IReadOnlyList<SnakeSegment> Segments => segments;

    public SnakeSegment Head => segments[0];

    public bool StandsOn(CellPos at) => standing[at.Y, at.X] > 0;

    /// <summary>Whether the head would run into the body there. The cell of the tail is free, as the tail leaves it in the same step.</summary>
    public bool Blocks(CellPos at) => standing[at.Y, at.X] > (segments[^1].CellPos == at ? 1 : 0);

    /// <summary>A friend joins in the cell that the tail has just left.</summary>
    internal SnakeSegment Grow(SnakeType friend)
    {
        var joined = new SnakeSegment(friend, segments[^1].PrevCellPos);
        segments.Add(joined);
        standing[joined.CellPos.Y, joined.CellPos.X]++;
        return joined;
    }

    /// <summary>The head moves on, and each friend to where the one ahead was.</summary>
    internal void Move(SnakeMoveDir direction)
    {
        var to = Head.CellPos + direction.Step();
        standing[to.Y, to.X]++;
        var tail = segments[^1].CellPos;
        standing[tail.Y, tail.X]--;
        foreach (var segment in segments)
        {
            segment.Move(to, direction);
            (to, direction) = (segment.PrevCellPos, segment.PrevMoveDir);
        }
    }

    /// <summary>All gather in one cell and unfold from there.</summary>
    internal void SetContinue()
    {
        Array.Clear(standing);
        standing[continueCell.Y, continueCell.X] = segments.Count;
        foreach (var segment in segments)
        {
            segment.Move(continueCell, SnakeMoveDir.NONE);
            segment.PrevCellPos = continueCell;
        }
    }
}
