using System.Numerics;

namespace Zuno.Engine;

/// <summary>Shows one picture of an atlas.</summary>
public class SpriteView : Widget
{
    Vector2? size;
    Atlas? atlas;

    /// <summary>Where <see cref="SpriteName"/> finds pictures; that of the present picture until it is set.</summary>
    public Atlas? Atlas { get => atlas ?? Sprite?.Atlas; set => atlas = value; }

    public Sprite? Sprite { get; set => Set(ref field, value); }

    /// <summary>The name of the picture in its atlas. A name that isn't there shows nothing.</summary>
    public string SpriteName
    {
        get => Sprite?.Name ?? "";
        set
        {
            if (Sprite?.Name == value && Sprite.Atlas == Atlas)
                return;
            Sprite = Atlas?.Find(value);
            if (Sprite == null && value != "")
                Log.Warning($"'{Object}' shows nothing: the atlas '{Atlas?.Name}' has no '{value}'");
        }
    }

    /// <summary>The picture's own size until it is set.</summary>
    public override Vector2 Size { get => size ?? Sprite?.Size ?? Vector2.Zero; set => Set(ref size, value); }

    /// <summary>Repeats the middle instead of stretching it.</summary>
    public bool Tiled { get; set => Set(ref field, value); }

    [LayoutName("mirror")]
    public bool Mirrored { get; set => Set(ref field, value); }

    /// <summary>The share of the picture that is seen, from its left end on.</summary>
    public float Fill { get; set => Set(ref field, value); } = 1;

    /// <summary>Keeps the proportions of the picture within its size.</summary>
    public bool Fits { get; set => Set(ref field, value); }

    protected internal override int? Version => Changes;

    /// <summary>Takes the picture's own size again.</summary>
    public void MakePixelPerfect() => Set(ref size, null);

    protected internal override void Draw(Canvas canvas, in Matrix3x2 toWorld, float alpha)
    {
        if (Sprite == null || Fill <= 0)
            return;
        var tint = Color.WithAlpha(Color.A * alpha);
        var area = Fits ? Rect.Around(Area.Center, Sprite.Size * MathF.Min(Size.X / Sprite.Size.X, Size.Y / Sprite.Size.Y)) : Area;
        var place = Mirrored ? Matrix3x2.CreateScale(-1, 1, area.Center) * toWorld : toWorld;
        if (Fill < 1)
            SpritePainter.DrawPart(canvas, Sprite, Cut(Rect.Around(Vector2.Zero, Sprite.Size)), Cut(area), place, tint);
        else if (Tiled || Sprite.Slices != default)
            SpritePainter.DrawSliced(canvas, Sprite, area, Tiled, place, tint);
        else
            SpritePainter.DrawPart(canvas, Sprite, Rect.Around(Vector2.Zero, Sprite.Size), area, place, tint);
    }

    protected internal override void Prepare(Canvas canvas)
    {
        if (Sprite != null)
            canvas.Prepare(Sprite.Texture);
    }

    Rect Cut(Rect area) => new(area.X, area.Y, area.Width * Fill, area.Height);
}
