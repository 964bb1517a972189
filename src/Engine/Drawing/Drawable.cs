using System.Numerics;

namespace Zuno.Engine;

/// <summary>Something that shows.</summary>
public abstract class Drawable : Ordered
{
    /// <summary>Tints the whole of it; its alpha holds for this component alone. The colour of a label's letters is its <see cref="Label.Fill"/>.</summary>
    public Color Color { get; set; } = Color.White;

    /// <param name="alpha">The opacity that it has from all above it.</param>
    protected internal abstract void Draw(Canvas canvas, in Matrix3x2 toWorld, float alpha);

    /// <summary>Asks for the textures and letters that it will need.</summary>
    protected internal virtual void Prepare(Canvas canvas) { }
}
