using Microsoft.Xna.Framework.Graphics;
using SkiaSharp;

namespace Zuno.Engine;

/// <summary>Writes what a graphics device has drawn as PNG files.</summary>
static class PictureFiles
{
    /// <summary>Saves the game's part of the window.</summary>
    public static void SaveBackBuffer(GraphicsDevice device, Letterbox box, string file)
    {
        var pixels = new byte[4 * box.PixelWidth * box.PixelHeight];
        device.GetBackBufferData(new Microsoft.Xna.Framework.Rectangle(box.Left, box.Top, box.PixelWidth, box.PixelHeight), pixels, 0, pixels.Length);
        Save(pixels, box.PixelWidth, box.PixelHeight, file);
    }

    public static void Save(byte[] pixels, int width, int height, string file)
    {
        if (Path.GetDirectoryName(Path.GetFullPath(file)) is { } folder)
            Directory.CreateDirectory(folder);
        var info = new SKImageInfo(width, height, SKColorType.Rgba8888, SKAlphaType.Opaque);
        using var image = SKImage.FromPixelCopy(info, pixels);
        // Weak compression: pictures are looked at once, and shall come fast.
        using var pixmap = image.PeekPixels();
        using var data = pixmap.Encode(new SKPngEncoderOptions(SKPngEncoderFilterFlags.Sub, 3));
        using var stream = File.Create(file);
        data!.SaveTo(stream);
    }
}
