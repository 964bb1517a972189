using System.Numerics;

namespace Zuno.Engine;

/// <summary>Moves its object within the parent.</summary>
public sealed class PositionTween : ObjectTween
{
    public Vector2 From { get; set; }

    public Vector2 To { get; set; }

    protected override void Show(float share) => Object.Position = Vector2.Lerp(From, To, share);
}

/// <summary>Changes the size of its object.</summary>
public sealed class ScaleTween : ObjectTween
{
    public Vector2 From { get; set; } = Vector2.One;

    public Vector2 To { get; set; } = Vector2.One;

    protected override void Show(float share) => Object.Scale = Vector2.Lerp(From, To, share);
}

/// <summary>Turns its object; degrees, counter-clockwise.</summary>
public sealed class RotationTween : ObjectTween
{
    public float From { get; set; }

    public float To { get; set; }

    protected override void Show(float share) => Object.Rotation = From + (To - From) * share;
}

/// <summary>Changes the opacity of its object and all below it.</summary>
public sealed class AlphaTween : ObjectTween
{
    public float From { get; set; } = 1;

    public float To { get; set; } = 1;

    protected override void Show(float share) => Object.Alpha = Math.Clamp(From + (To - From) * share, 0, 1);
}

/// <summary>Tints what its object shows.</summary>
public sealed class ColorTween : ObjectTween
{
    Drawable? shown;

    public Color From { get; set; } = Color.White;

    public Color To { get; set; } = Color.White;

    protected override void Show(float share)
    {
        shown ??= this.Get<Drawable>();
        shown?.Color = Color.Lerp(From, To, share);
    }
}

/// <summary>Plays many tweens at once.</summary>
public static class ObjectTweenGroups
{
    /// <summary>Restarts all tweens on this object and below it.</summary>
    public static void RestartTweens(this SceneObject root)
    {
        foreach (var tween in root.GetAllBelow<ObjectTween>())
            tween.Restart();
    }
}
