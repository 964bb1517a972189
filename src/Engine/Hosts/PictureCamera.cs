using Microsoft.Xna.Framework.Graphics;
using Xna = Microsoft.Xna.Framework;

namespace Zuno.Engine;

/// <summary>Takes pictures of a world that runs without a window, at any moment and in any size. Needs a display, which may be a virtual one.</summary>
public sealed class PictureCamera : IDisposable
{
    readonly Xna.Game game = new();
    readonly RenderTarget2D film;
    readonly BatchCanvas canvas;
    readonly byte[] pixels;

    /// <param name="scale">Pixels for each design unit.</param>
    public PictureCamera(float scale = 1)
    {
        _ = new Xna.GraphicsDeviceManager(game)
        {
            GraphicsProfile = GraphicsProfile.HiDef,
            PreferredBackBufferWidth = 64,
            PreferredBackBufferHeight = 64,
            SynchronizeWithVerticalRetrace = false,
        };
        game.RunOneFrame();
        var (width, height) = ((int)MathF.Round(Letterbox.Width * scale), (int)MathF.Round(Letterbox.Height * scale));
        film = new RenderTarget2D(game.GraphicsDevice, width, height);
        canvas = new BatchCanvas(game.GraphicsDevice);
        pixels = new byte[4 * width * height];
    }

    /// <summary>The calls to the graphics device that the last picture took.</summary>
    public int DrawCalls => canvas.DrawCalls;

    internal GraphicsDevice Device => game.GraphicsDevice;

    /// <summary>Saves what the world shows now as a PNG file.</summary>
    public void Take(World world, string file) => Take(world.Draw, file);

    public void Take(Action<Canvas> draw, string file)
    {
        game.GraphicsDevice.SetRenderTarget(film);
        game.GraphicsDevice.Clear(Xna.Color.Black);
        canvas.Begin(film.Width, film.Height);
        draw(canvas);
        canvas.End();
        game.GraphicsDevice.SetRenderTarget(null);
        film.GetData(pixels);
        PictureFiles.Save(pixels, film.Width, film.Height, file);
    }

    public void Dispose()
    {
        canvas.Dispose();
        film.Dispose();
        game.Dispose();
    }
}
