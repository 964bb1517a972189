/*
 * Samples a Catmull-Rom curve through the points into short straight pieces. The constructor
 * measures the distance to each sample once, and At only reads those sums. Walking by distance
 * keeps the speed even where points lie unevenly.
 */
using System.Numerics;

namespace Zuno.Engine;

/// <summary>A curve through some points, on which equal shares are equal distances.</summary>
sealed class Route
{
    const int Samples = 10;

    /// <summary>
    /// ways[i] is the distance along the pieces from the start to places[i], so both lists must
    /// grow together.
    /// </summary>
    readonly List<Vector2> places = [];
    readonly List<float> ways = [0];

    public Route(IReadOnlyList<Vector2> points)
    {
        places.Add(points[0]);
        for (var i = 1; i < points.Count; i++)
        {
            // The first and last corner have no neighbour on one side: the way is lengthened straight on.
            var before = i > 1 ? points[i - 2] : 2 * points[0] - points[1];
            var after = i < points.Count - 1 ? points[i + 1] : 2 * points[i] - points[i - 1];
            for (var sample = 1; sample <= Samples; sample++)
                places.Add(CatmullRom(before, points[i - 1], points[i], after, sample / (float)Samples));
        }
        for (var i = 1; i < places.Count; i++)
            ways.Add(ways[i - 1] + Vector2.Distance(places[i - 1], places[i]));
    }

    public Vector2 At(float share)
    {
        // With ways 0, 4, 10 a share of 0.7 gives 7: next is 2, halfway along that piece.
        var way = share * ways[^1];
        var next = 1;
        while (next < places.Count - 1 && ways[next] < way)
            next++;
        // A single point makes no piece.
        if (next >= places.Count)
            return places[0];
        // Equal points give length 0, which mustn't divide. Lerp doesn't clamp, so shares outside
        // 0 to 1 run straight on.
        var length = ways[next] - ways[next - 1];
        return length == 0 ? places[next] : Vector2.Lerp(places[next - 1], places[next], (way - ways[next - 1]) / length);
    }

    static Vector2 CatmullRom(Vector2 a, Vector2 b, Vector2 c, Vector2 d, float t) =>
        0.5f * (2 * b + (c - a) * t + (2 * a - 5 * b + 4 * c - d) * (t * t) + (3 * b - a - 3 * c + d) * (t * t * t));
}
