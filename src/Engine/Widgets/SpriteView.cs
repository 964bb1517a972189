using System.Numerics;

namespace Zuno.Engine;

public enum FillFrom { Left, Right, Bottom, Top }

/// <summary>Shows one picture of an atlas.</summary>
public class SpriteView : Widget
{
    Vector2? size;
    Atlas? atlas;

    /// <summary>Where <see cref="SpriteName"/> finds pictures; that of the present picture until it is set.</summary>
    public Atlas? Atlas { get => atlas ?? Sprite?.Atlas; set => atlas = value; }

    public Sprite? Sprite { get; set; }

    /// <summary>The name of the picture in its atlas. A name that isn't there shows nothing.</summary>
    public string SpriteName
    {
        get => Sprite?.Name ?? "";
        set
        {
            if (Sprite?.Name == value)
                return;
            Sprite = Atlas?.Find(value);
            if (Sprite == null && value != "")
                Log.Warning($"'{Object}' shows nothing: the atlas '{Atlas?.Name}' has no '{value}'");
        }
    }

    /// <summary>The picture's own size until it is set.</summary>
    public override Vector2 Size { get => size ?? Sprite?.Size ?? Vector2.Zero; set => size = value; }

    /// <summary>Repeats the middle instead of stretching it.</summary>
    public bool Tiled { get; set; }

    [LayoutName("mirror")]
    public bool Mirrored { get; set; }

    /// <summary>The share of the picture that is seen, from <see cref="FillFrom"/> on.</summary>
    public float Fill { get; set; } = 1;

    public FillFrom FillFrom { get; set; }

    /// <summary>Takes the picture's own size again.</summary>
    public void MakePixelPerfect() => size = null;

    protected internal override void Draw(Canvas canvas, in Matrix3x2 toWorld, float alpha)
    {
        if (Sprite == null || Fill <= 0)
            return;
        var tint = Color.WithAlpha(Color.A * alpha);
        var place = Mirrored ? Matrix3x2.CreateScale(-1, 1, Area.Center) * toWorld : toWorld;
        if (Fill < 1)
            SpritePainter.DrawPart(canvas, Sprite, Cut(Rect.Around(Vector2.Zero, Sprite.Size)), Cut(Area), place, tint);
        else if (Tiled || Sprite.Slices != default)
            SpritePainter.DrawSliced(canvas, Sprite, Area, Tiled, place, tint);
        else
            SpritePainter.DrawPart(canvas, Sprite, Rect.Around(Vector2.Zero, Sprite.Size), Area, place, tint);
    }

    protected internal override void Prepare(Canvas canvas)
    {
        if (Sprite != null)
            canvas.Prepare(Sprite.Texture);
    }

    Rect Cut(Rect whole) => FillFrom switch
    {
        FillFrom.Left => whole with { Width = whole.Width * Fill },
        FillFrom.Right => new(whole.X + whole.Width * (1 - Fill), whole.Y, whole.Width * Fill, whole.Height),
        FillFrom.Bottom => whole with { Height = whole.Height * Fill },
        _ => new(whole.X, whole.Y + whole.Height * (1 - Fill), whole.Width, whole.Height * Fill),
    };
}
