using System.Numerics;
using Zuno.Engine;

namespace Zuno.Game;

/// <summary>Draws a round white stroke with a dotted core through some points, beginning with a large dot.</summary>
sealed class StrokePainter(Atlas atlas)
{
    const float Border = 19, Line = 13, Dot = 4.4f, DotPitch = 11;
    const float StartBorder = 34, StartLine = 28, StartRing = 18, StartCore = 8;

    readonly Sprite white = atlas.Find("white")!, dot = atlas.Find("route_dot")!;

    /// <param name="strength">1 is the whole width; it gets thinner towards 0.</param>
    public void Draw(Canvas canvas, IReadOnlyList<Vector2> points, Vector2 tip, Color bright, Color dark, in Matrix3x2 toWorld, float strength)
    {
        var start = points[0];
        DrawLine(canvas, points, tip, Border * strength, dark, toWorld);
        DrawDot(canvas, start, StartBorder * strength, dark, toWorld);
        DrawLine(canvas, points, tip, Line * strength, Color.White, toWorld);
        DrawDot(canvas, start, StartLine * strength, Color.White, toWorld);
        DrawDots(canvas, points, tip, Dot * strength, bright, toWorld);
        DrawDot(canvas, start, StartRing * strength, bright, toWorld);
        DrawDot(canvas, start, StartCore * strength, Color.White, toWorld);
    }

    void DrawLine(Canvas canvas, IReadOnlyList<Vector2> points, Vector2 tip, float width, Color color, in Matrix3x2 toWorld)
    {
        for (var i = 0; i < points.Count; i++)
        {
            var to = i + 1 < points.Count ? points[i + 1] : tip;
            DrawPiece(canvas, points[i], to, width, color, toWorld);
            DrawDot(canvas, to, width, color, toWorld);
        }
    }

    void DrawPiece(Canvas canvas, Vector2 from, Vector2 to, float width, Color color, in Matrix3x2 toWorld)
    {
        var way = to - from;
        if (way == Vector2.Zero)
            return;
        var side = new Vector2(-way.Y, way.X) * (width / 2 / way.Length());
        var (x, y, w, h) = white.Source;
        canvas.Quad(white.Texture, (x, y, w, h), Vector2.Transform(from + side, toWorld), Vector2.Transform(to + side, toWorld),
            Vector2.Transform(to - side, toWorld), Vector2.Transform(from - side, toWorld), color, color);
    }

    void DrawDots(Canvas canvas, IReadOnlyList<Vector2> points, Vector2 tip, float size, Color color, in Matrix3x2 toWorld)
    {
        var next = StartRing;
        for (var i = 0; i < points.Count; i++)
        {
            var to = i + 1 < points.Count ? points[i + 1] : tip;
            var length = Vector2.Distance(points[i], to);
            for (; next <= length; next += DotPitch)
                DrawDot(canvas, Vector2.Lerp(points[i], to, next / length), size, color, toWorld);
            next -= length;
        }
    }

    void DrawDot(Canvas canvas, Vector2 at, float size, Color color, in Matrix3x2 toWorld) =>
        canvas.Draw(dot, Rect.Around(at, new(size)), toWorld, color);
}
