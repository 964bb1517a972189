using Microsoft.Xna.Framework.Graphics;
using SkiaSharp;
using Xna = Microsoft.Xna.Framework;

namespace Zuno.Engine;

/// <summary>Fills what a window has beside the game with a picture that is repeated.</summary>
sealed class WindowSides(GraphicsDevice device, byte[] file) : IDisposable
{
    readonly SpriteBatch batch = new(device);
    readonly Texture2D picture = TexturePixels.Unpack(SKData.CreateCopy(file), premultiplied: true).Upload(device);

    public void Draw(Letterbox box)
    {
        if (box is { Left: 0, Top: 0 })
            return;
        var (width, height) = (device.PresentationParameters.BackBufferWidth, device.PresentationParameters.BackBufferHeight);
        var (right, bottom) = (box.Left + box.PixelWidth, box.Top + box.PixelHeight);
        // The last frame has left that of the game.
        device.Viewport = new(0, 0, width, height);
        batch.Begin(blendState: BlendState.Opaque, samplerState: SamplerState.LinearWrap);
        Fill(0, 0, box.Left, height);
        Fill(right, 0, width - right, height);
        Fill(box.Left, 0, box.PixelWidth, box.Top);
        Fill(box.Left, bottom, box.PixelWidth, height - bottom);
        batch.End();

        void Fill(int x, int y, int wide, int high)
        {
            var scale = box.PixelsPerUnit;
            var source = new Xna.Rectangle((int)(x / scale), (int)(y / scale), (int)MathF.Ceiling(wide / scale), (int)MathF.Ceiling(high / scale));
            batch.Draw(picture, new Xna.Vector2(x, y), source, Xna.Color.White, 0, Xna.Vector2.Zero, scale, SpriteEffects.None, 0);
        }
    }

    public void Dispose()
    {
        picture.Dispose();
        batch.Dispose();
    }
}
