using System.Text.Json.Nodes;

namespace Zuno.Engine;

/// <summary>What is drawn for each part of a figure, back to front, with or without a costume. All copies in the same clothes share it.</summary>
public sealed class FigureOutfit
{
    /// <summary>A picture that is worn, or the one that its part shows just now.</summary>
    internal readonly record struct Layer(FigurePart Part, FigurePicture? Worn, Color Tint);

    readonly List<Layer>[] layers;

    /// <summary>The figure as it is.</summary>
    public FigureOutfit(FigureRig rig)
    {
        Rig = rig;
        layers = [.. rig.Parts.Select(part => new List<Layer> { new(part, null, Color.White) })];
        foreach (var part in rig.Drawn)
            layers[part.Index].AddRange(part.Extras.Select(extra => new Layer(extra, null, Color.White)));
    }

    /// <summary>The figure in a costume.</summary>
    public FigureOutfit(FigureRig rig, Atlas pictures, JsonObject costume) : this(rig)
    {
        foreach (var data in costume["parts"]!.AsArray())
            Wear(FigurePicture.Read(data!.AsObject(), pictures), (string?)data["over"], (string?)data["under"]);
        foreach (var (part, tint) in costume["tint"]!.AsObject())
            Change(rig.Require(part), layer => layer with { Tint = Color.Parse((string)tint!) });
        foreach (var hidden in costume["hide"]!.AsArray())
            Change(rig.Require((string)hidden!), _ => null);
    }

    public FigureRig Rig { get; }

    /// <summary>The companion that hovers beside the figure.</summary>
    internal Layer? Friend { get; private set; }

    internal List<Layer> this[FigurePart part] => layers[part.Index];

    /// <summary>Starts to read the pictures, so that drawing them later takes no time.</summary>
    public void Prepare(Canvas canvas)
    {
        foreach (var part in Rig.Drawn)
        {
            foreach (var layer in layers[part.Index])
                canvas.Prepare((layer.Worn ?? layer.Part.Pictures[0]).Sprite.Texture);
        }
    }

    void Wear(FigurePicture picture, string? over, string? under)
    {
        var beside = Rig.Require(over ?? under ?? throw new FormatException($"'{picture.Name}' is neither over nor under a part"));
        var list = layers[beside.Index];
        var layer = new Layer(picture.Parent == null ? beside : Rig.Require(picture.Parent), picture, Color.White);
        var own = list.FindIndex(other => other.Part == beside && other.Worn == null);
        // Extra pieces of the figure, such as a bell, stay on top of its clothes.
        var extras = list.FindIndex(own + 1, other => other.Worn == null);
        list.Insert(over == null ? own : extras < 0 ? list.Count : extras, layer);
        if (picture.Name == "friend")
            Friend = layer;
    }

    void Change(FigurePart part, Func<Layer, Layer?> change)
    {
        var list = layers[part.Index];
        var own = list.FindIndex(layer => layer.Part == part && layer.Worn == null);
        if (change(list[own]) is { } changed)
            list[own] = changed;
        else
            list.RemoveAt(own);
    }
}
