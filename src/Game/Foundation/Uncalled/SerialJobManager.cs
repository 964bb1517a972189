using Zuno.Engine;

namespace Zuno.Game;

/// <summary>Runs jobs one after another, none in the frame in which it was added. They belong to the scene in which they were added.</summary>
public sealed class SerialJobManager : Component
{
    /// <summary>The share of a progress bar that all jobs fill together.</summary>
    const float ProgressOfAll = 0.9f;

    static Queue Jobs => World.Current.State<Queue>();

    public static void CreateJobManager() => Jobs.Manager = World.Current.Create(nameof(SerialJobManager)).Add<SerialJobManager>();

    public static void AddJob(Action job) => AddJob(() =>
    {
        job();
        return null;
    });

    public static void AddJob(Action<string> job, string praram) => AddJob(() => job(praram));

    /// <summary>A job with steps of its own; it is done when they end.</summary>
    public static void AddJob(Func<IEnumerator<Wait>?> job)
    {
        if (!Jobs.Manager.Alive())
            CreateJobManager();
        var ticket = Jobs.index++;
        Jobs.jobList.Add(ticket);
        Jobs.totalJob++;
        Jobs.Manager!.StartRoutine(ProcessJob(ticket, job));
    }

    public static bool IsJobClear() => Jobs.jobList.Count == 0;

    public static int EndedJobCount() => Jobs.endedJob;

    /// <summary>The share of the progress that one job is worth.</summary>
    public static float totalJobCount() => Jobs.totalJob == 0 ? 0 : ProgressOfAll / Jobs.totalJob;

    /// <summary>Forgets all jobs; those that wait never run.</summary>
    public static void ClearAllJob()
    {
        Jobs.jobList.Clear();
        Jobs.totalJob = Jobs.endedJob = 0;
    }

    /// <summary>Jobs end with their scene, and nobody waits for them any longer.</summary>
    protected override void OnDestroyed()
    {
        if (Jobs.Manager == this)
            ClearAllJob();
    }

    static IEnumerator<Wait> ProcessJob(int ticket, Func<IEnumerator<Wait>?> job)
    {
        var waiting = Jobs.jobList;
        yield return Wait.Until(() => !waiting.Contains(ticket) || waiting[0] == ticket);
        if (!waiting.Contains(ticket))
            yield break;
        if (job() is { } steps)
            yield return Wait.Run(steps);
        if (waiting.Remove(ticket))
            Jobs.endedJob++;
    }

    sealed class Queue
    {
        public SerialJobManager? Manager { get; set; }

        /// <summary>The tickets of the running job and of those behind it.</summary>
        public List<int> jobList { get; } = [];

        public int index { get; set; }

        public int totalJob { get; set; }

        public int endedJob { get; set; }
    }
}
