using System.Diagnostics;
using Zuno.Engine;

namespace Zuno.Game;

/// <summary>Runs jobs at their time on threads of its own. They must not touch anything of the scene.</summary>
public sealed class DelayCall
{
    readonly PriorityQueue<JobContext> jobQueue = new();
    readonly List<Thread> threadPool = [];
    readonly Stopwatch stopWatch = Stopwatch.StartNew();
    bool quitCondition;

    public static DelayCall instance => World.Current.State<DelayCall>();

    public void initDelayCall(int threadCount)
    {
        for (var i = 0; i < threadCount; i++)
        {
            var thread = new Thread(run) { IsBackground = true, Name = nameof(DelayCall) };
            threadPool.Add(thread);
            thread.Start();
        }
    }

    /// <param name="delay">Milliseconds, also between the calls of a job that repeats.</param>
    public void call(long delay, bool repeat, Action? jobDoneDelegate, Action<object?[]>? job, params object?[] args)
    {
        if (job != null)
            call(new JobContext(stopWatch.ElapsedMilliseconds + delay, delay, job, args, repeat, jobDoneDelegate));
    }

    public void call(JobContext context)
    {
        lock (jobQueue)
        {
            jobQueue.Enqueue(context);
            Monitor.PulseAll(jobQueue);
        }
    }

    /// <summary>Waits for the jobs that run, drops the others and ends the service.</summary>
    public void destroyDelayCall()
    {
        forceDestroyDelayCall();
        foreach (var thread in threadPool)
            thread.Join();
    }

    /// <summary>The same without waiting: a job that runs ends by itself.</summary>
    public void forceDestroyDelayCall()
    {
        lock (jobQueue)
        {
            quitCondition = true;
            Monitor.PulseAll(jobQueue);
        }
        World.Current.DropState<DelayCall>();
    }

    void run()
    {
        while (Next() is { } context)
        {
            try
            {
                context.job(context.args);
                context.jobDoneDelegate?.Invoke();
            }
            catch (Exception error)
            {
                // One that fails doesn't take its thread away from the others.
                Log.Warning($"A delayed job failed: {error}");
            }
            if (context.repeat)
                call(context with { wakeupTime = context.wakeupTime + context.delay });
        }
    }

    /// <summary>Waits until a job is due; null at the end of the service.</summary>
    JobContext? Next()
    {
        lock (jobQueue)
        {
            while (!quitCondition)
            {
                if (jobQueue.isEmpty)
                {
                    Monitor.Wait(jobQueue);
                    continue;
                }
                var left = jobQueue.Peek()!.wakeupTime - stopWatch.ElapsedMilliseconds;
                if (left <= 0)
                    return jobQueue.Dequeue();
                Monitor.Wait(jobQueue, TimeSpan.FromMilliseconds(left));
            }
            return null;
        }
    }

    /// <param name="wakeupTime">Milliseconds on the clock of the service.</param>
    public sealed record JobContext(long wakeupTime, long delay, Action<object?[]> job, object?[] args, bool repeat, Action? jobDoneDelegate) : IComparable<JobContext>
    {
        public int CompareTo(JobContext? other) => wakeupTime.CompareTo(other?.wakeupTime ?? long.MinValue);
    }
}
