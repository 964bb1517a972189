using System.Globalization;
using System.Text.RegularExpressions;
using System.Xml;
using System.Xml.Linq;
using SkiaSharp;

namespace Zuno.ContentBuilder.Art;

/// <summary>An SVG file below content/ as a tree, with the drawings that it links to put into it.</summary>
sealed partial class SvgSource
{
    const int MostLinksDeep = 8;

    static readonly XNamespace Svg = "http://www.w3.org/2000/svg";

    readonly BuildStep step;
    readonly XElement root;

    SvgSource(BuildStep step, string path, XElement root)
    {
        this.step = step;
        this.root = root;
        Path = path;
        Box = ReadBox(root);
    }

    public string Path { get; }

    /// <summary>The view box: what the drawing shows.</summary>
    public SKRect Box { get; }

    /// <summary>The groups that have a name, in drawing order.</summary>
    public IEnumerable<XElement> Groups => root.Elements(Svg + "g").Where(group => group.Attribute("id") is not null);

    public string? Attribute(string name) => root.Attribute(name)?.Value;

    /// <param name="path">From content/ on.</param>
    /// <param name="swaps">Colours to replace in the file's own text, as "from>to" without "#".</param>
    public static SvgSource Open(BuildStep step, string path, IReadOnlyCollection<string>? swaps = null, int depth = 0)
    {
        XElement root;
        try
        {
            var text = step.ReadText(path);
            root = XDocument.Parse(swaps is null ? text : Recolour(text, swaps), LoadOptions.SetLineInfo | LoadOptions.PreserveWhitespace).Root!;
        }
        catch (XmlException error)
        {
            throw new ContentMistake(path, error.LineNumber, error.Message);
        }
        var source = new SvgSource(step, path, root);
        source.PutLinkedDrawingsIn(depth);
        return source;
    }

    /// <summary>Shows only these groups, whether they are hidden in the file or not.</summary>
    public SvgSource Only(IReadOnlyCollection<string> groups)
    {
        var copy = new XElement(root);
        foreach (var missing in groups.Where(name => Groups.All(group => Name(group) != name)))
            throw new ContentMistake(Path, $"there is no group '{missing}'");
        foreach (var element in copy.Elements().Where(element => element.Name.LocalName != "defs").ToList())
            if (groups.Contains(Name(element)))
                element.SetAttributeValue("display", null);
            else
                element.Remove();
        return new(step, Path, copy);
    }

    /// <summary>Leaves one group out.</summary>
    public SvgSource Without(string name)
    {
        if (Groups.All(group => Name(group) != name))
            return this;
        var copy = new SvgSource(step, Path, new XElement(root));
        copy.Groups.Single(group => Name(group) == name).Remove();
        return copy;
    }

    /// <summary>The places that a group of plain rectangles marks.</summary>
    public IEnumerable<SKRect> Rectangles(string name) =>
        Groups.Where(group => Name(group) == name).Elements(Svg + "rect").Select(rect => SKRect.Create(Place(rect, "x"), Place(rect, "y"), Place(rect, "width"), Place(rect, "height")));

    /// <summary>The size of a drawing without reading all of it.</summary>
    public static SKSize SizeOf(string file)
    {
        using var reader = XmlReader.Create(file);
        reader.MoveToContent();
        var numbers = (reader.GetAttribute("viewBox") ?? "0 0 0 0").Split(' ');
        return new(float.Parse(numbers[2], CultureInfo.InvariantCulture), float.Parse(numbers[3], CultureInfo.InvariantCulture));
    }

    /// <summary>Shows these groups instead of their kin, such as eyes_happy instead of eyes_open.</summary>
    public void ShowInstead(IEnumerable<string> groups)
    {
        foreach (var name in groups)
        {
            var kin = name[..(name.IndexOf('_') + 1)];
            foreach (var group in Groups.Where(group => Name(group).StartsWith(kin, StringComparison.Ordinal)))
                group.SetAttributeValue("display", Name(group) == name ? null : "none");
        }
    }

