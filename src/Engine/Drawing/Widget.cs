using System.Numerics;

namespace Zuno.Engine;

/// <summary>A drawable part of the interface with a size and a pivot.</summary>
public abstract class Widget : Drawable
{
    /// <summary>Width and height in design units.</summary>
    public virtual Vector2 Size { get; set => Set(ref field, value); }

    /// <summary>The point of the widget that lies on its object's place: (0, 0) is the lower left corner, (1, 1) the upper right one.</summary>
    public Vector2 Pivot { get; set => Set(ref field, value); } = new(0.5f, 0.5f);

    /// <summary>What it covers, in its own space.</summary>
    public Rect Area => new(-Pivot.X * Size.X, -Pivot.Y * Size.Y, Size.X, Size.Y);
}
