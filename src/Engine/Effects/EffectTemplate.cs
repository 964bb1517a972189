using System.Numerics;
using System.Text.Json.Nodes;

namespace Zuno.Engine;

public enum EffectEnd
{
    /// <summary>A copy destroys itself, a preset hides itself.</summary>
    Gone,
    /// <summary>It starts again.</summary>
    Loop,
    /// <summary>It stays until code hides or destroys it.</summary>
    Stay,
}

/// <summary>One effect with all that its copies share.</summary>
public sealed class EffectTemplate
{
    readonly Dictionary<string, EffectState> states = [];
    readonly List<string> paths = [];

    internal EffectTemplate(string name, JsonObject data, EffectMerger merger, EffectSources sources)
    {
        Name = name;
        Sources = sources;
        Place = data["place"] is { } place ? new((float)place[0]!, (float)place[1]!) : Vector2.Zero;
        Sound = (string?)data["sound"];
        Length = (float?)data["length"] ?? 1;
        var written = data["states"] is JsonObject own
            ? own.Select(state => (state.Key, Data: merger.InState(data, state.Key))).ToList() : [("", data)];
        foreach (var (_, state) in written)
        {
            foreach (var (path, _) in state["layers"]?.AsObject() ?? [])
                AddPath(path);
        }
        Parents = [.. paths.Select(path => path.LastIndexOf('/') is > 0 and var slash ? paths.IndexOf(path[..slash]) : -1)];
        foreach (var (state, merged) in written)
            states.Add(state, new EffectState(merged, paths, sources));
        First = states[written[0].Item1];
        LooksBack = Any(layer => layer.LooksBack);
        HasFloor = Any(layer => layer.Floor);
    }

    public string Name { get; }

    internal EffectSources Sources { get; }

    /// <summary>Where the preset stands by itself.</summary>
    public Vector2 Place { get; }

    /// <summary>Belongs to the picture; the game's code starts it.</summary>
    public string? Sound { get; }

    /// <summary>Seconds after which a copy is over.</summary>
    public float Length { get; }

    /// <summary>The layers by their paths, each after the one that it lies in.</summary>
    public IReadOnlyList<string> Paths => paths;

    /// <summary>The names of what an animator would play; one without a name where there are none.</summary>
    public IReadOnlyCollection<string> States => states.Keys;

    internal int[] Parents { get; }

    /// <summary>What an effect begins with.</summary>
    internal EffectState First { get; }

    /// <summary>Something of it stays behind when it moves.</summary>
    internal bool LooksBack { get; }

    /// <summary>Something of it lies under the blocks.</summary>
    internal bool HasFloor { get; }

    /// <summary>The number of the next copy; neighbours look different by it.</summary>
    internal int Copies { get; set; }

    internal EffectState? FindState(string name) => states.GetValueOrDefault(name);

    /// <summary>The layer as the first state that has it begins with it.</summary>
    internal LayerData? FirstOf(int path) => states.Values.Select(state => state.Layers[path]).FirstOrDefault(layer => layer != null);

    bool Any(Func<LayerData, bool> fits) => states.Values.Any(state => state.Layers.Any(layer => layer != null && fits(layer)));

    void AddPath(string path)
    {
        if (paths.Contains(path))
            return;
        if (path.LastIndexOf('/') is > 0 and var slash)
            AddPath(path[..slash]);
        paths.Add(path);
    }
}

/// <summary>What one state of an effect shows. Effects without states have just one.</summary>
sealed class EffectState
{
    public EffectState(JsonObject data, List<string> paths, EffectSources sources)
    {
        Length = (float?)data["length"] ?? 1;
        Then = (string?)data["then"];
        End = (string?)data["ends"] switch
        {
            null => EffectEnd.Gone,
            "loop" => EffectEnd.Loop,
            "stay" => EffectEnd.Stay,
            var other => throw new FormatException($"an effect can't end with '{other}'"),
        };
        Layers = new LayerData?[paths.Count];
        var order = new List<int>();
        foreach (var (path, layer) in data["layers"]?.AsObject() ?? [])
        {
            var index = paths.IndexOf(path);
            Layers[index] = new LayerData(layer!.AsObject(), End == EffectEnd.Loop ? Length : 0, sources);
            order.Add(index);
        }
        Order = [.. order];
    }

    public float Length { get; }

    public EffectEnd End { get; }

    /// <summary>The state that follows at the end.</summary>
    public string? Then { get; }

    /// <summary>By the places of their paths; null where the state has no such layer.</summary>
    public LayerData?[] Layers { get; }

    /// <summary>The layers from back to front.</summary>
    public int[] Order { get; }
}
