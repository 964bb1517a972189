using System.Numerics;

namespace Zuno.Engine;

/// <summary>Shows a whole texture, such as a downloaded picture.</summary>
public sealed class TextureView : Widget
{
    Vector2? size;

    public Texture? Texture { get; set => Set(ref field, value); }

    public override Vector2 Size
    {
        get => size ?? (Texture == null ? Vector2.Zero : new(Texture.Width, Texture.Height));
        set => Set(ref size, value);
    }

    protected internal override int? Version => Changes;

    public void MakePixelPerfect() => Set(ref size, null);

    protected internal override void Prepare(Canvas canvas)
    {
        if (Texture != null)
            canvas.Prepare(Texture);
    }

    protected internal override void Draw(Canvas canvas, in Matrix3x2 toWorld, float alpha)
    {
        if (Texture == null)
            return;
        var tint = Color.WithAlpha(Color.A * alpha);
        var area = Area;
        canvas.Quad(Texture, (0, 0, Texture.Width, Texture.Height),
            Vector2.Transform(new(area.X, area.Top), toWorld), Vector2.Transform(new(area.Right, area.Top), toWorld),
            Vector2.Transform(new(area.Right, area.Y), toWorld), Vector2.Transform(new(area.X, area.Y), toWorld), tint, tint);
    }
}
