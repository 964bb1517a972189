using Zuno.Engine;

namespace Zuno.Puzzle;

/// <summary>The time of a stage: fixed ticks, and the step routines that wait on them. Skipped ticks change nothing, so a jump gives the same game as running every tick.</summary>
public sealed class StageClock
{
    public const int TicksPerSecond = 60;

    const double TickSeconds = 1.0 / TicksPerSecond;
    const double Tolerance = 1e-6;

    readonly RoutineRunner runner = new();
    long tick;
    double rest;

    /// <summary>Seconds of game time since the stage was made.</summary>
    public double Time => runner.Time;

    /// <summary>Starts a routine and runs it at once to its first wait. A condition that it waits for may depend on the stage, not on the time.</summary>
    public Routine Start(IEnumerator<Wait> steps) => runner.Start(steps);

    /// <summary>The same, with the handle stored before the first step runs.</summary>
    public void Start(ref Routine? handle, IEnumerator<Wait> steps) => runner.Start(ref handle, steps);

    /// <summary>Calls an action after some seconds.</summary>
    public Routine After(float seconds, Action action) => runner.Start(Cor_After(seconds, action));

    /// <summary>Lets game time pass and runs the ticks in it: the window's way, called every frame.</summary>
    public void Pass(double seconds)
    {
        rest += seconds;
        while (rest >= TickSeconds - Tolerance)
        {
            rest -= TickSeconds;
            RunTick(tick + 1);
        }
    }

    /// <summary>Goes on to the next tick in which something happens: the headless way. False when nothing will happen any more.</summary>
    public bool Jump()
    {
        if (runner.HasConditions && RunTick(tick + 1))
            return true;
        var due = runner.NextDue();
        if (double.IsInfinity(due))
            return false;
        RunTick(Math.Max(tick + 1, (long)Math.Ceiling((due - Tolerance) * TicksPerSecond)));
        return true;
    }

    /// <summary>Jumps on until the condition holds. False when it doesn't within these seconds of game time.</summary>
    public bool JumpUntil(Func<bool> condition, double seconds = 600)
    {
        var limit = Time + seconds;
        while (!condition())
        {
            if (Time > limit || !Jump())
                return false;
        }
        return true;
    }

    /// <summary>Ends everything that waits.</summary>
    public void Stop() => runner.StopAll();

    bool RunTick(long number)
    {
        tick = number;
        var time = tick * TickSeconds;
        runner.BeginFrame(time, time);
        return runner.Run();
    }

    static IEnumerator<Wait> Cor_After(float seconds, Action action)
    {
        yield return Wait.Seconds(seconds);
        action();
    }
}
