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
        // Premultiplied, a pixel is brighter than this number just when its alpha, in the highest byte, is greater.
        var most = (uint)alpha << 24 | 0xFFFFFF;
        var (left, top, right, bottom) = (Width, Height, 0, 0);
        for (var y = 0; y < Height; y++)
        {
            var row = pixels.Slice(y * Width, Width);
            var first = row.IndexOfAnyExceptInRange(0u, most);
            if (first < 0)
                continue;
            left = Math.Min(left, first);
            right = Math.Max(right, row.LastIndexOfAnyExceptInRange(0u, most) + 1);
            top = Math.Min(top, y);
            bottom = y + 1;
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
        Canvas.Flush();
        var half = new PixelPicture(Width / 2, Height / 2);
        bitmap.ScalePixels(half.bitmap, new SKSamplingOptions(SKFilterMode.Linear));
        return half;
    }

    public void DrawOn(SKCanvas canvas)
    {
        Canvas.Flush();
        canvas.DrawBitmap(bitmap, 0, 0, SKSamplingOptions.Default);
    }

    /// <summary>A picture file that keeps every byte as it is, colours multiplied by alpha. It is made once and shipped often, so it takes its time.</summary>
    public byte[] ToExactFile()
    {
        Canvas.Flush();
        using var pixels = bitmap.PeekPixels();
        using var asTheyAre = pixels.WithAlphaType(SKAlphaType.Unpremul);
        using var file = asTheyAre.Encode(new SKWebpEncoderOptions(SKWebpEncoderCompression.Lossless, 100));
        return file!.ToArray();
    }

    /// <summary>A picture file of a third of the size that looks the same; its colours aren't multiplied by alpha.</summary>
    public byte[] ToSmallFile()
    {
        Canvas.Flush();
        using var pixels = bitmap.PeekPixels();
        using var file = pixels.Encode(new SKWebpEncoderOptions(SKWebpEncoderCompression.Lossy, 92));
        return file!.ToArray();
    }

    /// <summary>A picture file that every system can read.</summary>
    public byte[] ToPng()
    {
        Canvas.Flush();
        using var file = bitmap.Encode(SKEncodedImageFormat.Png, 100);
        return file.ToArray();
    }

    public void Dispose()
    {
        Canvas.Dispose();
        bitmap.Dispose();
    }
}
