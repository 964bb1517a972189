using System.Text.Json.Nodes;

namespace Zuno.Engine;

/// <summary>All figures in all their clothes, each read when it is first asked for and then shared by its copies.</summary>
public sealed class FigureLibrary(BuiltinResources resources)
{
    /// <summary>The number of the clothes in which the figures are drawn.</summary>
    public const string Plain = "001";

    readonly Dictionary<string, FigureRig?> rigs = [];
    readonly Dictionary<(string, string), FigureOutfit?> outfits = [];
    JsonObject? common;

    public FigureLibrary() : this(World.Current.Services.Resources) { }

    /// <summary>A figure by its two letters, such as "QZ"; null when there is none.</summary>
    /// <param name="costume">The number of its clothes. A figure that lacks them comes as it is.</param>
    public FigureOutfit? Find(string figure, string costume = Plain)
    {
        if (outfits.TryGetValue((figure, costume), out var known))
            return known;
        if (FindRig(figure) is not { } rig)
            return null;
        var clothes = costume == Plain ? null : Read($"costumes/{costume}/{figure}.json");
        return outfits[(figure, costume)] = clothes == null
            ? new FigureOutfit(rig) : new FigureOutfit(rig, resources.FindAtlas($"costumes/{costume}/{figure}")!, clothes);
    }

    FigureRig? FindRig(string figure)
    {
        if (rigs.TryGetValue(figure, out var known))
            return known;
        common ??= Read("figures/common.json");
        return rigs[figure] = Read($"figures/{figure}.json") is { } own && resources.FindAtlas($"figures/{figure}") is { } pictures
            ? new FigureRig(figure, pictures, common!, own) : null;
    }

    JsonObject? Read(string file) => resources.ReadText(file) is { } text ? JsonNode.Parse(text)!.AsObject() : null;
}
