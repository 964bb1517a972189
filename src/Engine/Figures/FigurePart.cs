using System.Numerics;
using System.Text.Json.Nodes;

namespace Zuno.Engine;

/// <summary>How a part hangs on the others.</summary>
internal enum FigureLink : byte
{
    /// <summary>Moves with the whole figure.</summary>
    Whole,
    /// <summary>Takes its parent's place and turn, but not its squash.</summary>
    Loose,
    /// <summary>Takes everything that happens to its parent.</summary>
    Fixed,
    /// <summary>Stays where it is.</summary>
    Ground,
}

/// <summary>A part that moves by itself, with all its pictures, of which one shows.</summary>
internal sealed class FigurePart(string name, int index, Vector2 pivot)
{
    public string Name => name;

    /// <summary>Its place in <see cref="FigureRig.Parts"/>.</summary>
    public int Index => index;

    public Vector2 Pivot => pivot;

    /// <summary>Lies on the ground whatever the figure does.</summary>
    public bool IsShadow { get; } = name == "shadow";

    public FigureLink Hangs { get; init; }

    /// <summary>Only there while an animation gives it opacity.</summary>
    public bool Hidden { get; init; }

    public FigurePart? Parent { get; set; }

    public FigureSwing? Swing { get; set; }

    public List<FigurePicture> Pictures { get; } = [];

    /// <summary>The extra pieces that are drawn right after it.</summary>
    public List<FigurePart> Extras { get; } = [];

    /// <summary>The place of "eyes_happy" among the pictures of "eyes", by its last word; -1 when there is none.</summary>
    public int FindPicture(string word) => Pictures.FindIndex(picture => picture.Name == $"{name}_{word}");
}

/// <summary>The spring on which a loose part follows through.</summary>
internal sealed record FigureSwing(Vector2 Tip, float Hz, float Damp, float Bend, float Stretch, float Max)
{
    public static FigureSwing Read(JsonObject data) => new(FigurePicture.Point(data["tip"]!), (float)data["hz"]!,
        (float?)data["damp"] ?? 0.25f, (float?)data["bend"] ?? 1, (float?)data["stretch"] ?? 0, (float?)data["max"] ?? 30);
}
