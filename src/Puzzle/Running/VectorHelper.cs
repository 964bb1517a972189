using System.Numerics;

namespace Zuno.Puzzle;

/// <summary>Directions, and the curved ways on which gains, bullets and rockets fly: start, a point between, end.</summary>
public static class VectorHelper
{
    /// <summary>The direction from one point to another in degrees, from 0 (right) counter-clockwise to below 360.</summary>
    public static float CalAngleAB(Vector2 a, Vector2 b)
    {
        var degrees = MathF.Atan2(b.Y - a.Y, b.X - a.X) * 180 / MathF.PI;
        return degrees < 0 ? degrees + 360 : degrees;
    }

    /// <summary>Over any point of the rectangle between the two ends.</summary>
    public static Vector2[] GetRandomPath(Vector2 src, Vector2 dest, Random random) =>
        [src, new(Between(src.X, dest.X, random), Between(src.Y, dest.Y, random)), dest];

    /// <summary>First away to the lower left.</summary>
    public static Vector2[] GetRandomLocalPathFly(Vector2 src, Vector2 dest, Random random) =>
        [src, new(src.X - Between(70, 120, random), src.Y - Between(30, 60, random)), dest];

    /// <summary>In a wide arc over the left.</summary>
    public static Vector2[] GetBombCirclePath(Vector2 src, Vector2 dest) =>
        [src, new(src.X + dest.X - 160, (src.Y + dest.Y) * 0.5f), dest];

    static float Between(float a, float b, Random random) => a + (b - a) * random.NextSingle();
}
