using System.Text.Json.Nodes;
using SkiaSharp;

namespace Zuno.ContentBuilder.Art;

/// <summary>A piece that is cut once more out of a group of a figure, such as a bell that rings by itself.</summary>
sealed record Extra(string Name, string From, string Over, string? Parent, bool Hidden, float[] Cut, SKPoint Middle, SKPoint At)
{
    public static IEnumerable<Extra> AllOf(JsonObject figure)
    {
        foreach (var (name, node) in figure["extra"]?.AsObject() ?? [])
        {
            var from = (string)node!["from"]!;
            var cut = Numbers(node["cut"]!);
            var middle = cut.Length == 4 ? new SKPoint(cut[0], cut[1]) : MiddleOf(cut);
            var at = node["at"] is { } place && Numbers(place) is [var x, var y] ? new SKPoint(x, y) : middle;
            yield return new(name, from, (string?)node["over"] ?? from, (string?)node["parent"], (bool?)node["hidden"] ?? false, cut, middle, at);
        }
    }

    /// <summary>The oval, or the shape with these corners, that is cut out.</summary>
    public SKPath Outline()
    {
        using var path = new SKPathBuilder();
        if (Cut is [var x, var y, var width, var height])
            path.AddOval(new(x - width, y - height, x + width, y + height));
        else
        {
            path.MoveTo(Cut[0], Cut[1]);
            foreach (var corner in Corners(Cut).Skip(1))
                path.LineTo(corner);
            path.Close();
        }
        return path.Detach();
    }

    static SKPoint MiddleOf(float[] cut)
    {
        var corners = Corners(cut).ToList();
        return new((corners.Min(corner => corner.X) + corners.Max(corner => corner.X)) / 2, (corners.Min(corner => corner.Y) + corners.Max(corner => corner.Y)) / 2);
    }

    static IEnumerable<SKPoint> Corners(float[] cut) => cut.Chunk(2).Select(corner => new SKPoint(corner[0], corner[1]));

    static float[] Numbers(JsonNode list) => [.. list.AsArray().Select(number => (float)number!)];
}
