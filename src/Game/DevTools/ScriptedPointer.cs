using System.Numerics;
using Zuno.Engine;

namespace Zuno.Game;

/// <summary>What scripts and bots do with the pointer.</summary>
static class ScriptedPointer
{
    public static IEnumerator<Wait> Click(Vector2 at)
    {
        World.Current.Input.Press(at);
        yield return Wait.NextFrame;
        World.Current.Input.Release(at);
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
    /// <param name="control">Such as "BTN_Ok", or "TB_Goods 1 BTN_Buy" for the one in the second row of a list.</param>
    public static Vector2? Find(string control) => control.Split(' ') switch
    {
        [var list, var row, var name] => Rows(list).ElementAtOrDefault(int.Parse(row)) is { } cell ? FindBelow(cell, name) : null,
        _ => World.Current.Roots.Select(root => FindBelow(root, control)).FirstOrDefault(static place => place != null),
    };

    static IReadOnlyList<SceneObject> Rows(string list) => World.Current.FindActive(list)?.GetBelow<UITableView>()?.GetCellList() ?? [];

    static Vector2? FindBelow(SceneObject from, string name)
    {
        if (!from.ActiveInHierarchy)
            return null;
        if (from.Name == name && from.GetBelow<HitArea>() is { } area)
        {
            var middle = Vector2.Transform(area.Area.Center, area.Object.ToWorld);
            if (World.Current.Drawing.Hit(middle) == area)
                return middle;
        }
        return from.Children.Select(child => FindBelow(child, name)).FirstOrDefault(static place => place != null);
    }
}
