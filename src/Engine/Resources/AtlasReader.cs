using System.Globalization;
using SkiaSharp;

namespace Zuno.Engine;

/// <summary>Reads the index of an atlas that the content build packed.</summary>
public static class AtlasReader
{
    /// <param name="name">The atlas's name.</param>
    /// <param name="index">The text of its index file.</param>
    /// <param name="highQuality">Takes the large pages; the others are half as wide and high.</param>
    /// <param name="readPage">Gives a page's file by its name, when a window first draws it; null when there is none of that name.</param>
    public static Atlas Read(string name, ReadOnlySpan<char> index, bool highQuality, Func<string, SKData?> readPage)
    {
        var pages = new List<(Texture Texture, int Shrink)>();
        var sprites = new List<Sprite>();
        var scale = 1f;
        foreach (var line in index.EnumerateLines())
        {
            var fields = new Fields(line);
            var first = fields.Next();
            if (first.IsEmpty)
                continue;
            if (first is "scale")
                scale = fields.Number();
            else if (first is "page")
                pages.Add(ReadPage(fields, scale, highQuality, readPage));
            else
                sprites.Add(ReadSprite(first.ToString(), fields, scale, pages));
        }
        return new(name, sprites);
    }

    static (Texture, int) ReadPage(Fields fields, float scale, bool highQuality, Func<string, SKData?> readPage)
    {
        var file = fields.Next().ToString();
        var (width, height, qualities) = (fields.Whole(), fields.Whole(), fields.Whole());
        var shrink = qualities == 2 && !highQuality ? 2 : 1;
        // Figures are drawn smaller than their own units, so that their pages are as fine as all others.
        var fineness = qualities == 2 ? MathF.Max(scale, 2) : scale;
        var texture = new Texture(file, width / shrink, height / shrink, Read)
        {
            Premultiplied = qualities == 2,
            PixelsPerUnit = fineness / shrink,
            ReadSmallFile = ReadSmall,
        };
        return (texture, shrink);

        // Small pages have no half: then the texture is smaller than its file.
        SKData Read() => (shrink == 2 ? ReadSmall() : null) ?? readPage(file + ".webp")
            ?? throw new FileNotFoundException($"The page '{file}' is missing");

        SKData? ReadSmall() => readPage(file + ".half.webp");
    }

    static Sprite ReadSprite(string name, Fields fields, float scale, List<(Texture Texture, int Shrink)> pages)
    {
        var (texture, shrink) = pages[fields.Whole()];
        var (x, y, width, height) = (fields.Whole(), fields.Whole(), fields.Whole(), fields.Whole());
        var (left, top) = (fields.Whole() / scale, fields.Whole() / scale);
        var (fullWidth, fullHeight) = (fields.Number(), fields.Number());
        return new()
        {
            Name = name,
            Texture = texture,
            Source = (x / shrink, y / shrink, width / shrink, height / shrink),
            Size = new(fullWidth, fullHeight),
            Trimmed = new(left - fullWidth / 2, fullHeight / 2 - top - height / scale, width / scale, height / scale),
            Slices = fields.AtEnd ? default : new(fields.Number(), fields.Number(), fields.Number(), fields.Number()),
        };
    }

    /// <summary>The parts of a line between its tabs.</summary>
    ref struct Fields(ReadOnlySpan<char> line)
    {
        ReadOnlySpan<char> rest = line;

        public readonly bool AtEnd => rest.IsEmpty;

        public ReadOnlySpan<char> Next()
        {
            var end = rest.IndexOf('\t');
            var field = end < 0 ? rest : rest[..end];
            rest = end < 0 ? default : rest[(end + 1)..];
            return field;
        }

        public int Whole() => int.Parse(Next(), CultureInfo.InvariantCulture);

        public float Number() => float.Parse(Next(), CultureInfo.InvariantCulture);
    }
}
