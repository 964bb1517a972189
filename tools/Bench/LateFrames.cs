using System.Diagnostics;
using System.Runtime;
using System.Runtime.InteropServices;
using Zuno.Engine;
using Zuno.Game;
using Zuno.Server;

namespace Zuno.Bench;

/// <summary>Walks through lobby, events, gacha, room and a stage at a player's pace, and counts the frames that come late by the game's own doing. Needs a display.</summary>
sealed class LateFrames : IDisposable
{
    const double LateMilliseconds = 33;
    const int ThreadClock = 3; // the time that this thread has worked, whatever else the machine does

    readonly string data = Directory.CreateTempSubdirectory("bench").FullName;
    readonly HeadlessHost host;
    readonly LocalServer server;
    readonly FrameMeter meter = new(canWait: true);
    int frames;
    int late;

    LateFrames(string content)
    {
        host = new HeadlessHost(Path.Combine(data, "device"));
        server = new LocalServer(Path.Combine(data, "server"), content, () => host.UtcNow.ToUnixTimeSeconds(), seed: 1) { EveryoneIsRich = true };
        foreach (var name in ScreensBench.Events)
            server.OpenEvent(name);
        GameClient.Start(host.World, server.GatewayUrl, scene: null);
        var trial = host.World.State<StageTrial>();
        trial.ContentFolder = Path.Combine(content, "server");
        trial.OpenPlay = (user, mode, episode, record) => server.OpenPlay(user, Enum.Parse<PlayMode>(mode), episode, record);
    }

    /// <summary>In a program of its own, which is compiled ahead like the packed game.</summary>
    public static void RunAsPacked()
    {
        const string folder = "build/bench";
        Run("publish", "tools/Bench", "-c", "Release", "-r", RuntimeInformation.RuntimeIdentifier, "--no-self-contained", "-p:PublishReadyToRun=true", "-v", "q", "-nologo", "-o", folder);
        Run(Path.Combine(folder, "Zuno.Bench.dll"), "walk");

        static void Run(params string[] arguments)
        {
            var start = new ProcessStartInfo("dotnet", arguments) { Environment = { ["DOTNET_TC_QuickJit"] = "1" } };
            using var program = Process.Start(start)!;
            program.WaitForExit();
        }
    }

    /// <param name="content">What the content build made.</param>
    public static void Run(string content)
    {
        using var walk = new LateFrames(content);
        walk.Play("guest");
        (walk.frames, walk.late) = (0, 0); // the start isn't part of the walk
        walk.Play("lobby", "wait 2");
        walk.VisitEvents();
        walk.Play("press BTN_Gacha", "until BTN_Premium", "wait 1", "close", "scene Room", "wait 2", "stage Episode1 5", "turns 3", "lobby", "wait 2");
        Console.WriteLine($"# {walk.late} of {walk.frames} frames");
        Figures.AtMost("frames that are late by the game's own work and waits, in percent", 100.0 * walk.late / walk.frames, 0.2);
    }

    void VisitEvents()
    {
        foreach (var row in GameEvents.Current.All.Where(static row => row is { Enter: not null, IsRunning: true }).ToList())
        {
            Console.WriteLine($"# {row.Key}");
            row.Enter!(new());
            Play("wait 2", "close", "lobby", "wait 1");
        }
    }

    void Play(params string[] steps)
    {
        var player = ScriptedPlayer.Start(host.World, steps, static _ => { });
        while (!player.Done)
            Frame();
        if (player.Failure != null)
            throw new InvalidOperationException(player.Failure);
    }

    void Frame()
    {
        var start = Stopwatch.GetTimestamp();
        var waited = meter.Canvas.Waited;
        var (compiled, cleaned) = (JitInfo.GetCompilationTime(currentThread: true), GC.GetTotalPauseDuration());
        var work = meter.Draw(host.World, WorkSeconds);
        var wait = (meter.Canvas.Waited - waited).TotalMilliseconds;
        host.LetPass(TimeSpan.FromSeconds(FrameMeter.FrameSeconds));
        frames++;
        if (work + wait > LateMilliseconds)
        {
            late++;
            compiled = JitInfo.GetCompilationTime(currentThread: true) - compiled;
            cleaned = GC.GetTotalPauseDuration() - cleaned;
            Console.WriteLine($"# {SceneManager.instance.GetRunningSceneName()}, {PopupManager.instance.openPopups.LastOrDefault()?.Name}: {work:0} ms of work"
                + $" ({compiled.TotalMilliseconds:0} in the compiler, {cleaned.TotalMilliseconds:0} cleaning memory), {wait:0} ms for pictures");
        }
        var left = FrameMeter.FrameSeconds - Stopwatch.GetElapsedTime(start).TotalSeconds;
        if (left > 0)
            Thread.Sleep(TimeSpan.FromSeconds(left));
    }

    static double WorkSeconds() => clock_gettime(ThreadClock, out var time) == 0 ? time.Seconds + time.Nanoseconds / 1e9 : throw new PlatformNotSupportedException();

    record struct TimeSpec(long Seconds, long Nanoseconds);

    [DllImport("libc")]
    static extern int clock_gettime(int clock, out TimeSpec time);

    public void Dispose()
    {
        meter.Dispose();
        server.Dispose();
        host.Dispose();
        Directory.Delete(data, recursive: true);
    }
}
