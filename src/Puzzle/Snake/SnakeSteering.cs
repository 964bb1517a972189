namespace Zuno.Puzzle;

/// <summary>The turns that the player has pressed and the head hasn't made yet. One pressed early waits for its step, so that two quick ones make a tight bend.</summary>
public sealed class SnakeSteering
{
    /// <summary>Wild pressing doesn't steer the snake long after.</summary>
    const int MostTurns = 2;

    readonly List<SnakeMoveDir> turns = [];

    /// <summary>The direction of the last step.</summary>
    public SnakeMoveDir Direction { get; private set; }

    /// <summary>The direction of the step to come.</summary>
    public SnakeMoveDir NextDirection => turns.Count > 0 ? turns[0] : Direction;

    /// <summary>Takes a press. The way back into the body is refused; the opposite of a turn that is still to come corrects that.</summary>
    public void Turn(SnakeMoveDir to)
    {
        var before = turns.Count > 0 ? turns[^1] : Direction;
        if (to == before)
            return;
        if (!to.IsBack(before))
        {
            if (turns.Count < MostTurns)
                turns.Add(to);
        }
        else if (turns.Count > 0)
        {
            turns[^1] = to;
        }
    }

    /// <summary>The direction of the next step, which begins now.</summary>
    internal SnakeMoveDir Next()
    {
        Direction = NextDirection;
        if (turns.Count > 0)
            turns.RemoveAt(0);
        return Direction;
    }

    internal void Clear()
    {
        turns.Clear();
        Direction = SnakeMoveDir.NONE;
    }
}
