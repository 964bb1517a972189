using System.Globalization;
using System.Text.RegularExpressions;
using System.Xml.Linq;

namespace Zuno.Engine;

/// <summary>The styles and parts that layouts use by name: those of all layouts, and parts that a layout has for itself.
/// <code>
/// &lt;style name="title" size="44" color="#FFFFFF" like="text"/&gt;          attributes that an element with style="title" begins with
/// &lt;part name="green_button" text="" icon=""&gt; … {text} … &lt;/part&gt;        an element of its own, &lt;green_button text="OK"/&gt;
/// </code>
/// Between the brackets may stand a sum: <c>{width/2-13}</c>. An attribute that comes out empty is left out.
/// Attributes that a part doesn't name go to its first element, as do child elements. An element with <c>if=""</c> is left out.</summary>
public sealed partial class LayoutKit
{
    readonly Dictionary<string, XElement> styles;
    readonly Dictionary<string, XElement> parts;

    public LayoutKit(XElement kit) : this(kit.Elements("style").ToDictionary(NameOf), kit.Elements("part").ToDictionary(NameOf))
    {
    }

    LayoutKit(Dictionary<string, XElement> styles, Dictionary<string, XElement> parts) => (this.styles, this.parts) = (styles, parts);

    /// <summary>This kit with the parts that a layout has for itself. They stand at its beginning, and are taken out of it.</summary>
    public LayoutKit With(XElement layout)
    {
        var own = layout.Elements("part").ToList();
        if (own.Count == 0)
            return this;
        own.Remove();
        if (own.Find(part => parts.ContainsKey(NameOf(part))) is { } taken)
            throw new FormatException($"the kit has a part '{NameOf(taken)}' already");
        return new(styles, new(parts.Concat(own.Select(static part => KeyValuePair.Create(NameOf(part), part)))));
    }

    /// <summary>The element with its part and styles filled in; its children are left as they are.</summary>
    public XElement Expand(XElement element)
    {
        while (parts.TryGetValue(element.Name.LocalName, out var part))
            element = Fill(part, element);
        for (var style = element.Attribute("style"); style != null; style = element.Attribute("style"))
        {
            if (!styles.TryGetValue(style.Value, out var found))
                throw new FormatException($"there is no style '{style.Value}'");
            style.Remove();
            foreach (var attribute in found.Attributes())
            {
                var name = attribute.Name == "like" ? "style" : attribute.Name;
                if (name != "name" && element.Attribute(name) == null)
                    element.SetAttributeValue(name, attribute.Value);
            }
        }
        return element;
    }

    static string NameOf(XElement entry) => entry.Attribute("name")!.Value;

    static XElement Fill(XElement part, XElement use)
    {
        var values = part.Attributes().Where(attribute => attribute.Name != "name")
            .ToDictionary(attribute => attribute.Name.LocalName, attribute => use.Attribute(attribute.Name)?.Value ?? attribute.Value);
        var filled = new XElement(part.Elements().First());
        foreach (var element in filled.DescendantsAndSelf().ToList())
        {
            foreach (var attribute in element.Attributes().Where(attribute => attribute.Value.Contains('{')).ToList())
            {
                attribute.Value = Hole().Replace(attribute.Value, hole => FillHole(hole.Groups[1].Value, values));
                if (attribute.Value == "" && attribute.Name != "if")
                    attribute.Remove();
            }
            if (element.Attribute("if") is { } condition)
            {
                condition.Remove();
                if (condition.Value == "")
                    element.Remove();
            }
        }
        foreach (var attribute in use.Attributes().Where(attribute => !values.ContainsKey(attribute.Name.LocalName)))
            filled.SetAttributeValue(attribute.Name, attribute.Value);
        filled.Add(use.Elements());
        return filled;
    }

    /// <summary>A value by its name, or a sum of values and numbers.</summary>
    static string FillHole(string hole, Dictionary<string, string> values) =>
        values.TryGetValue(hole, out var value) ? value
            : LayoutSum.Of(Word().Replace(hole, word => values[word.Value])).ToString(CultureInfo.InvariantCulture);

    [GeneratedRegex(@"\{([^}]*)\}")]
    private static partial Regex Hole();

    [GeneratedRegex("[A-Za-z]+")]
    private static partial Regex Word();
}
