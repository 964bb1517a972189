using System.Numerics;

namespace Zuno.Engine;

/// <summary>Puts its active children into rows, or into one column of their own heights, in child order.</summary>
public sealed class GridLayout : Component, ILaidOut
{
    /// <summary>The distance between the middles of two neighbours; (0, 0) puts children by their own sizes.</summary>
    public Vector2 Cell { get; set; }

    /// <summary>Children in a row; 0 keeps all in one.</summary>
    public int Columns { get; set; } = 1;

    /// <summary>Room between children that are put by their own sizes.</summary>
    public float Gap { get; set; }

    /// <summary>Whether the middle of each row lies on the object's place; otherwise its left end does.</summary>
    public bool Centered { get; set; } = true;

    /// <summary>Asks for a new layout before the next picture.</summary>
    public void Reposition() => World.Drawing.NeedsLayout(this);

    public void Layout()
    {
        var shown = 0;
        foreach (var child in Object.Children)
            shown += child.Active ? 1 : 0;
        if (Cell == Vector2.Zero)
            Stack();
        else
            Fill(shown);
    }

    protected override void OnShown() => Reposition();

    void Fill(int shown)
    {
        var columns = Columns > 0 ? Columns : Math.Max(1, shown);
        var index = 0;
        foreach (var child in Object.Children)
        {
            if (!child.Active)
                continue;
            var inRow = Math.Min(columns, shown - index / columns * columns);
            var left = Centered ? -(inRow - 1) / 2f : 0;
            child.Position = new((left + index % columns) * Cell.X, -(index / columns) * Cell.Y);
            index++;
        }
    }

    void Stack()
    {
        var sideways = Columns != 1;
        var at = 0f;
        foreach (var child in Object.Children)
        {
            if (!child.Active || child.Get<Widget>() is not { } widget)
                continue;
            var length = sideways ? widget.Size.X * child.Scale.X : widget.Size.Y * child.Scale.Y;
            child.Position = sideways ? new(at + length / 2, child.Position.Y) : new(child.Position.X, -at - length / 2);
            at += length + Gap;
        }
        if (!Centered || !sideways)
            return;
        foreach (var child in Object.Children)
        {
            if (child.Active && child.Get<Widget>() != null)
                child.Position -= new Vector2((at - Gap) / 2, 0);
        }
    }
}
