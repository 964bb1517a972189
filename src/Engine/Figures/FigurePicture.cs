using System.Numerics;
using System.Text.Json.Nodes;

namespace Zuno.Engine;

/// <summary>One cut-out picture of a figure or costume, with its place in the drawing: x right, y down.</summary>
internal sealed record FigurePicture(string Name, Sprite Sprite, Vector2 UpperLeft, Vector2 Size)
{
    /// <summary>What the part turns about. On a costume it marks a carried thing, which is neither turned nor squashed.</summary>
    public Vector2? Pivot { get; init; }

    /// <summary>The part that it moves with.</summary>
    public string? Parent { get; init; }

    public static FigurePicture Read(JsonObject data, Atlas atlas)
    {
        var name = (string)data["name"]!;
        var place = data["place"]!.AsArray();
        return new(name, atlas.Find(name) ?? throw new FormatException($"{atlas.Name} has no picture '{name}'"),
            new((float)place[0]!, (float)place[1]!), new((float)place[2]!, (float)place[3]!))
        {
            Pivot = data["pivot"] is { } pivot ? Point(pivot) : null,
            Parent = (string?)data["parent"],
        };
    }

    public static Vector2 Point(JsonNode data) => new((float)data[0]!, (float)data[1]!);

    /// <summary>The corners as they lie on the screen: upper left, upper right, lower right, lower left.</summary>
    public void Corners(in Matrix3x2 place, Span<Vector2> corners)
    {
        corners[0] = Vector2.Transform(UpperLeft, place);
        corners[1] = Vector2.Transform(new(UpperLeft.X + Size.X, UpperLeft.Y), place);
        corners[2] = Vector2.Transform(UpperLeft + Size, place);
        corners[3] = Vector2.Transform(new(UpperLeft.X, UpperLeft.Y + Size.Y), place);
    }

    public void Draw(Canvas canvas, in Matrix3x2 place, Color color)
    {
        Span<Vector2> corners = stackalloc Vector2[4];
        Corners(place, corners);
        var (x, y, width, height) = Sprite.Source;
        canvas.Quad(Sprite.Texture, (x, y, width, height), corners[0], corners[1], corners[2], corners[3], color, color);
    }
}
