using System.Numerics;

namespace Zuno.Engine;

/// <summary>
/// Starts changes that run by themselves:
/// <code>
/// yield return icon.MoveTo(counter.Position, 0.5f).With(Ease.InCirc).After(0.1f);
/// block.ScaleTo(0, 0.2f).OnEnd(block.Destroy);
/// </code>
/// They start from the state in which they find the object when they begin.
/// </summary>
public static class Tweens
{
    /// <summary>Moves the object within its parent.</summary>
    public static Tween MoveTo(this SceneObject moved, Vector2 to, float seconds)
    {
        var from = to;
        return moved.Change(seconds, () => from = moved.Position, share => moved.Position = Vector2.Lerp(from, to, share));
    }

    /// <summary>Moves the object to a place on the screen.</summary>
    public static Tween MoveToWorld(this SceneObject moved, Vector2 to, float seconds)
    {
        var from = to;
        return moved.Change(seconds, () => from = moved.WorldPosition, share => moved.WorldPosition = Vector2.Lerp(from, to, share));
    }

    /// <summary>Moves the object in an arc of this height.</summary>
    public static Tween JumpTo(this SceneObject moved, Vector2 to, float height, float seconds)
    {
        var from = to;
        return moved.Change(seconds, () => from = moved.Position,
            share => moved.Position = Vector2.Lerp(from, to, share) + new Vector2(0, height * Ease.Jump.At(share)));
    }

    /// <summary>Moves the object along a curve through all points, beginning with the first.</summary>
    public static Tween MoveAlong(this SceneObject moved, IReadOnlyList<Vector2> points, float seconds)
    {
        var route = new Route(points);
        return moved.Change(seconds, null, share => moved.Position = route.At(share));
    }

    public static Tween ScaleTo(this SceneObject scaled, float to, float seconds) => scaled.ScaleTo(new Vector2(to), seconds);

    public static Tween ScaleTo(this SceneObject scaled, Vector2 to, float seconds)
    {
        var from = to;
        return scaled.Change(seconds, () => from = scaled.Scale, share => scaled.Scale = Vector2.Lerp(from, to, share));
    }

    /// <summary>Turns the object to an angle, counter-clockwise for a larger one.</summary>
    public static Tween TurnTo(this SceneObject turned, float degrees, float seconds)
    {
        var from = degrees;
        return turned.Change(seconds, () => from = turned.Rotation, share => turned.Rotation = from + (degrees - from) * share);
    }

    /// <summary>Changes the opacity of the object and all below it.</summary>
    public static Tween FadeTo(this SceneObject faded, float alpha, float seconds)
    {
        var from = alpha;
        return faded.Change(seconds, () => from = faded.Alpha, share => faded.Alpha = from + (alpha - from) * share);
    }

    public static Tween ColorTo(this Drawable coloured, Color to, float seconds)
    {
        var from = to;
        return coloured.Object.Change(seconds, () => from = coloured.Color, share => coloured.Color = Color.Lerp(from, to, share));
    }

    /// <summary>Shows all numbers between two, for as long as the object lives.</summary>
    public static Tween Count(this SceneObject owner, float from, float to, float seconds, Action<float> show) =>
        owner.Change(seconds, null, share => show(from + (to - from) * share));

    public static Tween With(this Tween tween, Ease ease)
    {
        tween.Ease = ease;
        return tween;
    }

    /// <param name="rounds">0 goes on until it is stopped.</param>
    /// <param name="turnsBack">Goes back every second time, instead of beginning at the start again.</param>
    public static Tween Loop(this Tween tween, int rounds = 0, bool turnsBack = false)
    {
        (tween.Rounds, tween.TurnsBack) = (rounds, turnsBack);
        return tween;
    }

    public static Tween After(this Tween tween, float seconds)
    {
        tween.Delay = seconds;
        return tween;
    }

    public static Tween OnEnd(this Tween tween, Action action)
    {
        tween.Ended += action;
        return tween;
    }

    /// <summary>Brings all tweens of the object to their end at once.</summary>
    public static void CompleteTweens(this SceneObject changed) => changed.World?.Tweens.Each(changed, static tween => tween.Complete());

    /// <summary>Ends all tweens of the object where they are.</summary>
    public static void StopTweens(this SceneObject changed) => changed.World?.Tweens.Each(changed, static tween => tween.Stop());

    static Tween Change(this SceneObject owner, float seconds, Action? begin, Action<float> show)
    {
        var tween = new Tween(owner, seconds, begin, show);
        (owner.World ?? throw new InvalidOperationException($"'{owner}' is in no world")).Tweens.Add(tween);
        return tween;
    }
}
