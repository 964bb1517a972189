using System.Numerics;

namespace Zuno.Engine;

/// <summary>A white band with dots that follows a moving layer.</summary>
/// <param name="dot">A white disc; its middle column makes a band with soft edges.</param>
sealed class Trail(float width, float seconds, Color core, Sprite dot)
{
    const int Points = 16;
    const float BandAlpha = 0.92f, GlowAlpha = 0.35f, GlowWidth = 1.7f, DotWidth = 0.36f, DotDistance = 1.1f;

    readonly Vector2[] places = new Vector2[Points];
    readonly float[] ways = new float[Points];

    /// <summary>Seconds that the band looks back.</summary>
    public float Seconds => seconds;

    /// <summary>To be filled before drawing: the last places of the layer at equal distances of time, the present one first.</summary>
    public Vector2[] Places => places;

    /// <param name="scale">The size of the whole effect.</param>
    public void Draw(Canvas canvas, Color color, float scale)
    {
        var wide = width * scale;
        for (var i = 1; i < Points; i++)
            ways[i] = ways[i - 1] + Vector2.Distance(places[i - 1], places[i]);
        if (ways[^1] < 1)
            return;
        DrawBand(canvas, wide * GlowWidth, color.WithAlpha(color.A * GlowAlpha));
        DrawBand(canvas, wide, Color.White.WithAlpha(color.A * BandAlpha));
        for (var way = 0f; way < ways[^1]; way += wide * DotDistance)
        {
            var size = new Vector2(wide * DotWidth * Narrowing(way));
            canvas.Draw(dot, Rect.Around(PlaceAt(way), size), Matrix3x2.Identity, core.WithAlpha(color.A));
        }
    }

    float Narrowing(float way) => MathF.Pow(Math.Max(0, 1 - way / ways[^1]), 0.6f);

    Vector2 PlaceAt(float way)
    {
        var next = 1;
        while (next < Points - 1 && ways[next] < way)
            next++;
        var step = ways[next] - ways[next - 1];
        return step == 0 ? places[next] : Vector2.Lerp(places[next - 1], places[next], (way - ways[next - 1]) / step);
    }

    void DrawBand(Canvas canvas, float wide, Color color)
    {
        var (x, y, sourceWidth, height) = dot.Source;
        var middle = x + sourceWidth / 2f;
        var side = SideAt(0) * (wide / 2);
        // The head is the front half of the disc.
        var front = new Vector2(side.Y, -side.X);
        canvas.Quad(dot.Texture, (middle, y, sourceWidth / 2f, height),
            places[0] + side, places[0] + side + front, places[0] - side + front, places[0] - side, color, color);
        for (var i = 1; i < Points; i++)
        {
            if (ways[i] == ways[i - 1])
                continue;
            var next = SideAt(i) * (wide / 2 * Narrowing(ways[i]));
            canvas.Quad(dot.Texture, (middle, y, 0, height), places[i - 1] + side, places[i] + next, places[i] - next, places[i - 1] - side, color, color);
            side = next;
        }
    }

    /// <summary>Across the way, to the left of someone who goes towards the head.</summary>
    Vector2 SideAt(int point)
    {
        var along = places[Math.Max(0, point - 1)] - places[Math.Min(Points - 1, point + 1)];
        for (var next = point; along == Vector2.Zero && next < Points - 1; next++)
            along = places[next] - places[next + 1];
        return along == Vector2.Zero ? Vector2.UnitY : Vector2.Normalize(new(-along.Y, along.X));
    }
}
