using System.Diagnostics;
using System.Numerics;
using Microsoft.Xna.Framework.Graphics;
using Zuno.Engine;
using Xna = Microsoft.Xna.Framework;

namespace Zuno.Bench;

/// <summary>Draws frames where nobody sees them, and measures what each takes of this processor. Needs a display.</summary>
sealed class FrameMeter : IDisposable
{
    public const float FrameSeconds = 1 / 60f;

    const int Turns = 30;
    const int FramesInTurn = 20;
    const int FramesBefore = 60;

    readonly Xna.Game game = new();
    readonly RenderTarget2D film;
    readonly SpriteBatch plain;
    readonly Xna.Color[] pixel = new Xna.Color[1];

    /// <param name="canWait">The frames follow each other in real time.</param>
    public FrameMeter(bool canWait = false)
    {
        _ = new Xna.GraphicsDeviceManager(game) { GraphicsProfile = GraphicsProfile.HiDef, SynchronizeWithVerticalRetrace = false };
        game.RunOneFrame();
        film = new(game.GraphicsDevice, (int)Letterbox.Width, (int)Letterbox.Height);
        game.GraphicsDevice.SetRenderTarget(film);
        Canvas = new(game.GraphicsDevice, canWait);
        plain = new(game.GraphicsDevice);
    }

    public BatchCanvas Canvas { get; }

    /// <summary>Moves a world on by a frame and draws it.</summary>
    /// <param name="seconds">The clock; that on the wall when left out.</param>
    /// <returns>The milliseconds until all was handed to the graphics library.</returns>
    public double Draw(World world, Func<double>? seconds = null)
    {
        seconds ??= static () => Stopwatch.GetTimestamp() / (double)Stopwatch.Frequency;
        var start = seconds();
        world.Frame(FrameSeconds);
        Canvas.Begin(film.Width, film.Height);
        world.Draw(Canvas);
        var passed = seconds() - start;
        Canvas.End();
        world.EndFrame();
        return 1000 * passed;
    }

    /// <summary>The milliseconds of a frame, how many times those of a plain loop that draws the same quads, and the bytes that the frame allocates: the medians of many.</summary>
    public (double Milliseconds, double TimesPlain, long Bytes) Measure(Action frame)
    {
        var (times, plainTimes) = (new double[FramesInTurn], new double[FramesInTurn]);
        var (milliseconds, timesPlain, bytes) = (new double[Turns], new double[Turns], new long[Turns]);
        for (var i = 0; i < FramesBefore; i++)
            frame();
        // In turns, so that whatever else this machine does slows both alike.
        for (var turn = 0; turn < Turns; turn++)
        {
            for (var i = 0; i < FramesInTurn; i++)
                (times[i], bytes[turn]) = Once(frame);
            var plainLoop = PlainLoop();
            for (var i = 0; i < FramesInTurn; i++)
                (plainTimes[i], _) = Once(plainLoop);
            milliseconds[turn] = Median(times);
            timesPlain[turn] = milliseconds[turn] / Median(plainTimes);
        }
        return (Median(milliseconds), Median(timesPlain), Median(bytes));
    }

    /// <summary>Waits until the driver is done with the last frame, for that work isn't the next one's.</summary>
    public void WaitForDriver() => game.GraphicsDevice.GetBackBufferData(new Xna.Rectangle(0, 0, 1, 1), pixel, 0, 1); // reads from the film, and only this pixel

    static T Median<T>(T[] figures)
    {
        Array.Sort(figures);
        return figures[figures.Length / 2];
    }

    (double Milliseconds, long Bytes) Once(Action frame)
    {
        WaitForDriver();
        var before = GC.GetAllocatedBytesForCurrentThread();
        var start = Stopwatch.GetTimestamp();
        frame();
        return (Stopwatch.GetElapsedTime(start).TotalMilliseconds, GC.GetAllocatedBytesForCurrentThread() - before);
    }

    /// <summary>Draws the quads of the last frame again: upright, texture by texture and without anything around them.</summary>
    Action PlainLoop()
    {
        var quads = Enumerable.Range(0, Canvas.Quads.Count).Select(PlainQuad).GroupBy(static quad => quad.Texture).SelectMany(static quads => quads).ToArray();
        return () =>
        {
            plain.Begin();
            foreach (var (texture, place, source, color) in quads)
                plain.Draw(texture, place, source, color);
            plain.End();
        };
    }

    (Texture2D Texture, Xna.Rectangle Place, Xna.Rectangle Source, Xna.Color Color) PlainQuad(int index)
    {
        var corners = Canvas.Quads.CornersOf(index);
        var texture = Canvas.Quads.PictureOf(index).Texture.Device!;
        var place = RectangleAround(corners, static corner => (corner.Place + Vector2.One) / 2, film.Width, film.Height);
        return (texture, place, RectangleAround(corners, static corner => corner.Source, texture.Width, texture.Height), new(corners[0].Color));
    }

    static Xna.Rectangle RectangleAround(ReadOnlySpan<BatchVertex> corners, Func<BatchVertex, Vector2> point, int width, int height)
    {
        var (low, high) = (point(corners[0]), point(corners[0]));
        foreach (var corner in corners)
            (low, high) = (Vector2.Min(low, point(corner)), Vector2.Max(high, point(corner)));
        var size = high - low;
        return new((int)(low.X * width), (int)(low.Y * height), (int)(size.X * width), (int)(size.Y * height));
    }

    public void Dispose()
    {
        plain.Dispose();
        Canvas.Dispose();
        film.Dispose();
        game.Dispose();
    }
}
