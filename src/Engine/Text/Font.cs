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
        if (glyphs.TryGetValue(character, out var glyph))
            return glyph;
        var font = this;
        var id = measuring.Value.GetGlyph(character.Value);
        for (var i = 0; id == 0 && i < StandIns.Count; i++)
        {
            id = StandIns[i].measuring.Value.GetGlyph(character.Value);
            font = id == 0 ? this : StandIns[i];
        }
        return glyphs[character] = id == 0 && character == FullWidthTilde ? Find(WaveDash) : new(font, id, font.Measure(id));
    }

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
