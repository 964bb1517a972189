using System.Globalization;
using System.Text.Json.Nodes;
using System.Xml.Linq;

namespace Zuno.ContentBuilder.Art;

/// <summary>Cuts characters and their costumes into parts that move by themselves.</summary>
static class FigureCutter
{
    /// <summary>Adds a step for every character and every costume.</summary>
    public static void AddTo(BuildSteps steps)
    {
        steps.Add("figures/common", "", step => step.Write("builtin/figures/common.json", step.ReadText("figures/common.json")));
        foreach (var file in Directory.EnumerateFiles(Path.Combine(steps.Sources, "art/characters"), "*.svg"))
        {
            var code = Path.GetFileNameWithoutExtension(file);
            steps.Add($"figures/{code}", "", step => CutFigure(step, code));
        }
        foreach (var folder in Directory.EnumerateDirectories(Path.Combine(steps.Sources, "costumes"), "0*"))
            foreach (var file in Directory.EnumerateFiles(folder, "*.svg"))
            {
                var (set, code) = (Path.GetFileName(folder), Path.GetFileNameWithoutExtension(file));
                steps.Add($"costumes/{set}/{code}", "", step => CutCostume(step, set, code));
            }
    }

    static void CutFigure(BuildStep step, string code)
    {
        var source = SvgSource.Open(step, $"art/characters/{code}.svg");
        var motions = ReadMotions(step, code);
        var cutter = new PartCutter(source.Box);
        var parts = new JsonArray();
        foreach (var group in source.Groups)
        {
            var name = SvgSource.Name(group);
            using var drawing = Drawing.Of(source.Only([name]));
            parts.Add(new JsonObject
            {
                ["name"] = name,
                ["pivot"] = Point(source, group, "data-pivot"),
                ["parent"] = group.Attribute("data-parent")?.Value,
                ["place"] = cutter.Add(name, drawing),
            });
        }
        foreach (var extra in Extra.AllOf(motions))
            parts.Insert(PlaceAbove(parts, extra.Over), CutExtra(cutter, source, extra));
        new AtlasWriter(step, $"builtin/atlas/figures/{code}", PartCutter.Scale).WritePacked(cutter.Pictures);
        motions.Remove("extra");
        motions.Insert(0, "parts", parts);
        step.Write($"builtin/figures/{code}.json", motions.ToJsonString());
    }

    static JsonObject CutExtra(PartCutter cutter, SvgSource source, Extra extra)
    {
        using var drawing = new Drawing { Box = source.Box };
        drawing.Add(source.Only([extra.From]), source.Box, extra.Outline());
        return new()
        {
            ["name"] = extra.Name,
            ["pivot"] = PartCutter.Numbers(extra.At.X, extra.At.Y),
            ["parent"] = extra.Parent,
            ["place"] = cutter.Add(extra.Name, drawing, extra.At - extra.Middle),
            ["from"] = extra.From,
            ["over"] = extra.Over,
            ["hidden"] = extra.Hidden,
        };
    }

    static void CutCostume(BuildStep step, string set, string code)
    {
        var source = SvgSource.Open(step, $"costumes/{set}/{code}.svg");
        var cutter = new PartCutter(source.Box);
        var parts = new JsonArray();
        foreach (var group in source.Groups)
        {
            var name = SvgSource.Name(group);
            using var drawing = Drawing.Of(source.Only([name]));
            parts.Add(new JsonObject
            {
                ["name"] = name,
                ["over"] = group.Attribute("data-over")?.Value,
                ["under"] = group.Attribute("data-under")?.Value,
                ["parent"] = group.Attribute("data-parent")?.Value,
                ["pivot"] = group.Attribute("data-pivot") is null ? null : Point(source, group, "data-pivot"),
                ["place"] = cutter.Add(name, drawing),
            });
        }
        var number = set[..3];
        new AtlasWriter(step, $"builtin/atlas/costumes/{number}/{code}", PartCutter.Scale).WritePacked(cutter.Pictures);
        var tints = new JsonObject();
        foreach (var tint in Words(source, "data-tint"))
            tints[tint.Split(':')[0]] = tint.Split(':')[1];
        var costume = new JsonObject { ["hide"] = new JsonArray([.. Words(source, "data-hide").Select(part => JsonValue.Create(part))]), ["tint"] = tints, ["parts"] = parts };
        step.Write($"builtin/costumes/{number}/{code}.json", costume.ToJsonString());
    }

    /// <summary>The motions of a character, as they stand in its file.</summary>
    public static JsonObject ReadMotions(BuildStep step, string code) => step.ReadJson($"figures/{code}.json").AsObject();

    public static string[] Words(SvgSource source, string attribute) =>
        source.Attribute(attribute)?.Split(' ', StringSplitOptions.RemoveEmptyEntries) ?? [];

    static int PlaceAbove(JsonArray parts, string part)
    {
        for (var i = parts.Count - 1; i >= 0; i--)
            if ((string?)parts[i]!["name"] == part || (string?)parts[i]!["over"] == part)
                return i + 1;
        return parts.Count;
    }

    static JsonArray Point(SvgSource source, XElement group, string attribute)
    {
        var numbers = group.Attribute(attribute)?.Value.Split(' ') ?? [];
        if (numbers.Length != 2)
            throw new ContentMistake(source.Path, $"the group '{SvgSource.Name(group)}' has no {attribute} of two numbers");
        return PartCutter.Numbers(float.Parse(numbers[0], CultureInfo.InvariantCulture), float.Parse(numbers[1], CultureInfo.InvariantCulture));
    }
}
