using System.Numerics;

namespace Zuno.Engine;

/// <summary>Draws pictures sliced, tiled, mirrored or in part.</summary>
static class SpritePainter
{
    /// <summary>Stretches one part of a picture over an area. Part and picture are measured around the middle of the uncut picture.</summary>
    public static void DrawPart(Canvas canvas, Sprite sprite, Rect part, Rect area, in Matrix3x2 toWorld, Color tint, bool add = false)
    {
        var seen = part.Intersection(sprite.Trimmed);
        if (seen.Width <= 0 || seen.Height <= 0)
            return;
        var scale = area.Size / part.Size;
        area = new Rect(area.X + (seen.X - part.X) * scale.X, area.Y + (seen.Y - part.Y) * scale.Y, seen.Width * scale.X, seen.Height * scale.Y);
        var (x, y, width, height) = sprite.Source;
        var pixels = new Vector2(width / sprite.Trimmed.Width, height / sprite.Trimmed.Height);
        canvas.Quad(sprite.Texture,
            (x + (seen.X - sprite.Trimmed.X) * pixels.X, y + (sprite.Trimmed.Top - seen.Top) * pixels.Y, seen.Width * pixels.X, seen.Height * pixels.Y),
            Vector2.Transform(new(area.X, area.Top), toWorld), Vector2.Transform(new(area.Right, area.Top), toWorld),
            Vector2.Transform(new(area.Right, area.Y), toWorld), Vector2.Transform(new(area.X, area.Y), toWorld), tint, tint, add);
    }

    /// <summary>Keeps the margins of the picture and stretches or repeats the rest.</summary>
    public static void DrawSliced(Canvas canvas, Sprite sprite, Rect area, bool tiled, in Matrix3x2 toWorld, Color tint, bool add = false)
    {
        var margins = sprite.Slices;
        var picture = Rect.Around(Vector2.Zero, sprite.Size);
        // An area smaller than its margins squeezes them.
        var squeezeX = MathF.Min(1, area.Width / MathF.Max(1, margins.Left + margins.Right));
        var squeezeY = MathF.Min(1, area.Height / MathF.Max(1, margins.Top + margins.Bottom));
        Span<float> fromX = [picture.X, picture.X + margins.Left, picture.Right - margins.Right, picture.Right];
        Span<float> fromY = [picture.Y, picture.Y + margins.Bottom, picture.Top - margins.Top, picture.Top];
        Span<float> toX = [area.X, area.X + margins.Left * squeezeX, area.Right - margins.Right * squeezeX, area.Right];
        Span<float> toY = [area.Y, area.Y + margins.Bottom * squeezeY, area.Top - margins.Top * squeezeY, area.Top];
        for (var row = 0; row < 3; row++)
        {
            for (var column = 0; column < 3; column++)
            {
                var part = Rect.FromEdges(fromX[column], fromY[row], fromX[column + 1], fromY[row + 1]);
                var to = Rect.FromEdges(toX[column], toY[row], toX[column + 1], toY[row + 1]);
                if (part.Width <= 0 || part.Height <= 0 || to.Width <= 0 || to.Height <= 0)
                    continue;
                if (tiled && (column == 1 || row == 1))
                    DrawTiled(canvas, sprite, part, to, toWorld, tint, add);
                else
                    DrawPart(canvas, sprite, part, to, toWorld, tint, add);
            }
        }
    }

    static void DrawTiled(Canvas canvas, Sprite sprite, Rect part, Rect area, in Matrix3x2 toWorld, Color tint, bool add = false)
    {
        for (var y = area.Y; y < area.Top - 0.01f; y += part.Height)
        {
            for (var x = area.X; x < area.Right - 0.01f; x += part.Width)
            {
                var size = new Vector2(MathF.Min(part.Width, area.Right - x), MathF.Min(part.Height, area.Top - y));
                DrawPart(canvas, sprite, new(part.X, part.Y, size.X, size.Y), new(x, y, size.X, size.Y), toWorld, tint, add);
            }
        }
    }
}
