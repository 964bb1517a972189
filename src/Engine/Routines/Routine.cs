namespace Zuno.Engine;

/// <summary>The handle of a started step routine.</summary>
public sealed class Routine
{
    readonly RoutineRunner runner;
    readonly Stack<IEnumerator<Wait>> steps = new(1);
    bool advancing;

    internal Routine(RoutineRunner runner, IEnumerator<Wait> first, object? owner)
    {
        this.runner = runner;
        Owner = owner;
        steps.Push(first);
    }

    /// <summary>False after its natural end and after a stop.</summary>
    public bool Running { get; private set; } = true;

    internal object? Owner { get; }

    internal Wait Current { get; private set; }

    /// <summary>The time of the runner's clock at which a timed wait ends.</summary>
    internal double Due { get; set; }

    /// <summary>The frame in which the wait began.</summary>
    internal int WaitFrame { get; set; }

    /// <summary>Ends the routine; what it holds in <c>finally</c> blocks is released.
    /// A routine that stops itself runs on to its next wait and never resumes.</summary>
    public void Stop()
    {
        if (!Running)
            return;
        Running = false;
        if (!advancing)
            Dispose();
        runner.Ended(this);
    }

    /// <summary>Runs to the next wait. Returns false when the routine is over.</summary>
    internal bool Advance()
    {
        advancing = true;
        try
        {
            while (Running && steps.TryPeek(out var top))
            {
                if (!top.MoveNext())
                {
                    steps.Pop().Dispose();
                    continue;
                }
                Current = top.Current;
                if (Current.For != Wait.Kind.Steps)
                    break;
                if (Current.Target is IEnumerator<Wait> nested)
                    steps.Push(nested);
            }
        }
        catch
        {
            Running = false;
            throw;
        }
        finally
        {
            advancing = false;
            if (!Running)
                Dispose();
        }
        if (Running && steps.Count == 0)
            Running = false;
        return Running;
    }

    void Dispose()
    {
        while (steps.TryPop(out var step))
            step.Dispose();
    }
}
