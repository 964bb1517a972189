using Microsoft.Xna.Framework.Graphics;
using SkiaSharp;

namespace Zuno.Engine;

/// <summary>The pixels of a texture, premultiplied, with its smaller copies for drawing it small.</summary>
sealed class TexturePixels
{
    readonly int width;
    readonly int height;
    readonly List<byte[]> levels = [];

    TexturePixels(SKBitmap bitmap)
    {
        width = bitmap.Width;
        height = bitmap.Height;
        levels.Add(bitmap.Bytes);
    }

    /// <param name="widest">A larger picture is halved until it is no wider.</param>
    public static TexturePixels Unpack(byte[] file, bool premultiplied, int widest = int.MaxValue)
    {
        using var data = SKData.CreateCopy(file);
        using var codec = SKCodec.Create(data) ?? throw new InvalidDataException("Not a picture file");
        var bitmap = new SKBitmap(new SKImageInfo(codec.Info.Width, codec.Info.Height, SKColorType.Rgba8888, SKAlphaType.Premul));
        var asInFile = bitmap.Info.WithAlphaType(premultiplied ? SKAlphaType.Unpremul : SKAlphaType.Premul);
        if (codec.GetPixels(asInFile, bitmap.GetPixels()) is not (SKCodecResult.Success or SKCodecResult.IncompleteInput))
            throw new InvalidDataException("A damaged picture file");
        while (bitmap.Width > widest)
            bitmap = Halve(bitmap);
        var pixels = new TexturePixels(bitmap) { IsOpaque = codec.Info.IsOpaque };
        while (bitmap.Width > 1 || bitmap.Height > 1)
        {
            bitmap = Halve(bitmap);
            pixels.levels.Add(bitmap.Bytes);
        }
        bitmap.Dispose();
        return pixels;
    }

    static SKBitmap Halve(SKBitmap bitmap)
    {
        var half = new SKBitmap(bitmap.Info.WithSize(Math.Max(1, bitmap.Width / 2), Math.Max(1, bitmap.Height / 2)));
        bitmap.ScalePixels(half, new SKSamplingOptions(SKFilterMode.Linear));
        bitmap.Dispose();
        return half;
    }

    public bool IsOpaque { get; private init; }

    public static TexturePixels Clear()
    {
        using var pixel = new SKBitmap(new SKImageInfo(1, 1, SKColorType.Rgba8888, SKAlphaType.Premul));
        pixel.Erase(SKColors.Transparent);
        return new(pixel);
    }

    public Texture2D Upload(GraphicsDevice device)
    {
        var texture = new Texture2D(device, width, height, levels.Count > 1, SurfaceFormat.Color);
        for (var level = 0; level < levels.Count; level++)
            texture.SetData(level, null, levels[level], 0, levels[level].Length);
        return texture;
    }
}
