using System.Numerics;

namespace Zuno.Engine;

/// <summary>Draws a line through points, with round joints and ends, or a row of dots along it. Several of them on one way make a line with a rim and a core.</summary>
public sealed class StrokeView : Drawable
{
    /// <summary>A round white picture; its atlas has one named "white" too.</summary>
    public Sprite? Dot { get; set; }

    /// <summary>x and y of each point, in turn.</summary>
    public float[] Points { get; set; } = [];

    public float Width { get; set; } = 13;

    /// <summary>The distance of the dots; 0 draws a line.</summary>
    public float Gap { get; set; }

    /// <summary>The part that is seen, from the first point on.</summary>
    public float Share { get; set; } = 1;

    /// <summary>Where the seen part ends.</summary>
    public Vector2 End => At(Share * Length);

    float Length
    {
        get
        {
            var length = 0f;
            for (var i = 1; i < Points.Length / 2; i++)
                length += Vector2.Distance(Point(i - 1), Point(i));
            return length;
        }
    }

    protected internal override void Prepare(Canvas canvas)
    {
        if (Dot != null)
            canvas.Prepare(Dot.Texture);
    }

    protected internal override void Draw(Canvas canvas, in Matrix3x2 toWorld, float alpha)
    {
        if (Dot == null || Points.Length < 4 || Share <= 0)
            return;
        var tint = Color.WithAlpha(Color.A * alpha);
        var left = Share * Length;
        if (Gap > 0)
        {
            for (var at = 0f; at <= left; at += Gap)
                DrawDot(canvas, At(at), toWorld, tint);
            return;
        }
        DrawDot(canvas, Point(0), toWorld, tint);
        for (var i = 1; i < Points.Length / 2 && left > 0; i++)
        {
            var way = Point(i) - Point(i - 1);
            var length = MathF.Min(left, way.Length());
            left -= length;
            way = Vector2.Normalize(way);
            var line = new Matrix3x2(way.X, way.Y, -way.Y, way.X, Point(i - 1).X, Point(i - 1).Y);
            canvas.Draw(Dot.Atlas!.Find("white")!, new(0, -Width / 2, length, Width), line * toWorld, tint);
            DrawDot(canvas, Point(i - 1) + way * length, toWorld, tint);
        }
    }

    void DrawDot(Canvas canvas, Vector2 at, in Matrix3x2 toWorld, Color tint) =>
        canvas.Draw(Dot!, Rect.Around(at, new(Width)), toWorld, tint);

    Vector2 Point(int index) => new(Points[2 * index], Points[2 * index + 1]);

    Vector2 At(float distance)
    {
        for (var i = 1; i < Points.Length / 2; i++)
        {
            var length = Vector2.Distance(Point(i - 1), Point(i));
            if (distance <= length)
                return Vector2.Lerp(Point(i - 1), Point(i), distance / length);
            distance -= length;
        }
        return Points.Length < 2 ? Vector2.Zero : Point(Points.Length / 2 - 1);
    }
}
