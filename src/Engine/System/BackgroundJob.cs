namespace Zuno.Engine;

/// <summary>A piece of work beside the game's thread. A routine waits for <see cref="Finished"/> and then looks at the outcome.</summary>
public abstract class BackgroundJob(World world)
{
    protected CancellationTokenSource Cancelling { get; } = new();

    internal abstract Task Task { get; }

    internal double Due { get; init; }

    internal bool Cancelled => Cancelling.IsCancellationRequested;

    /// <summary>Turns true between two frames, never within one.</summary>
    public bool Done { get; private set; }

    /// <summary>What went wrong; null while it runs and after a success.</summary>
    public Exception? Error { get; private set; }

    /// <summary>The steps of <see cref="Within"/> ended without an outcome.</summary>
    public bool TimedOut { get; private set; }

    public Wait Finished => Wait.Until(() => Done);

    /// <summary>Waits for the outcome, at most for this many seconds of frames. Then the work is given up.</summary>
    public IEnumerator<Wait> Within(double seconds)
    {
        try
        {
            for (var passed = 0.0; ; passed += world.Time.RealStep)
            {
                TimedOut = passed >= seconds;
                if (Done || TimedOut)
                    yield break;
                yield return Wait.NextFrame;
            }
        }
        finally
        {
            Cancel();
        }
    }

    /// <summary>Gives the work up; nobody needs its outcome any more.</summary>
    public void Cancel()
    {
        if (!Done)
            Cancelling.Cancel();
    }

    /// <summary>Blocks until it is over, well or badly. False when that takes longer.</summary>
    internal bool Ends(TimeSpan limit)
    {
        try
        {
            return Task.Wait(limit);
        }
        catch (AggregateException)
        {
            return true;
        }
    }

    internal void Finish()
    {
        Done = true;
        Error = Cancelled ? new OperationCanceledException() : Task.Exception?.InnerException;
    }
}

/// <summary>Work that brings something back.</summary>
public sealed class BackgroundJob<T> : BackgroundJob
{
    readonly Task<T> task;

    internal BackgroundJob(World world, Func<CancellationToken, Task<T>> work) : base(world)
    {
        var token = Cancelling.Token;
        task = System.Threading.Tasks.Task.Run(() => work(token), CancellationToken.None);
    }

    internal override Task Task => task;

    /// <summary>Readable once the work is done without an error.</summary>
    public T Result => Done && Error == null ? task.Result : throw new InvalidOperationException("The work brought no result", Error);
}
