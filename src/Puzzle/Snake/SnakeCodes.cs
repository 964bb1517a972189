namespace Zuno.Puzzle;

public enum SnakeMoveDir { NONE, UP, DOWN, LEFT, RIGHT }

/// <summary>What a cell of the snake's board holds.</summary>
public enum SnakeCellType { NONE, SNAKE, COIN, ASH, WOOD }

/// <summary>NIBBET leads; the others wait on the board and join behind him.</summary>
public enum SnakeType { NONE, NIBBET, QUORBEL, MIPSEL, GARLUN, PONDRIVA, ZEFFA }

/// <summary>What ended a run.</summary>
public enum SnakeCrash { Wall, Body, Milk, Spooky }

public static class SnakeDirections
{
    public static CellPos Step(this SnakeMoveDir direction) => direction switch
    {
        SnakeMoveDir.UP => CellPos.Up,
        SnakeMoveDir.DOWN => CellPos.Down,
        SnakeMoveDir.LEFT => CellPos.Left,
        SnakeMoveDir.RIGHT => CellPos.Right,
        _ => default,
    };

    public static bool IsBack(this SnakeMoveDir direction, SnakeMoveDir from) =>
        from != SnakeMoveDir.NONE && direction.Step() == -from.Step();
}
