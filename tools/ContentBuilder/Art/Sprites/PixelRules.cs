using System.Globalization;
using SkiaSharp;

namespace Zuno.ContentBuilder.Art;

/// <summary>The rules that change a finished picture's pixels.</summary>
static class PixelRules
{
    const int Shades = 1024;

    static readonly SKColor[] grey = [new(0x4A, 0x3C, 0x72), new(0xF4, 0xEE, 0xFF)];

    public static void Grey(PixelPicture picture) => Ramp(picture, grey);

    /// <summary>Recolours by lightness, along these colours.</summary>
    public static void Ramp(PixelPicture picture, IReadOnlyList<SKColor> colours)
    {
        Span<SKColor> table = new SKColor[Shades];
        for (var i = 0; i < Shades; i++)
        {
            var place = i / (Shades - 1f) * (colours.Count - 1);
            var first = Math.Min((int)place, colours.Count - 2);
            table[i] = Mix(colours[first], colours[first + 1], place - first);
        }
        var bytes = picture.Bytes;
        for (var i = 0; i < bytes.Length; i += 4)
        {
            var alpha = bytes[i + 3];
            if (alpha == 0)
                continue;
            var light = (0.299f * bytes[i] + 0.587f * bytes[i + 1] + 0.114f * bytes[i + 2]) / alpha;
            var colour = table[Math.Min((int)(light * (Shades - 1) + 0.5f), Shades - 1)];
            bytes[i] = (byte)(colour.Red * alpha / 255);
            bytes[i + 1] = (byte)(colour.Green * alpha / 255);
            bytes[i + 2] = (byte)(colour.Blue * alpha / 255);
        }
    }

    /// <summary>Lays a colour over the picture without changing its shape.</summary>
    public static void Veil(PixelPicture picture, SKColor colour, float strength)
    {
        var bytes = picture.Bytes;
        for (var i = 0; i < bytes.Length; i += 4)
        {
            var alpha = bytes[i + 3] / 255f;
            bytes[i] = (byte)(bytes[i] * (1 - strength) + colour.Red * alpha * strength + 0.5f);
            bytes[i + 1] = (byte)(bytes[i + 1] * (1 - strength) + colour.Green * alpha * strength + 0.5f);
            bytes[i + 2] = (byte)(bytes[i + 2] * (1 - strength) + colour.Blue * alpha * strength + 0.5f);
        }
    }

    /// <summary>The picture's outline filled with white and grown by this many pixels.</summary>
    public static PixelPicture Shape(PixelPicture picture, float grow)
    {
        var shape = new PixelPicture(picture.Width, picture.Height);
        var from = picture.Bytes;
        var to = shape.Bytes;
        var reach = (int)MathF.Ceiling(grow);
        for (var dy = -reach; dy <= reach; dy++)
            for (var dx = -reach; dx <= reach; dx++)
            {
                var weight = (int)(256 * Math.Clamp(grow + 0.5f - MathF.Sqrt(dx * dx + dy * dy), 0, 1));
                if (weight > 0)
                    Spread(from, to, picture.Width, picture.Height, dx, dy, weight);
            }
        for (var i = 0; i < to.Length; i += 4)
            to[i] = to[i + 1] = to[i + 2] = to[i + 3];
        return shape;
    }

    static void Spread(ReadOnlySpan<byte> from, Span<byte> to, int width, int height, int dx, int dy, int weight)
    {
        for (var y = Math.Max(0, -dy); y < Math.Min(height, height - dy); y++)
            for (var x = Math.Max(0, -dx); x < Math.Min(width, width - dx); x++)
            {
                ref var alpha = ref to[(y * width + x) * 4 + 3];
                alpha = Math.Max(alpha, (byte)(from[((y + dy) * width + x + dx) * 4 + 3] * weight >> 8));
            }
    }

    public static SKColor Colour(string text) => SKColor.Parse("#" + text);

    public static float Number(string text) => float.Parse(text, CultureInfo.InvariantCulture);

    static SKColor Mix(SKColor a, SKColor b, float share) =>
        new((byte)(a.Red + (b.Red - a.Red) * share + 0.5f), (byte)(a.Green + (b.Green - a.Green) * share + 0.5f), (byte)(a.Blue + (b.Blue - a.Blue) * share + 0.5f));
}
