using System.Text.Json.Nodes;

namespace Zuno.Engine;

/// <summary>What effects are made of: pictures, colours and styles by name, and the texts and friends that the game gives.</summary>
public sealed class EffectSources
{
    readonly Atlas pictures;
    readonly JsonObject common;
    readonly Dictionary<string, EffectTextStyle> styles = [];

    public EffectSources(Atlas pictures, FigureLibrary figures, JsonObject common)
    {
        Figures = figures;
        this.pictures = pictures;
        this.common = common;
        Tiled = [.. common["tiled"]!.AsArray().Select(name => (string)name!)];
        Dot = Picture("dot");
    }

    /// <summary>Turns a key of the string table into its text; any other text stays as it is.</summary>
    public Func<string, string> Translate { get; set; } = static text => text;

    /// <summary>The font of the player's language.</summary>
    public Func<Font> Font { get; set; } = static () => World.Current.Services.Fonts.Find("EN");

    /// <summary>Figures by their letters.</summary>
    public FigureLibrary Figures { get; }

    /// <summary>The friend who plays the stage, in the clothes of today. Null shows nobody.</summary>
    public Func<FigureOutfit?> PlayingFriend { get; set; } = static () => null;

    internal HashSet<string> Tiled { get; }

    /// <summary>A white disc, for trails.</summary>
    internal Sprite Dot { get; }

    /// <summary>Pictures that are only numbers, such as "item_turn_num3", are texts. Null for all others.</summary>
    internal (string Text, EffectTextStyle Style)? NumberOf(string picture)
    {
        foreach (var (pattern, text) in common["texts_as_pictures"]!.AsObject())
        {
            var prefix = pattern[..pattern.IndexOf('{')];
            if (picture.StartsWith(prefix, StringComparison.Ordinal) && int.TryParse(picture.AsSpan(prefix.Length), out var number))
                return (((string)text![0]!).Replace("{0}", number.ToString()), Style((string)text[1]!));
        }
        return null;
    }

    internal FigureOutfit? FindFriend(string name) => name == "player" ? PlayingFriend() : Figures.Find(name);

    internal Sprite? FindPicture(string name) => pictures.Find(name);

    internal Sprite Picture(string name) => pictures.Find(name) ?? throw new FormatException($"effects have no picture '{name}'");

    /// <summary>A list of colours, or one that has a name.</summary>
    internal Color[] Colors(JsonNode data) => data is JsonArray list
        ? [.. list.Select(color => Color.Parse((string)color!))]
        : Colors(common["colors"]![(string)data!] ?? throw new FormatException($"there are no colours '{data}'"));

    internal EffectTextStyle Style(string name)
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
