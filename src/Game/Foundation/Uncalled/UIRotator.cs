using System.Numerics;
using Zuno.Engine;

namespace Zuno.Game;

/// <summary>Turns the upper end of its object to where it moves.</summary>
public sealed class UIRotator : Component
{
    Vector2 prevPos;

    protected override void OnStarted() => prevPos = Object.WorldPosition;

    protected override void OnLateFrame()
    {
        var moved = Object.WorldPosition - prevPos;
        if (moved == Vector2.Zero)
            return;
        Object.Rotation = float.RadiansToDegrees(MathF.Atan2(moved.Y, moved.X)) - 90;
        prevPos = Object.WorldPosition;
    }
}
