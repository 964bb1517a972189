using System.Buffers;
using Microsoft.Xna.Framework.Graphics;
using SkiaSharp;

namespace Zuno.Engine;

/// <summary>The pixels of a texture, premultiplied, with its smaller copies for drawing it small.</summary>
sealed class TexturePixels
{
    const int MostAtOnce = 1 << 18; // bytes

    /// <summary>They lie outside the managed memory, where they would stay long after their upload.</summary>
    readonly List<SKBitmap> levels = [];

    /// <param name="file">The picture file, which is let go.</param>
    /// <param name="widest">A larger picture is made so wide.</param>
    public static TexturePixels Unpack(SKData file, bool premultiplied, int widest = int.MaxValue)
    {
        using var data = file;
        using var codec = SKCodec.Create(data) ?? throw new InvalidDataException("Not a picture file");
        if (Math.Max(codec.Info.Width, codec.Info.Height) > Texture.LargestSide)
            throw new InvalidDataException($"It is too large: {codec.Info.Width} × {codec.Info.Height}");
        var bitmap = new SKBitmap(new SKImageInfo(codec.Info.Width, codec.Info.Height, SKColorType.Rgba8888, SKAlphaType.Premul));
        var asInFile = bitmap.Info.WithAlphaType(premultiplied ? SKAlphaType.Unpremul : SKAlphaType.Premul);
        if (codec.GetPixels(asInFile, bitmap.GetPixels()) is not (SKCodecResult.Success or SKCodecResult.IncompleteInput))
            throw new InvalidDataException("A damaged picture file");
        if (bitmap.Width > widest)
        {
            using var wide = bitmap;
            bitmap = Shrink(wide, widest, Math.Max(1, wide.Height * widest / wide.Width));
        }
        var pixels = new TexturePixels { IsOpaque = codec.Info.IsOpaque, levels = { bitmap } };
        while (bitmap.Width > 1 || bitmap.Height > 1)
            pixels.levels.Add(bitmap = Shrink(bitmap, Math.Max(1, bitmap.Width / 2), Math.Max(1, bitmap.Height / 2)));
        return pixels;
    }

    static SKBitmap Shrink(SKBitmap bitmap, int width, int height)
    {
        var small = new SKBitmap(bitmap.Info.WithSize(width, height));
        // Half the pixels are means of four. Any others take a wider look, or fine lines would flicker.
        bitmap.ScalePixels(small, 2 * width <= bitmap.Width ? new SKSamplingOptions(SKFilterMode.Linear) : new SKSamplingOptions(SKCubicResampler.Mitchell));
        return small;
    }

    public bool IsOpaque { get; private init; }

    public static TexturePixels Clear()
    {
        var pixel = new SKBitmap(new SKImageInfo(1, 1, SKColorType.Rgba8888, SKAlphaType.Premul));
        pixel.Erase(SKColors.Transparent);
        return new() { levels = { pixel } };
    }

    /// <summary>Hands the pixels over to the device. They are gone here afterwards.</summary>
    public Texture2D Upload(GraphicsDevice device)
    {
        var texture = new Texture2D(device, levels[0].Width, levels[0].Height, levels.Count > 1, SurfaceFormat.Color);
        var part = ArrayPool<byte>.Shared.Rent(MostAtOnce);
        for (var level = 0; level < levels.Count; level++)
        {
            using var bitmap = levels[level];
            var most = MostAtOnce / bitmap.RowBytes;
            for (var row = 0; row < bitmap.Height; row += most)
            {
                var rows = Math.Min(most, bitmap.Height - row);
                bitmap.GetPixelSpan().Slice(row * bitmap.RowBytes, rows * bitmap.RowBytes).CopyTo(part);
                texture.SetData(level, new(0, row, bitmap.Width, rows), part, 0, rows * bitmap.RowBytes);
            }
        }
        ArrayPool<byte>.Shared.Return(part);
        return texture;
    }
}
