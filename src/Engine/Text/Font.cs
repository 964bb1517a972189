using System.Globalization;
using System.Text;
using SkiaSharp;

namespace Zuno.Engine;

/// <summary>One typeface of the game. Characters that it lacks come from its stand-ins.</summary>
public sealed class Font
{
    // Glyphs are measured large and without hinting, so that one width holds at every size.
    const float MeasuringSize = 256;

    /// <summary>Keyboards write the first, Japanese fonts have the second, and both look the same.</summary>
    static readonly Rune FullWidthTilde = new('～'), WaveDash = new('〜');

    /// <summary>Stands for what no font has, such as a little picture in a player's name.</summary>
    static readonly Rune Star = new('★');

    static readonly Rune Space = new(' ');

    readonly Lazy<SKTypeface> typeface;
    readonly Lazy<SKFont> measuring;
    readonly Dictionary<Rune, Glyph> glyphs = [];

    /// <param name="scale">Evens out typefaces that look larger or smaller than others of the same size.</param>
    public Font(string name, string file, float scale = 1)
    {
        Name = name;
        Scale = scale;
        typeface = new(() => SKTypeface.FromFile(file) ?? throw new FileNotFoundException($"No font in '{file}'"));
        measuring = new(() => MakeFont(MeasuringSize));
    }

    internal readonly record struct Glyph(Font Font, ushort Id, float Advance);

    public string Name { get; }

    public float Scale { get; }

    /// <summary>Draws what stands between [b] and [/b]; this font itself when null.</summary>
    public Font? Bold { get; init; }

    /// <summary>Asked in this order for characters that this font lacks.</summary>
    public IReadOnlyList<Font> StandIns { get; set; } = [];

    /// <summary>The glyph of a character, its width in shares of the text size.</summary>
    internal Glyph Find(Rune character)
    {
        if (!glyphs.TryGetValue(character, out var glyph))
            glyphs[character] = glyph = Search(character) ?? (IsUnseen(character) ? Find(Space) with { Advance = 0 } : character == Star ? new(this, 0, Measure(0)) : Find(Star));
        return glyph;
    }

    /// <summary>Whether this font or a stand-in has it.</summary>
    internal bool Has(Rune character) => Search(character) != null;

    Glyph? Search(Rune character)
    {
        foreach (var font in (IEnumerable<Font>)[this, .. StandIns])
        {
            if (font.measuring.Value.GetGlyph(character.Value) is not 0 and var id)
                return new(font, id, font.Measure(id));
        }
        return character == FullWidthTilde ? Search(WaveDash) : null;
    }

    /// <summary>It joins or changes the character before it.</summary>
    static bool IsUnseen(Rune character) => Rune.GetUnicodeCategory(character)
        is UnicodeCategory.Format or UnicodeCategory.Control or UnicodeCategory.NonSpacingMark or UnicodeCategory.EnclosingMark or UnicodeCategory.ModifierSymbol;

    internal SKFont MakeFont(float size) => new(typeface.Value, size)
    {
        Hinting = SKFontHinting.None,
        Subpixel = true,
        LinearMetrics = true,
        Edging = SKFontEdging.Antialias,
    };

    float Measure(ushort id)
    {
        Span<float> width = [0];
        measuring.Value.GetGlyphWidths([id], width, []);
        return width[0] / MeasuringSize * Scale;
    }
}
