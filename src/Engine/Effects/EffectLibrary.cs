using System.Text.Json.Nodes;

namespace Zuno.Engine;

/// <summary>All effects by name, read once and shared by their copies.</summary>
public sealed class EffectLibrary
{
    const string Common = "effects/common.json";

    readonly Dictionary<string, EffectTemplate> templates = [];

    public EffectLibrary() : this(World.Current.Resources, World.Current.State<FigureLibrary>(), World.Current.State<EffectSurroundings>()) { }

    public EffectLibrary(BuiltinResources resources, FigureLibrary figures, EffectSurroundings surroundings)
    {
        var common = Read(Common);
        var sources = new EffectSources(resources.FindAtlas("effects")!, figures, surroundings, common);
        Painter = new EffectPainter(surroundings);
        var written = common["effects"]!.DeepClone().AsObject();
        foreach (var family in resources.FilesIn("effects").Where(file => file != Common))
        {
            foreach (var (name, effect) in Read(family))
                written.Add(name, effect?.DeepClone());
        }
        var merger = new EffectMerger(written, common["layers"]!.AsObject());
        foreach (var (name, _) in written)
        {
            // Names with a line in front are only there to be inherited from.
            if (name[0] != '_')
                templates.Add(name, new EffectTemplate(name, merger.Complete(name), merger, sources));
        }

        JsonObject Read(string file) => JsonNode.Parse(resources.ReadText(file) ?? throw new FileNotFoundException($"There is no '{file}'"))!.AsObject();
    }

    public IReadOnlyCollection<EffectTemplate> Templates => templates.Values;

    public EffectPainter Painter { get; }

    public EffectTemplate? Find(string name) => templates.GetValueOrDefault(name);
}
