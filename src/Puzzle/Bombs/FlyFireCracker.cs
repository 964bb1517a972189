using System.Numerics;

namespace Zuno.Puzzle;

/// <summary>The way of a rocket: around its start until it heads for its target, then straight on. Angles are in degrees, 0 for a rocket that points up.</summary>
public sealed class FlyFireCracker
{
    public const float moveTime = 0.3f;
    public const float Seconds = moveTime + TargetSeconds;
    const float TargetSeconds = 0.2f;
    const float Radius = 30;
    const int CirclePoints = 12;

    /// <summary>Seconds from one point of the loop to the next.</summary>
    readonly float rotateStepTime;

    /// <summary>The points of the loop, the start first.</summary>
    public readonly List<Vector2> list_QuadPoints = new(2 * CirclePoints);

    public readonly Vector2 targetPos;

    /// <param name="cells">The distance of the two cells, along the longer side.</param>
    public FlyFireCracker(Vector2 start, Vector2 target, int cells)
    {
        // The rocket explodes a little before its target.
        targetPos = Vector2.Lerp(start, target, cells <= 2 ? cells * 0.45f : 0.9f);
        list_QuadPoints.Add(start);
        for (var i = 0; i < CirclePoints; i++)
        {
            var (sin, cos) = MathF.SinCos((60 + 30 * i) * MathF.PI / 180);
            list_QuadPoints.Add(start + Radius * new Vector2(cos, sin));
        }
        var further = Nearest() switch
        {
            0 or 4 => 0,
            < 4 and var point => point + 8,
            var point => point - 4,
        };
        for (var i = 1; i <= further; i++)
            list_QuadPoints.Add(list_QuadPoints[i]);
        rotateStepTime = moveTime / (list_QuadPoints.Count - 1);
    }

    /// <summary>Where the rocket is some seconds after its launch, and where it points.</summary>
    public (Vector2 Position, float Angle) At(float seconds)
    {
        var step = (int)(seconds / rotateStepTime);
        if (seconds < moveTime && step < list_QuadPoints.Count - 1)
            return Between(list_QuadPoints[step], list_QuadPoints[step + 1], seconds / rotateStepTime - step);
        return Between(list_QuadPoints[^1], targetPos, seconds < Seconds ? (seconds - moveTime) / TargetSeconds : 1);
    }

    /// <summary>The point of the loop that is nearest to the target; of equal ones the last.</summary>
    int Nearest()
    {
        var nearest = 0;
        for (var i = 1; i < list_QuadPoints.Count; i++)
        {
            if (Vector2.DistanceSquared(list_QuadPoints[i], targetPos) <= Vector2.DistanceSquared(list_QuadPoints[nearest], targetPos))
                nearest = i;
        }
        return nearest;
    }

    /// <summary>Every stretch starts slowly.</summary>
    static (Vector2, float) Between(Vector2 from, Vector2 to, float share) =>
        (Vector2.Lerp(from, to, 1 - MathF.Sqrt(1 - share * share)), VectorHelper.CalAngleAB(from, to) - 90);
}
