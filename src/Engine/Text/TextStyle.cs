namespace Zuno.Engine;

/// <summary>The colours of a text: fill from top to bottom, outlines in drawing order, and a shadow. Widths are shares of the text size.</summary>
public readonly record struct TextStyle(Color Top, Color Bottom)
{
    public TextStyle(Color fill) : this(fill, fill) { }

    public IReadOnlyList<TextRing> Rings { get; init; } = [];

    public TextShadow? Shadow { get; init; }
}

/// <summary>A round outline of this width outside the letters.</summary>
public readonly record struct TextRing(float Width, Color Color);

/// <summary>The widest outline once more, lower; the letters themselves when there is none.</summary>
public readonly record struct TextShadow(float Lower, Color Color);
