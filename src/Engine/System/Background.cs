namespace Zuno.Engine;

/// <summary>Work beside the game's thread: requests, downloads, files. Its outcome is taken up on the game's thread, between two frames.</summary>
public sealed class Background(World world)
{
    readonly List<BackgroundJob> running = [];

    /// <summary>Game seconds by which the outcome of work begun from now on is held back; infinity loses it. For tests of late and lost answers.</summary>
    public float Delay { get; set; }

    public bool Idle => running.Count == 0;

    /// <summary>Starts work on another thread. It must touch nothing of the game.</summary>
    public BackgroundJob<T> Run<T>(Func<CancellationToken, Task<T>> work)
    {
        var job = new BackgroundJob<T>(world, work) { Due = world.Time.Now + Delay };
        running.Add(job);
        return job;
    }

    public BackgroundJob<T> Run<T>(Func<T> work) => Run(_ => Task.FromResult(work()));

    /// <summary>Blocks until all is over that is under way, or for so long. For the last moment of the game.</summary>
    public void Finish(TimeSpan limit)
    {
        var end = DateTime.UtcNow + limit;
        foreach (var job in running)
        {
            if (!job.Cancelled && end - DateTime.UtcNow is { Ticks: > 0 } left)
                job.Ends(left);
        }
    }

    /// <summary>Blocks until everything is over whose outcome may be taken up at this time.</summary>
    internal void Settle(double time, TimeSpan limit)
    {
        foreach (var job in running)
        {
            if (job.Due <= time && !job.Cancelled && !job.Ends(limit))
                throw new TimeoutException($"Work beside the game didn't end within {limit.TotalSeconds} seconds");
        }
    }

    /// <summary>Begins a frame: what is over by now counts as done.</summary>
    internal void Collect()
    {
        for (var i = running.Count - 1; i >= 0; i--)
        {
            if (running[i].Cancelled || (running[i].Due <= world.Time.Now && running[i].Task.IsCompleted))
            {
                running[i].Finish();
                running.RemoveAt(i);
            }
        }
    }

    internal void CancelAll()
    {
        foreach (var job in running)
            job.Cancel();
        running.Clear();
    }
}
