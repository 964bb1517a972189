using System.Diagnostics;
using Microsoft.Xna.Framework.Graphics;
using Zuno.Engine;
using Zuno.Game;
using Zuno.Puzzle;
using Xna = Microsoft.Xna.Framework;

namespace Zuno.Bench;

/// <summary>Draws a full board while five rows at once burst, with all effects. Needs a display.</summary>
static class CascadeBench
{
    const float FrameSeconds = 1 / 60f;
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
        using var game = new Xna.Game();
        _ = new Xna.GraphicsDeviceManager(game) { GraphicsProfile = GraphicsProfile.HiDef, SynchronizeWithVerticalRetrace = false };
        game.RunOneFrame();
        using var film = new RenderTarget2D(game.GraphicsDevice, (int)Letterbox.Width, (int)Letterbox.Height);
        game.GraphicsDevice.SetRenderTarget(film);
        using var canvas = new BatchCanvas(game.GraphicsDevice);
        // The first one reads pictures and compiles code.
        Play(content, canvas, film);
        var (times, bytes, calls) = Play(content, canvas, film);
        times.Sort();
        Figures.AtMost("milliseconds of a frame while five rows burst", times[times.Count / 2], 2);
        Console.WriteLine($"# its longest frame {times[^1]:0.00} ms");
        Figures.AtMost("draw calls while five rows burst", calls, 20);
        Figures.AtMost("bytes allocated in such a frame", bytes, 16_384);
    }

    /// <summary>The processor time of each frame but for the graphics library's, the mean bytes of a frame, and the most draw calls.</summary>
    static (List<double> Times, double Bytes, int DrawCalls) Play(string content, BatchCanvas canvas, RenderTarget2D film)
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
        var pixel = new Xna.Color[1];
        for (var time = 0f; time < CascadeSeconds; time += FrameSeconds)
        {
            film.GetData(0, new Xna.Rectangle(0, 0, 1, 1), pixel, 0, 1);
            var before = GC.GetAllocatedBytesForCurrentThread();
            var start = Stopwatch.GetTimestamp();
            world.Frame(FrameSeconds);
            canvas.Begin(film.Width, film.Height);
            world.Draw(canvas);
            times.Add(Stopwatch.GetElapsedTime(start).TotalMilliseconds);
            canvas.End();
            world.EndFrame();
            bytes += GC.GetAllocatedBytesForCurrentThread() - before;
            calls = Math.Max(calls, canvas.DrawCalls);
        }
        return (times, bytes / (double)times.Count, calls);
    }
}
