namespace Zuno.Puzzle;

/// <summary>Where the snake goes, and where the player wants it to turn.</summary>
public sealed class SnakeSteering
{
    SnakeMoveDir pressed;

    /// <summary>The direction of the last step.</summary>
    public SnakeMoveDir Direction { get; private set; }

    /// <summary>The direction of the step to come.</summary>
    public SnakeMoveDir NextDirection => pressed == SnakeMoveDir.NONE ? Direction : pressed;

    /// <summary>Takes a press: of several before a step the last one counts, and the way back into the body is refused.</summary>
    public void Turn(SnakeMoveDir to)
    {
        if (!to.IsBack(Direction))
            pressed = to;
    }

    /// <summary>The direction of the next step, which begins now.</summary>
    internal SnakeMoveDir Next()
    {
        Direction = NextDirection;
        pressed = SnakeMoveDir.NONE;
        return Direction;
    }

    internal void Clear() => Direction = pressed = SnakeMoveDir.NONE;
}
