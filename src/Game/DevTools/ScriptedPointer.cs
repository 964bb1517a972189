using System.Numerics;
using Zuno.Engine;

namespace Zuno.Game;

/// <summary>What scripts and bots do with the pointer.</summary>
static class ScriptedPointer
{
    public static IEnumerator<Wait> Click(Vector2 at)
    {
        yield return Wait.Run(Press(at));
        yield return Wait.Run(Release());
    }

    public static IEnumerator<Wait> Press(Vector2 at)
    {
        World.Current.Input.Press(at);
        yield return Wait.NextFrame;
    }

    /// <summary>Moves on from where the pointer is.</summary>
    public static IEnumerator<Wait> MoveTo(Vector2 to, float seconds)
    {
        var (input, time) = (World.Current.Input, World.Current.Time);
        var (from, start) = (input.Position, time.RealNow);
        for (var share = 0f; share < 1;)
        {
            share = Math.Min(1, (float)(time.RealNow - start) / seconds);
            input.Move(Vector2.Lerp(from, to, share));
            yield return Wait.NextFrame;
        }
    }

    public static IEnumerator<Wait> Release()
    {
        World.Current.Input.Release(World.Current.Input.Position);
        yield return Wait.NextFrame;
    }

    /// <summary>The middle of the first control of this name that a click reaches.</summary>
    /// <param name="control">Such as "BTN_Ok". Names of objects around it may come first, and the numbers of rows, from 0: "TB_Ruby 1 BTN_Buy".</param>
    public static Vector2? Find(string control)
    {
        var path = control.Split(' ', StringSplitOptions.RemoveEmptyEntries);
        return World.Current.Roots.Select(root => Find(root, path)).FirstOrDefault(static place => place != null);
    }

    static Vector2? Find(SceneObject from, string[] path)
    {
        if (!from.ActiveInHierarchy)
            return null;
        if (from.Name == path[0] && FindIn(from, path[1..]) is { } place)
            return place;
        return from.Children.Select(child => Find(child, path)).FirstOrDefault(static place => place != null);
    }

    static Vector2? FindIn(SceneObject found, string[] rest)
    {
        if (rest.Length == 0)
            return found.GetBelow<HitArea>() is { } area && World.Current.Input.IsFor(area, area.Middle) && World.Current.Drawing.Hit(area.Middle) == area ? area.Middle : null;
        if (int.TryParse(rest[0], out var row))
            return found.GetBelow<UITableView>()?.GetCellList().ElementAtOrDefault(row) is { } cell ? FindIn(cell, rest[1..]) : null;
        return found.Children.Select(child => Find(child, rest)).FirstOrDefault(static place => place != null);
    }
}
