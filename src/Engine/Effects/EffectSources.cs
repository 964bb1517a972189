using System.Text.Json.Nodes;

namespace Zuno.Engine;

/// <summary>What effects are made of: pictures, figures, colours and styles by name.</summary>
sealed class EffectSources
{
    readonly Atlas pictures;
    readonly JsonObject common;
    readonly FigureLibrary figures;
    readonly Dictionary<string, EffectTextStyle> styles = [];

    public EffectSources(Atlas pictures, FigureLibrary figures, EffectSurroundings surroundings, JsonObject common)
    {
        this.figures = figures;
        Surroundings = surroundings;
        this.pictures = pictures;
        this.common = common;
        Tiled = [.. common["tiled"]!.AsArray().Select(name => (string)name!)];
        Dot = Picture("dot");
    }

    public EffectSurroundings Surroundings { get; }

    public HashSet<string> Tiled { get; }

    /// <summary>A white disc, for trails.</summary>
    public Sprite Dot { get; }

    /// <summary>Pictures that are only numbers, such as "item_turn_num3", are texts. Null for all others.</summary>
    public (string Text, EffectTextStyle Style)? NumberOf(string picture)
    {
        foreach (var (pattern, text) in common["texts_as_pictures"]!.AsObject())
        {
            var prefix = pattern[..pattern.IndexOf('{')];
            if (picture.StartsWith(prefix, StringComparison.Ordinal) && int.TryParse(picture.AsSpan(prefix.Length), out var number))
                return (((string)text![0]!).Replace("{0}", number.ToString()), Style((string)text[1]!));
        }
        return null;
    }

    public FigureOutfit? FindFriend(string name) => name == "player" ? Surroundings.PlayingFriend() : figures.Find(name);

    public Sprite? FindPicture(string name) => pictures.Find(name);

    public Sprite Picture(string name) => pictures.Find(name) ?? throw new FormatException($"effects have no picture '{name}'");

    /// <summary>A list of colours, or one that has a name.</summary>
    public Color[] Colors(JsonNode data) => data is JsonArray list
        ? [.. list.Select(color => Color.Parse((string)color!))]
        : Colors(common["colors"]![(string)data!] ?? throw new FormatException($"there are no colours '{data}'"));

    public EffectTextStyle Style(string name)
    {
        if (!styles.TryGetValue(name, out var style))
            styles[name] = style = ReadStyle(common["styles"]![name]?.AsObject() ?? throw new FormatException($"there is no style '{name}'"));
        return style;
    }

    static EffectTextStyle ReadStyle(JsonObject data)
    {
        var fill = data["fill"]?.AsArray().Select(color => Color.Parse((string)color!)).ToList() ?? [Color.Clear];
        return new((float)data["size"]!, new TextStyle(fill[0], fill[^1])
        {
            Rings = [.. data["rings"]?.AsArray().Select(ring => new TextRing((float)ring![0]!, Color.Parse((string)ring[1]!))) ?? []],
            Shadow = data["shadow"] is { } shadow ? new((float)shadow[0]!, Color.Parse((string)shadow[1]!)) : null,
        });
    }
}
