using System.Text.Json.Nodes;
using SkiaSharp;

namespace Zuno.ContentBuilder.Art;

/// <summary>Draws single parts of a figure and finds their place in it.</summary>
sealed class PartCutter(SKRect box)
{
    /// <summary>Pixels in one unit of a figure, in high quality.</summary>
    public const float Scale = 1.5f;

    public List<AtlasPicture> Pictures { get; } = [];

    /// <summary>Takes a part into the atlas. Gives its place: x and y of the upper left corner, width and height in units of the figure.</summary>
    public JsonArray Add(string name, Drawing drawing, SKPoint shift = default)
    {
        var picture = drawing.ToPixels(Scale);
        Pictures.Add(new(name, picture, box.Width, box.Height));
        var cut = picture.EvenBounds();
        return Numbers(box.Left + cut.Left / Scale + shift.X, box.Top + cut.Top / Scale + shift.Y, cut.Width / Scale, cut.Height / Scale);
    }

    public static JsonArray Numbers(params ReadOnlySpan<float> numbers)
    {
        var list = new JsonArray();
        foreach (var number in numbers)
            list.Add(JsonValue.Create(MathF.Round(number, 3)));
        return list;
    }
}