    /// <summary>The file's text, laid out so that one unit is one pixel and everything within the box shows.</summary>
    public string ToText(SKRect box)
    {
        var copy = new XElement(root);
        copy.SetAttributeValue("width", Number(box.Width));
        copy.SetAttributeValue("height", Number(box.Height));
        copy.SetAttributeValue("viewBox", $"{Number(box.Left)} {Number(box.Top)} {Number(box.Width)} {Number(box.Height)}");
        return copy.ToString(SaveOptions.DisableFormatting);
    }

    public static string Name(XElement element) => element.Attribute("id")?.Value ?? "";

    static string Recolour(string text, IReadOnlyCollection<string> swaps)
    {
        var colours = swaps.Select(swap => swap.Split('>')).ToDictionary(pair => pair[0], pair => pair[1], StringComparer.OrdinalIgnoreCase);
        return ColourPattern().Replace(text, match => colours.TryGetValue(match.Value[1..], out var other) ? "#" + other : match.Value);
    }

    void PutLinkedDrawingsIn(int depth)
    {
        var count = 0;
        foreach (var image in root.Descendants(Svg + "image").ToList())
        {
            var link = (image.Attribute("href")?.Value ?? "").Split('#');
            var path = System.IO.Path.GetRelativePath("/", System.IO.Path.GetFullPath(System.IO.Path.Combine("/", System.IO.Path.GetDirectoryName(Path)!, link[0])));
            if (depth == MostLinksDeep || !File.Exists(step.Reading(path)))
                throw new ContentMistake(Path, ((IXmlLineInfo)image).LineNumber, $"there is no drawing '{link[0]}'");
            var linked = Open(step, path, depth: depth + 1);
            if (link.Length > 1)
                linked.ShowInstead(link[1].Split(','));
            image.ReplaceWith(linked.AsGroup($"i{depth}_{count++}_", image));
        }
    }

    /// <summary>This drawing as a group that fits into the place of an image.</summary>
    XElement AsGroup(string prefix, XElement image)
    {
        foreach (var attribute in root.DescendantsAndSelf().Attributes())
            if (attribute.Name.LocalName == "id")
                attribute.Value = prefix + attribute.Value;
            else if (attribute.Name.LocalName == "href" && attribute.Value.StartsWith('#'))
                attribute.Value = "#" + prefix + attribute.Value[1..];
            else if (attribute.Value.Contains("url(#", StringComparison.Ordinal))
                attribute.Value = attribute.Value.Replace("url(#", "url(#" + prefix, StringComparison.Ordinal);
        var (width, height) = (Place(image, "width"), Place(image, "height"));
        var scale = MathF.Min(width / Box.Width, height / Box.Height);
        var x = Place(image, "x") + (width - Box.Width * scale) / 2 - Box.Left * scale;
        var y = Place(image, "y") + (height - Box.Height * scale) / 2 - Box.Top * scale;
        var group = new XElement(Svg + "g", new XAttribute("transform", $"{image.Attribute("transform")?.Value} translate({Number(x)} {Number(y)}) scale({Number(scale)})"));
        if (image.Attribute("opacity") is { } opacity)
            group.SetAttributeValue("opacity", opacity.Value);
        group.Add(root.Nodes());
        return group;
    }

    SKRect ReadBox(XElement root)
    {
        var numbers = (root.Attribute("viewBox")?.Value ?? "").Split(' ');
        if (numbers.Length != 4)
            throw new ContentMistake(Path, "the drawing has no viewBox of four numbers");
        var (x, y, width, height) = (Read(numbers[0]), Read(numbers[1]), Read(numbers[2]), Read(numbers[3]));
        return new(x, y, x + width, y + height);
        static float Read(string number) => float.Parse(number, CultureInfo.InvariantCulture);
    }

    static float Place(XElement element, string side) => float.Parse(element.Attribute(side)?.Value ?? "0", CultureInfo.InvariantCulture);

    static string Number(float number) => number.ToString(CultureInfo.InvariantCulture);

    [GeneratedRegex("#[0-9A-Fa-f]{6}\\b")]
    private static partial Regex ColourPattern();
}
