namespace Zuno.Engine;

/// <summary>Runs step routines on a clock that its owner moves. What is due in one call runs in the order in which its wait began.</summary>
public sealed class RoutineRunner
{
    // A timed wait may end this much early, so that sums of frame times reach it in the frame that they should.
    const double Tolerance = 1e-5;

    readonly Action<Exception>? onError;
    // In the order in which the waits began; a place is emptied when its routine goes on or ends.
    readonly List<Routine?> waiting = [];
    int passes;

    /// <param name="onError">Takes an exception out of a routine, which then counts as ended. Without it, exceptions reach the caller.</param>
    public RoutineRunner(Action<Exception>? onError = null) => this.onError = onError;

    public double Time { get; private set; }

    public double RealTime { get; private set; }

    internal int Frame { get; private set; }

    public bool Idle => !waiting.Exists(static routine => routine is { Running: true });

    /// <summary>Starts a routine and runs it at once to its first wait.</summary>
    public Routine Start(IEnumerator<Wait> steps, object? owner = null)
    {
        var routine = new Routine(this, steps, owner);
        Advance(routine);
        return routine;
    }

    /// <summary>The same, with the handle stored before the first step runs.</summary>
    public void Start(ref Routine? handle, IEnumerator<Wait> steps, object? owner = null)
    {
        var routine = handle = new Routine(this, steps, owner);
        Advance(routine);
    }

    /// <summary>Moves the clocks on to the next frame. What starts to wait from now on is not due in this frame.</summary>
    public void BeginFrame(double time, double realTime)
    {
        Time = time;
        RealTime = realTime;
        Frame++;
    }

    /// <summary>Runs everything that is due in this frame. Returns whether there was something.</summary>
    public bool Run() => RunWhere(static (runner, routine) => routine.WaitFrame != runner.Frame && runner.Due(routine));

    /// <summary>Runs what waits for the end of the frame.</summary>
    public void EndFrame() => RunWhere(static (_, routine) => routine.Current.For == Wait.Kind.EndOfFrame);

    /// <summary>Whether some routine waits for a condition, which may come true at any time.</summary>
    public bool HasConditions
    {
        get
        {
            foreach (var routine in waiting)
            {
                if (routine is { Running: true, Current.For: Wait.Kind.Condition })
                    return true;
            }
            return false;
        }
    }

    /// <summary>The next time at which a timed wait ends; infinity when there is none.</summary>
    public double NextDue()
    {
        var next = double.PositiveInfinity;
        foreach (var routine in waiting)
        {
            if (routine is { Running: true, Current.For: Wait.Kind.GameTime or Wait.Kind.NextFrame })
                next = Math.Min(next, routine.Due);
        }
        return next;
    }

    /// <summary>Stops all routines, or all of one owner.</summary>
    public void StopAll(object? owner = null)
    {
        // Releasing what a routine held may start or stop others.
        for (var i = 0; i < waiting.Count; i++)
        {
            if (waiting[i] is { Running: true } routine && (owner == null || routine.Owner == owner))
                routine.Stop();
        }
    }

    bool RunWhere(Func<RoutineRunner, Routine, bool> due)
    {
        var any = false;
        passes++;
        // What begins to wait in this pass stands behind its end.
        for (int i = 0, end = waiting.Count; i < end; i++)
        {
            var routine = waiting[i];
            if (routine is not { Running: true })
            {
                waiting[i] = null;
                continue;
            }
            try
            {
                if (routine.Current is not { For: Wait.Kind.Routine, Target: Routine { Running: false } } && !due(this, routine))
                    continue;
            }
            catch (Exception error) when (onError != null)
            {
                onError(error);
                routine.Stop();
                continue;
            }
            any = true;
            waiting[i] = null;
            Advance(routine);
        }
        if (--passes == 0)
            waiting.RemoveAll(static routine => routine == null);
        return any;
    }

    bool Due(Routine routine) => routine.Current.For switch
    {
        Wait.Kind.NextFrame => true,
        Wait.Kind.GameTime => Time >= routine.Due - Tolerance,
        Wait.Kind.RealTime => RealTime >= routine.Due - Tolerance,
        Wait.Kind.Condition => ((Func<bool>)routine.Current.Target!)(),
        _ => false,
    };

    void Advance(Routine routine)
    {
        try
        {
            if (!routine.Advance())
            {
                Ended(routine);
                return;
            }
        }
        catch (Exception error) when (onError != null)
        {
            onError(error);
            Ended(routine);
            return;
        }
        var wait = routine.Current;
        routine.WaitFrame = Frame;
        routine.Due = wait.For == Wait.Kind.RealTime ? RealTime + wait.Duration : Time + wait.Duration;
        waiting.Add(routine);
    }

    /// <summary>Resumes, at once, those that waited for this routine's end.</summary>
    internal void Ended(Routine routine)
    {
        for (var i = 0; i < waiting.Count; i++)
        {
            if (waiting[i] is not { Running: true, Current.For: Wait.Kind.Routine } other || other.Current.Target != routine)
                continue;
            waiting[i] = null;
            Advance(other);
        }
    }
}
