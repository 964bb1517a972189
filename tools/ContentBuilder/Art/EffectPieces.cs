using System.Text.Json.Nodes;
using System.Text.RegularExpressions;

namespace Zuno.ContentBuilder.Art;

/// <summary>Takes over the effects of a stage and packs the pictures they are made of.</summary>
static class EffectPieces
{
    const float Scale = 2;

    public static IEnumerable<string> AllPictures(BuildSteps steps) =>
        Directory.GetFiles(Path.Combine(steps.Sources, "art/pieces"), "*.svg").Select(file => $"effects/{Path.GetFileNameWithoutExtension(file)}");

    public static void AddTo(BuildSteps steps)
    {
        var families = Directory.GetFiles(Path.Combine(steps.Sources, "effects"), "*.json").Select(file => $"effects/{Path.GetFileName(file)}").Order().ToList();
        var pieces = Directory.GetFiles(Path.Combine(steps.Sources, "art/pieces"), "*.svg").Select(file => Path.GetFileNameWithoutExtension(file)).Order().ToList();
        steps.Add("effects", string.Join(' ', families.Concat(pieces)), step => Make(step, families, pieces));
    }

    static void Make(BuildStep step, List<string> families, List<string> pieces)
    {
        var common = step.ReadJson("effects/common.json");
        var texts = common["texts_as_pictures"]!.AsObject().Select(text => new Regex($"^{text.Key.Replace("+", @"\+").Replace("{0}", @"\d+")}$")).ToList();
        var names = new HashSet<string>(pieces);
        foreach (var family in families)
        {
            foreach (var name in PicturesIn(step.ReadJson(family)).Where(name => !texts.Any(text => text.IsMatch(name))))
                if (!File.Exists(step.Reading(DrawingOf(name))))
                    throw new ContentMistake(family, LineOf(step.ReadText(family), $"\"{name}\""), $"there is no picture '{name}'");
                else
                    names.Add(name);
            step.Write($"builtin/{family}", step.ReadBytes(family));
        }

        var pictures = new List<AtlasPicture>();
        foreach (var name in names)
        {
            using var drawing = Drawing.Of(SvgSource.Open(step, DrawingOf(name)));
            var slices = common["slices"]![name]?.AsArray() ?? [];
            pictures.Add(new(name, drawing.ToPixels(Scale), drawing.Box.Width, drawing.Box.Height, string.Join('\t', slices.Select(margin => margin!.ToString()))));
        }
        new AtlasWriter(step, "builtin/atlas/effects", Scale).WritePacked(pictures);
    }

    static string DrawingOf(string name) => name.Contains('/') ? $"art/{name}.svg" : $"art/pieces/{name}.svg";

    /// <summary>The names that stand at "pic" and "emit", one or a list.</summary>
    static IEnumerable<string> PicturesIn(JsonNode? node) => node switch
    {
        JsonObject fields => fields.SelectMany(field => field.Key is "pic" or "emit"
            ? field.Value is JsonArray list ? list.Select(name => (string)name!) : field.Value is null ? [] : [(string)field.Value!]
            : PicturesIn(field.Value)),
        JsonArray items => items.SelectMany(PicturesIn),
        _ => [],
    };

    static int LineOf(string text, string word) => text.AsSpan(0, Math.Max(0, text.IndexOf(word, StringComparison.Ordinal))).Count('\n') + 1;
}
