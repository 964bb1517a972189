namespace Zuno.Engine;

/// <summary>What a step routine yields: the moment at which it goes on.</summary>
public readonly struct Wait
{
    internal enum Kind : byte { NextFrame, EndOfFrame, GameTime, RealTime, Condition, Routine, Steps }

    internal readonly Kind For;
    internal readonly float Duration;
    internal readonly object? Target;

    Wait(Kind kind, float duration = 0, object? target = null)
    {
        For = kind;
        Duration = duration;
        Target = target;
    }

    public static Wait NextFrame => new(Kind.NextFrame);

    public static Wait EndOfFrame => new(Kind.EndOfFrame);

    /// <summary>Seconds of game time. 0 or less is the next frame.</summary>
    public static Wait Seconds(float seconds) => new(Kind.GameTime, seconds);

    /// <summary>Seconds that the time scale doesn't touch.</summary>
    public static Wait RealSeconds(float seconds) => new(Kind.RealTime, seconds);

    /// <summary>Until the condition holds; it is tested once a frame, for the first time in the next one.</summary>
    public static Wait Until(Func<bool> condition) => new(Kind.Condition, target: condition);

    /// <summary>Begins something and waits until it tells that it is over: <c>yield return Wait.Over(read => Show(gift, read));</c>
    /// What is over at once takes no frame.</summary>
    public static Wait Over(Action<Action> begin)
    {
        var isOver = false;
        begin(() => isOver = true);
        return isOver ? new(Kind.Steps) : Until(() => isOver);
    }

    /// <summary>Until that routine ended or was stopped. Null counts as ended.</summary>
    public static Wait End(Routine? routine) =>
        routine is { Running: true } ? new(Kind.Routine, target: routine) : new(Kind.Steps);

    /// <summary>Runs these steps as part of the waiting routine and goes on right after their last one.</summary>
    public static Wait Run(IEnumerator<Wait> steps) => new(Kind.Steps, target: steps);
}
