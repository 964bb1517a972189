using System.Numerics;
using System.Text.Json.Nodes;

namespace Zuno.Engine;

/// <summary>How a text of an effect looks.</summary>
public sealed record EffectTextStyle(float Size, TextStyle Colors);

/// <summary>One layer of an effect as it is written; all copies share it.</summary>
sealed class LayerData
{
    public LayerData(JsonObject data, float loop, EffectSources sources)
    {
        At = Pair(data["at"]) ?? Vector2.Zero;
        Start = (float?)data["start"] ?? 0;
        For = (float?)data["for"];
        Off = (bool?)data["off"] ?? false;
        Color = (string?)data["color"] is { } color ? Color.Parse(color) : Color.White;
        Adds = (bool?)data["add"] ?? false;
        Floor = (bool?)data["floor"] ?? false;
        Inside = (bool?)data["inside"] ?? false;
        Bright = (bool?)data["bright"] ?? false;
        Free = (bool?)data["free"] ?? false;
        if (data["emit"] is { } emitted)
        {
            Sprite[] pictures = [.. Texts(emitted).Select(sources.Picture)];
            Color[] colors = data["colors"] == null ? [Color.White] : sources.Colors(data["colors"]!);
            Emitter = new Emitter(data, pictures, colors);
            Keys = new LayerKeys(null, 0);
        }
        else
        {
            Keys = new LayerKeys(data["keys"], loop);
        }
        Size = Pair(data["size"]);
        Height = (float?)data["height"];
        Align = (string?)data["align"] switch { "left" => TextAlign.Left, "right" => TextAlign.Right, _ => TextAlign.Center };
        Room = (float?)data["room"];
        if ((string?)data["pic"] is { } picture)
        {
            (Text, Style) = sources.NumberOf(picture) ?? default;
            Picture = Text == null ? sources.Picture(picture) : null;
            Tiled = sources.Tiled.Contains(picture);
        }
        else if ((string?)data["text"] is { } text)
        {
            (Text, Style) = (text, sources.Style((string)data["style"]!));
        }
        if (data["trail"] is { } trail)
            Trail = new Trail((float)trail[0]!, (float)trail[1]!, Color.Parse((string?)data["core"] ?? "FFFFFF"), sources.Dot);
        Figure = (string?)data["figure"];
        Play = (string?)data["play"];
    }

    public Vector2 At { get; }

    /// <summary>Seconds until the layer begins, on the clock of the one that it lies in.</summary>
    public float Start { get; }

    /// <summary>Seconds after which it hides itself.</summary>
    public float? For { get; }

    /// <summary>Hidden until code shows it.</summary>
    public bool Off { get; }

    public Color Color { get; }

    /// <summary>Adds light instead of covering.</summary>
    public bool Adds { get; }

    /// <summary>Lies under the blocks.</summary>
    public bool Floor { get; }

    /// <summary>Shows only inside the board's frame.</summary>
    public bool Inside { get; }

    /// <summary>Is a flash.</summary>
    public bool Bright { get; }

    /// <summary>Its particles stay where they were born.</summary>
    public bool Free { get; }

    public LayerKeys Keys { get; }

    public Emitter? Emitter { get; }

    public Trail? Trail { get; }

    public Sprite? Picture { get; }

    public bool Tiled { get; }

    /// <summary>The size to which the picture is stretched.</summary>
    public Vector2? Size { get; }

    /// <summary>The height at which a picture or figure keeps its shape.</summary>
    public float? Height { get; }

    /// <summary>A key of the string table, or the text itself.</summary>
    public string? Text { get; }

    public EffectTextStyle? Style { get; }

    public TextAlign Align { get; }

    public float? Room { get; }

    public string? Figure { get; }

    public string? Play { get; }

    /// <summary>Needs to know where the effect was before.</summary>
    public bool LooksBack => Trail != null || Free;

    public Vector2 SizeOf(Sprite picture) => Size ?? (Height is { } height ? picture.Size * (height / picture.Size.Y) : picture.Size);

    static Vector2? Pair(JsonNode? data) => data == null ? null : new((float)data[0]!, (float)data[1]!);

    static IEnumerable<string> Texts(JsonNode data) => data is JsonArray list ? list.Select(text => (string)text!) : [(string)data!];
}
