using System.Numerics;

namespace Zuno.Engine;

/// <summary>Margins of a picture in design units.</summary>
public readonly record struct Margins(float Left, float Top, float Right, float Bottom);

/// <summary>One picture of an atlas.</summary>
public sealed class Sprite
{
    public required string Name { get; init; }

    public Atlas? Atlas { get; internal set; }

    public required Texture Texture { get; init; }

    /// <summary>Its place in the texture, in pixels from the upper left corner: x, y, width, height.</summary>
    public required (int X, int Y, int Width, int Height) Source { get; init; }

    /// <summary>The size before the empty edges were cut off, in design units.</summary>
    public required Vector2 Size { get; init; }

    /// <summary>What is left after cutting, in design units around the middle of the uncut picture.</summary>
    public required Rect Trimmed { get; init; }

    /// <summary>The margins that keep their size when the picture is stretched; all 0 when it stretches as a whole.</summary>
    public Margins Slices { get; init; }
}
