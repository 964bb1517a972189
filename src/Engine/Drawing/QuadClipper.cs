using System.Numerics;

namespace Zuno.Engine;

/// <summary>Cuts quads at the clip areas in force, so that no batch ends for a clip.</summary>
sealed class QuadClipper(QuadClipper.Receiver receive)
{
    const int MostCorners = 8;

    readonly Stack<Rect> outer = [];
    readonly BatchVertex[] polygon = new BatchVertex[MostCorners];
    readonly BatchVertex[] next = new BatchVertex[MostCorners];
    Vector2 low;
    Vector2 high;

    /// <summary>The part of the screen in which anything shows now.</summary>
    public Rect Area { get; private set; }

    public delegate void Receiver(in BatchVertex a, in BatchVertex b, in BatchVertex c, in BatchVertex d);

    public void Reset(Rect screen)
    {
        outer.Clear();
        Set(screen);
    }

    public void Push(Rect clip)
    {
        outer.Push(Area);
        Set(Area.Intersection(clip));
    }

    public void Pop() => Set(outer.Pop());

    /// <summary>Whether a box may show at all.</summary>
    public bool Touches(Vector2 boxLow, Vector2 boxHigh) =>
        boxLow.X < high.X && boxLow.Y < high.Y && boxHigh.X > low.X && boxHigh.Y > low.Y;

    /// <summary>Whether a box needs no cut. The edge of the screen itself cuts without our help.</summary>
    public bool Contains(Vector2 boxLow, Vector2 boxHigh) =>
        outer.Count == 0 || boxLow.X >= low.X && boxLow.Y >= low.Y && boxHigh.X <= high.X && boxHigh.Y <= high.Y;

    /// <summary>Hands on what lies inside.</summary>
    public void Clip(in BatchVertex a, in BatchVertex b, in BatchVertex c, in BatchVertex d)
    {
        (polygon[0], polygon[1], polygon[2], polygon[3]) = (a, b, c, d);
        if (Vector2.DistanceSquared(a.Place + c.Place, b.Place + d.Place) < 0.001f)
        {
            ClipPolygon(4);
            return;
        }
        // A picture bends along the diagonal of a quad whose sides are not parallel.
        ClipPolygon(3);
        (polygon[0], polygon[1], polygon[2]) = (a, c, d);
        ClipPolygon(3);
    }

    void Set(Rect clip)
    {
        Area = clip;
        low = new(clip.X, clip.Y);
        high = new(clip.Right, clip.Top);
    }

    void ClipPolygon(int corners)
    {
        corners = Cut(corners, new(1, 0), low.X);
        corners = Cut(corners, new(-1, 0), -high.X);
        corners = Cut(corners, new(0, 1), low.Y);
        corners = Cut(corners, new(0, -1), -high.Y);
        for (var i = 1; i + 1 < corners; i += 2)
            receive(polygon[0], polygon[i], polygon[i + 1], polygon[Math.Min(i + 2, corners - 1)]);
    }

    /// <summary>Keeps the part in which the place along the normal is at least the limit.</summary>
    int Cut(int corners, Vector2 normal, float limit)
    {
        var kept = 0;
        for (var i = 0; i < corners; i++)
        {
            ref var from = ref polygon[i];
            ref var to = ref polygon[(i + 1) % corners];
            var fromInside = Vector2.Dot(from.Place, normal) - limit;
            var toInside = Vector2.Dot(to.Place, normal) - limit;
            if (fromInside >= 0)
                next[kept++] = from;
            if (fromInside >= 0 != toInside >= 0)
                next[kept++] = Between(from, to, fromInside / (fromInside - toInside));
        }
        next.AsSpan(0, kept).CopyTo(polygon);
        return kept;
    }

    static BatchVertex Between(in BatchVertex from, in BatchVertex to, float share)
    {
        uint color = 0;
        for (var shift = 0; shift < 32; shift += 8)
        {
            var (a, b) = (from.Color >> shift & 0xFF, to.Color >> shift & 0xFF);
            color |= (uint)(a + (b - (float)a) * share + 0.5f) << shift;
        }
        return new(Vector2.Lerp(from.Place, to.Place, share), from.Slot, color, Vector2.Lerp(from.Source, to.Source, share));
    }
}
