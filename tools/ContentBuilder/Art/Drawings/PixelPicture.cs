using System.Runtime.InteropServices;
using SkiaSharp;

namespace Zuno.ContentBuilder.Art;

/// <summary>A picture as pixels: four bytes each, red, green, blue (already multiplied by alpha) and alpha.</summary>
sealed class PixelPicture : IDisposable
{
    readonly SKBitmap bitmap;

    public PixelPicture(int width, int height)
    {
        bitmap = new SKBitmap(new SKImageInfo(width, height, SKColorType.Rgba8888, SKAlphaType.Premul));
        bitmap.Erase(SKColor.Empty);
        Canvas = new SKCanvas(bitmap);
    }

    public SKCanvas Canvas { get; }

    public int Width => bitmap.Width;

    public int Height => bitmap.Height;

    /// <summary>The pixels, row by row.</summary>
    public Span<byte> Bytes
    {
        get
        {
            Canvas.Flush();
            return bitmap.GetPixelSpan();
        }
    }

    public Span<uint> Pixels => MemoryMarshal.Cast<byte, uint>(Bytes);

    /// <summary>The smallest rectangle around all pixels with more than this alpha; empty when there is none.</summary>
    public SKRectI Bounds(byte alpha = 0)
    {
        var pixels = Pixels;
        var (left, top, right, bottom) = (Width, Height, 0, 0);
        for (var y = 0; y < Height; y++)
        {
            var row = pixels.Slice(y * Width, Width);
            for (var x = 0; x < Width; x++)
                if (row[x] >> 24 > alpha)
                {
                    left = Math.Min(left, x);
                    right = Math.Max(right, x + 1);
                    top = Math.Min(top, y);
                    bottom = y + 1;
                }
        }
        return right == 0 ? SKRectI.Empty : new(left, top, right, bottom);
    }

    /// <summary>What is left without the empty edges, on even pixels so that half the size cuts at the same place.</summary>
    public SKRectI EvenBounds()
    {
        var bounds = Bounds();
        return bounds.IsEmpty ? new(0, 0, 2, 2)
            : new(bounds.Left & ~1, bounds.Top & ~1, Math.Min((bounds.Right + 1) & ~1, Width), Math.Min((bounds.Bottom + 1) & ~1, Height));
    }

    /// <summary>Half as wide and high; each pixel is the average of four.</summary>
    public PixelPicture Half()
    {
        var half = new PixelPicture((Width + 1) / 2, (Height + 1) / 2);
        var from = Bytes;
        var to = half.Bytes;
        for (var y = 0; y < half.Height; y++)
            for (var x = 0; x < half.Width; x++)
            {
                var upper = (Math.Min(2 * y, Height - 1) * Width + 2 * x) * 4;
                var lower = (Math.Min(2 * y + 1, Height - 1) * Width + 2 * x) * 4;
                var right = 2 * x + 1 < Width ? 4 : 0;
                for (var part = 0; part < 4; part++)
                    to[(y * half.Width + x) * 4 + part] = (byte)((from[upper + part] + from[upper + right + part] + from[lower + part] + from[lower + right + part] + 2) / 4);
            }
        return half;
    }

    public void DrawOn(SKCanvas canvas)
    {
        Canvas.Flush();
        canvas.DrawBitmap(bitmap, 0, 0, SKSamplingOptions.Default);
    }

    /// <summary>A WebP file that holds the bytes as they are, colours multiplied by alpha. It is smaller than a PNG file and quicker to write.</summary>
    /// <param name="exact">Keeps every pixel; large soft pictures look the same without and take a third of the room.</param>
    public byte[] ToWebp(bool exact)
    {
        Canvas.Flush();
        using var pixels = bitmap.PeekPixels();
        using var asTheyAre = pixels.WithAlphaType(SKAlphaType.Unpremul);
        using var file = asTheyAre.Encode(exact ? new(SKWebpEncoderCompression.Lossless, 50) : new SKWebpEncoderOptions(SKWebpEncoderCompression.Lossy, 92));
        return file!.ToArray();
    }

    public void Dispose()
    {
        Canvas.Dispose();
        bitmap.Dispose();
    }
}
