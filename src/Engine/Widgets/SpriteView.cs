using System.Numerics;

namespace Zuno.Engine;

public enum FillFrom { Left, Right, Bottom, Top }

/// <summary>Shows one picture of an atlas.</summary>
public class SpriteView : Widget
{
    static readonly Rect whole = new(0, 0, 1, 1);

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

    /// <summary>The share of the picture that is seen, from <see cref="FillFrom"/> on.</summary>
    public float Fill { get; set => Set(ref field, value); } = 1;

    public FillFrom FillFrom { get; set => Set(ref field, value); }

    /// <summary>Cuts the picture to a part, in shares from its lower left corner.</summary>
    public Rect Clip { get; set => Set(ref field, value); } = whole;

    /// <summary>Keeps the proportions of the picture within its size.</summary>
    public bool Fits { get; set => Set(ref field, value); }

    protected internal override int? Version => Changes;

    /// <summary>Takes the picture's own size again.</summary>
    public void MakePixelPerfect() => Set(ref size, null);

    protected internal override void Draw(Canvas canvas, in Matrix3x2 toWorld, float alpha)
    {
        var seen = Filled().Intersection(Clip);
        if (Sprite == null || seen.Width <= 0 || seen.Height <= 0)
            return;
        var tint = Color.WithAlpha(Color.A * alpha);
        var area = Fits ? Rect.Around(Area.Center, Sprite.Size * MathF.Min(Size.X / Sprite.Size.X, Size.Y / Sprite.Size.Y)) : Area;
        var place = Mirrored ? Matrix3x2.CreateScale(-1, 1, area.Center) * toWorld : toWorld;
        if (seen != whole)
            SpritePainter.DrawPart(canvas, Sprite, Cut(Rect.Around(Vector2.Zero, Sprite.Size), seen), Cut(area, seen), place, tint);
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

    Rect Filled() => FillFrom switch
    {
        FillFrom.Left => new(0, 0, Fill, 1),
        FillFrom.Right => new(1 - Fill, 0, Fill, 1),
        FillFrom.Bottom => new(0, 0, 1, Fill),
        _ => new(0, 1 - Fill, 1, Fill),
    };

    static Rect Cut(Rect area, Rect shares) =>
        new(area.X + shares.X * area.Width, area.Y + shares.Y * area.Height, shares.Width * area.Width, shares.Height * area.Height);
}
