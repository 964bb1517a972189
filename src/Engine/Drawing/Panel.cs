using System.Numerics;

namespace Zuno.Engine;

/// <summary>A group of widgets that is drawn as one layer, and may clip what lies in it.</summary>
public sealed class Panel : Component
{
    int depth;
    int? sortingOrder;

    public int Depth
    {
        get => depth;
        set
        {
            depth = value;
            Reorder();
        }
    }

    /// <summary>Its place among panels, figures and particles; the depth when it is not set.</summary>
    public int SortingOrder
    {
        get => sortingOrder ?? depth;
        set
        {
            sortingOrder = value;
            Reorder();
        }
    }

    /// <summary>Size of the clip window; (0, 0) doesn't clip.</summary>
    public Vector2 ClipSize { get; set; }

    /// <summary>Middle of the clip window, in the panel's own space.</summary>
    public Vector2 ClipCenter { get; set; }

    /// <summary>Moves the clip window against the panel; a scrolled panel moves one way and its window the other.</summary>
    public Vector2 ClipOffset
    {
        get;
        set
        {
            if (field == value)
                return;
            field = value;
            ClipMoved?.Invoke(this);
        }
    }

    public event Action<Panel>? ClipMoved;

    public bool Clips => ClipSize != Vector2.Zero;

    /// <summary>The clip window in the panel's own space.</summary>
    public Rect ClipWindow => Rect.Around(ClipCenter + ClipOffset, ClipSize);

    /// <summary>The clip window on the screen.</summary>
    public Rect ClipArea
    {
        get
        {
            var area = ClipWindow;
            var toWorld = Object.ToWorld;
            var a = Vector2.Transform(new(area.X, area.Y), toWorld);
            var b = Vector2.Transform(new(area.Right, area.Top), toWorld);
            return Rect.FromEdges(MathF.Min(a.X, b.X), MathF.Min(a.Y, b.Y), MathF.Max(a.X, b.X), MathF.Max(a.Y, b.Y));
        }
    }

    void Reorder()
    {
        if (!Gone)
            Object.World?.Drawing.Reorder();
    }
}
