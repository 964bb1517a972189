using System.Numerics;

namespace Zuno.Engine;

/// <summary>Shows a text. Its colours follow the look of the game: plain on paper, with a thick outline and a shadow on colour.</summary>
public class Label : Widget
{
    const float RimWidth = 0.225f;

    static readonly Color RimShadow = Color.Parse("#2E1647");

    readonly TextLayout layout = new() { Font = World.Current.Services.Fonts.Find("EN") };
    Color fill = Color.White;
    Color? bottom;
    Color? outline;
    Color? rim;
    float outlineWidth = 0.095f;
    float shadow = 0.07f;

    /// <summary>What is drawn, as it is.</summary>
    public string Printed { get => layout.Text; set => layout.Text = value; }

    public Font Font { get => layout.Font; set => layout.Font = value; }

    /// <summary>The size of the letters, before the area makes them shrink.</summary>
    [LayoutName("font")]
    public virtual float FontSize { get => layout.Size; set => layout.Size = value; }

    public TextOverflow Overflow { get => layout.Overflow; set => layout.Overflow = value; }

    public TextAlign Align { get => layout.Align; set => layout.Align = value; }

    public TextLevel Level { get => layout.Level; set => layout.Level = value; }

    public float LetterSpacing { get => layout.LetterSpacing; set => layout.LetterSpacing = value; }

    public float LineSpacing { get => layout.LineSpacing; set => layout.LineSpacing = value; }

    public int MaxLines { get => layout.MaxLines; set => layout.MaxLines = value; }

    public bool ReadsMarks { get => layout.ReadsMarks; set => layout.ReadsMarks = value; }

    /// <summary>Types a text out: <c>label.Count(0, label.LetterCount, seconds, letters => label.ShownLetters = (int)letters)</c>. Its lines stay as they are.</summary>
    public int ShownLetters { get => layout.ShownLetters; set => layout.ShownLetters = value; }

    public int LetterCount => layout.LetterCount;

    /// <summary>Whether nothing is to be seen of a letter.</summary>
    public bool IsBlank(int letter) => layout.IsBlank(letter);

    /// <summary>The colour of the letters. <see cref="Drawable.Color"/> only tints the whole label with its outlines.</summary>
    public Color Fill { get => fill; set => Restyle(ref fill, value); }

    /// <summary>The colour at the lower edge of the letters; the same as the upper one when it isn't set.</summary>
    public Color? Bottom { get => bottom; set => Restyle(ref bottom, value); }

    /// <summary>The colour of the outline and its shadow; null draws neither.</summary>
    public Color? Outline { get => outline; set => Restyle(ref outline, value); }

    /// <summary>In shares of the text size.</summary>
    public float OutlineWidth { get => outlineWidth; set => Restyle(ref outlineWidth, value); }

    /// <summary>The colour of a second, wider outline behind the first; big words have one.</summary>
    public Color? Rim { get => rim; set => Restyle(ref rim, value); }

    /// <summary>How much lower the outline is drawn once more, in shares of the text size; 0 draws no shadow.</summary>
    public float Shadow { get => shadow; set => Restyle(ref shadow, value); }

    protected internal override int? Version => Changes + layout.Changes;

    /// <summary>The room that the text takes around the object's place.</summary>
    public Rect PrintedArea
    {
        get
        {
            Fit();
            return layout.Printed;
        }
    }

    /// <summary>The size of the letters after the area made them shrink.</summary>
    public float PrintedSize
    {
        get
        {
            Fit();
            return layout.PrintedSize;
        }
    }

    /// <summary>Words that begin in one line and go on in the next.</summary>
    public int TornWords
    {
        get
        {
            Fit();
            return layout.TornWords;
        }
    }

    public int LineCount
    {
        get
        {
            Fit();
            return layout.LineCount;
        }
    }

    /// <summary>The address or name of the link at a point of the screen.</summary>
    public string? LinkAt(Vector2 point)
    {
        Fit();
        return Matrix3x2.Invert(Object.ToWorld, out var toLocal) ? layout.LinkAt(Vector2.Transform(point, toLocal)) : null;
    }

    protected internal override void Draw(Canvas canvas, in Matrix3x2 toWorld, float alpha)
    {
        Fit();
        layout.Draw(canvas, toWorld, Color.WithAlpha(Color.A * alpha));
    }

    protected internal override void Prepare(Canvas canvas)
    {
        Fit();
        layout.Prepare(canvas, Object.ToWorld);
    }

    void Fit() => layout.Area = Area;

    void Restyle<T>(ref T field, T value)
    {
        field = value;
        var rings = new List<TextRing>();
        if (rim is { } outer)
            rings.Add(new(RimWidth, outer));
        if (outline is { } inner)
            rings.Add(new(outlineWidth, inner));
        layout.Style = new TextStyle(fill, bottom ?? fill)
        {
            Rings = rings,
            Shadow = rings.Count > 0 && shadow > 0 ? new(shadow, rim == null ? rings[0].Color : RimShadow) : null,
        };
    }
}
