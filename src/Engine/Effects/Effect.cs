using System.Numerics;

namespace Zuno.Engine;

/// <summary>One copy of an effect: a clock, a place and what code has set. Everything else belongs to its template.</summary>
public sealed class Effect : ICopied
{
    readonly EffectNode[] nodes;
    readonly PlaceHistory? history;

    public Effect(EffectTemplate template)
    {
        Template = template;
        State = template.First;
        Number = template.Copies++;
        nodes = new EffectNode[template.Paths.Count];
        for (var i = 0; i < nodes.Length; i++)
            nodes[i] = new EffectNode(this, i, template.Paths[i], template.FirstOf(i));
        if (template.LooksBack)
            history = new PlaceHistory();
    }

    public EffectTemplate Template { get; }

    public IReadOnlyList<EffectNode> Nodes => nodes;

    /// <summary>Seconds since it was shown, or since its state began.</summary>
    public double Time { get; private set; }

    /// <summary>From the effect's own space to the screen.</summary>
    public Matrix3x2 Place { get; set; } = Matrix3x2.Identity;

    /// <summary>Its length has passed, and neither does it stay nor does anything follow.</summary>
    public bool Over => Time >= State.Length && State is { End: EffectEnd.Gone, Then: null };

    internal EffectState State { get; private set; }

    /// <summary>Tells neighbouring copies apart.</summary>
    internal int Number { get; }

    /// <summary>The layer of this path, "Panel_depth/Num_txt"; null when there is none.</summary>
    public EffectNode? Find(string path)
    {
        foreach (var node in nodes)
        {
            if (node.Path == path)
                return node;
        }
        return null;
    }

    /// <summary>Plays a state from its start; the layers stay the same. False when the effect has none of that name.</summary>
    public bool Play(string state)
    {
        if (Template.FindState(state) is not { } found)
            return false;
        State = found;
        Restart();
        return true;
    }

    /// <summary>Starts all clocks anew.</summary>
    public void Restart()
    {
        Time = 0;
        history?.Clear();
        foreach (var node in nodes)
            node.Restart(0);
    }

    public void Step(float seconds)
    {
        Time += seconds;
        if (Time >= State.Length && State.Then is { } next)
        {
            var left = Time - State.Length;
            Play(next);
            Time = left;
        }
        history?.Add(Time, Place);
        foreach (var node in nodes)
        {
            node.Step(seconds);
            if (node.Shown && State.Layers[node.Index] is { For: { } end } layer && ClockOf(node.Index) + layer.Start >= end)
                node.Shown = false;
        }
    }

    public object Copy(Copier copier)
    {
        var copy = new Effect(Template);
        for (var i = 0; i < nodes.Length; i++)
            copy.nodes[i] = nodes[i].CopyTo(copy);
        return copy;
    }

    /// <summary>The seconds that a layer has been going; less than 0 before it begins.</summary>
    internal float ClockOf(int layer) => layer < 0
        ? (float)Time
        : ClockOf(Template.Parents[layer]) - nodes[layer].Since - (State.Layers[layer]?.Start ?? 0);

    /// <summary>Where the effect was some seconds ago.</summary>
    internal Matrix3x2 PlaceBefore(float seconds) => history == null || seconds <= 0 ? Place : history.At(Time - seconds);

    internal void Begin(EffectNode node)
    {
        // Inside a layer that hasn't begun yet, it begins with that one.
        node.Restart(Math.Max(0, ClockOf(Template.Parents[node.Index])));
        for (var i = node.Index + 1; i < nodes.Length; i++)
        {
            if (nodes[i].Path.Length > node.Path.Length && nodes[i].Path[node.Path.Length] == '/' && nodes[i].Path.StartsWith(node.Path, StringComparison.Ordinal))
                nodes[i].Restart(0);
        }
    }
}
