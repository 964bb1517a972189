using System.Numerics;

namespace Zuno.Engine;

/// <summary>Something that shows.</summary>
public abstract class Drawable : Ordered
{
    /// <summary>Tints the whole of it; its alpha holds for this component alone. The colour of a label's letters is its <see cref="Label.Fill"/>.</summary>
    public Color Color { get; set => Set(ref field, value); } = Color.White;

    /// <summary>Another number after each change of what it shows; null for what may change by itself in any frame.</summary>
    protected internal virtual int? Version => null;

    /// <summary>What it left in the last frame.</summary>
    internal Imprint Imprint;

    /// <summary>Counts what <see cref="Set"/> has changed.</summary>
    protected int Changes { get; private set; }

    /// <param name="alpha">The opacity that it has from all above it.</param>
    protected internal abstract void Draw(Canvas canvas, in Matrix3x2 toWorld, float alpha);

    /// <summary>Asks for the textures and letters that it will need.</summary>
    protected internal virtual void Prepare(Canvas canvas) { }

    internal override void Attach(SceneObject owner)
    {
        base.Attach(owner);
        Imprint = default; // a copy brings that of its original
    }

    protected void Set<T>(ref T field, T value)
    {
        if (EqualityComparer<T>.Default.Equals(field, value))
            return;
        field = value;
        Changes++;
    }
}
