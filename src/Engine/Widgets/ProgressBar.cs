using System.Numerics;

namespace Zuno.Engine;

/// <summary>A bar whose filling child "Fill" shows a share. A sliced filling grows, another one is cut.</summary>
public class ProgressBar : Component
{
    Vector2 full;
    Vector2 start;

    /// <summary>The filling; the child "Fill" when it isn't set.</summary>
    public SpriteView? Filling { get; set; }

    /// <summary>The filling is never shorter than this, so that its round ends stay whole.</summary>
    public float Least { get; set; } = 24;

    /// <summary>0 to 1.</summary>
    public float Value
    {
        get;
        set
        {
            value = Math.Clamp(value, 0, 1);
            if (field == value)
                return;
            field = value;
            Show();
            ValueChanged();
        }
    }

    protected override void OnCreated() => Show();

    protected virtual void ValueChanged() { }

    void Show()
    {
        Filling ??= Object.Find("Fill")?.Get<SpriteView>();
        if (Filling == null)
            return;
        if (full == Vector2.Zero)
        {
            full = Filling.Size;
            start = Filling.Object.Position - new Vector2(full.X * Filling.Pivot.X, 0);
        }
        Filling.Enabled = Value > 0;
        if (Filling.Sprite is not { Slices.Left: > 0 })
        {
            Filling.Fill = Value;
            return;
        }
        var width = MathF.Max(MathF.Min(Least, full.X), full.X * Value);
        Filling.Size = full with { X = width };
        Filling.Object.Position = start + new Vector2(width * Filling.Pivot.X, 0);
    }
}
