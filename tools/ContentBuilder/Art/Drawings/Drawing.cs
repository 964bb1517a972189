using SkiaSharp;
using Svg.Skia;

namespace Zuno.ContentBuilder.Art;

/// <summary>Vector layers over each other that can be drawn at any size.</summary>
sealed class Drawing : IDisposable
{
    readonly List<(SKSvg Picture, SKPoint At, SKPath? Clip, SKColor? Tint)> layers = [];

    /// <summary>What it shows, in units of its file.</summary>
    public required SKRect Box { get; set; }

    public static Drawing Of(SvgSource source)
    {
        var drawing = new Drawing { Box = source.Box };
        drawing.Add(source, source.Box);
        return drawing;
    }

    /// <param name="box">The part of the source that can be seen.</param>
    /// <param name="clip">Draws only what is inside.</param>
    /// <param name="tint">Multiplies every colour.</param>
    public void Add(SvgSource source, SKRect box, SKPath? clip = null, SKColor? tint = null)
    {
        var picture = new SKSvg();
        picture.FromSvg(source.ToText(box));
        layers.Add((picture, box.Location, clip, tint));
    }

    public void Draw(SKCanvas canvas)
    {
        foreach (var (picture, at, clip, tint) in layers)
        {
            canvas.Save();
            if (clip is not null)
                canvas.ClipPath(clip, SKClipOperation.Intersect, true);
            canvas.Translate(at);
            using var paint = tint is { } colour ? new SKPaint { ColorFilter = SKColorFilter.CreateBlendMode(colour, SKBlendMode.Modulate) } : null;
            canvas.DrawPicture(picture.Picture, paint);
            canvas.Restore();
        }
    }

    /// <summary>All of its box.</summary>
    /// <param name="scale">Pixels a unit.</param>
    public PixelPicture ToPixels(float scale)
    {
        var picture = new PixelPicture((int)MathF.Ceiling(Box.Width * scale), (int)MathF.Ceiling(Box.Height * scale));
        picture.Canvas.Scale(scale);
        picture.Canvas.Translate(-Box.Left, -Box.Top);
        Draw(picture.Canvas);
        return picture;
    }

    /// <summary>The smallest rectangle around everything that is well visible.</summary>
    public SKRect VisibleBounds(byte alpha)
    {
        using var picture = ToPixels(1);
        var bounds = picture.Bounds(alpha);
        return SKRect.Create(Box.Left + bounds.Left, Box.Top + bounds.Top, bounds.Width, bounds.Height);
    }

    public void Dispose()
    {
        foreach (var layer in layers)
        {
            layer.Picture.Dispose();
            layer.Clip?.Dispose();
        }
    }
}
