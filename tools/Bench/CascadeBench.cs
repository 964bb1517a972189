using Zuno.Engine;
using Zuno.Game;
using Zuno.Puzzle;

namespace Zuno.Bench;

/// <summary>Draws a full board while five rows at once burst, with all effects. Needs a display.</summary>
static class CascadeBench
{
    const float CascadeSeconds = 3;

    const string FullBoard = """
        stage Full
        goal blocks 999
        turns 99
        stars 3000
        nobombs
        pieces I2
        map
        *.******
        .*******
        *******.
        ******.*
        *****.**
        ****.***
        ***.****
        ********
        ********
        ********
        ********
        ********

        rows top
        ***.****
        """;

    /// <param name="content">What the content build made.</param>
    public static void Run(string content)
    {
        using var meter = new FrameMeter();
        // The first one reads pictures and compiles code.
        Play(content, meter);
        var (times, bytes, calls) = Play(content, meter);
        times.Sort();
        Figures.AtMost("milliseconds of a frame while five rows burst", times[times.Count / 2], 2);
        Console.WriteLine($"# its longest frame {times[^1]:0.00} ms");
        Figures.AtMost("draw calls while five rows burst", calls, 20);
        Figures.AtMost("bytes allocated in such a frame", bytes, 16_384);
    }

    /// <summary>The processor time of each frame but for the graphics library's, the mean bytes of a frame, and the most draw calls.</summary>
    static (List<double> Times, double Bytes, int DrawCalls) Play(string content, FrameMeter meter)
    {
        using var host = new HeadlessHost();
        var world = host.World;
        GameClient.Start(world, "", scene: null);
        var drawing = Path.Combine(world.Services.DataFolder, "full.txt");
        File.WriteAllText(drawing, FullBoard);
        SceneManager.instance.StartRoutine(new StageTrial { ContentFolder = Path.Combine(content, "server") }.Enter(drawing, 1));
        host.Until(static () => GameManager.instance?.stage is { gameState: GameState.GS_BURST });

        var times = new List<double>();
        var (calls, bytes) = (0, 0L);
        for (var time = 0f; time < CascadeSeconds; time += FrameMeter.FrameSeconds)
        {
            meter.WaitForDriver();
            var before = GC.GetAllocatedBytesForCurrentThread();
            times.Add(meter.Draw(world));
            bytes += GC.GetAllocatedBytesForCurrentThread() - before;
            calls = Math.Max(calls, meter.Canvas.DrawCalls);
        }
        return (times, bytes / (double)times.Count, calls);
    }
}
