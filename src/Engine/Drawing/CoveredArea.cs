using System.Numerics;

namespace Zuno.Engine;

/// <summary>Measures what objects cover with their active widgets.</summary>
public static class CoveredArea
{
    /// <summary>The area of an object and all below it, in the space of its parent; null when it has no widget that is active.</summary>
    public static Rect? Of(SceneObject at)
    {
        var area = default(Rect?);
        Add(at, ref area);
        return area;
    }

    internal static void Add(SceneObject at, ref Rect? area) => Add(at, Matrix3x2.Identity, ref area);

    static void Add(SceneObject at, Matrix3x2 toSpace, ref Rect? area)
    {
        if (!at.Active)
            return;
        toSpace = Matrix3x2.CreateScale(at.Scale) * Matrix3x2.CreateTranslation(at.Position) * toSpace;
        var components = at.Components;
        for (var i = 0; i < components.Count; i++)
        {
            if (components[i] is not Widget widget)
                continue;
            var own = widget.Area;
            var a = Vector2.Transform(new(own.X, own.Y), toSpace);
            var b = Vector2.Transform(new(own.Right, own.Top), toSpace);
            var covered = Rect.FromEdges(a.X, a.Y, b.X, b.Y);
            area = area?.Union(covered) ?? covered;
        }
        var children = at.Children;
        for (var i = 0; i < children.Count; i++)
            Add(children[i], toSpace, ref area);
    }
}
