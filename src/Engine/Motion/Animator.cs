using System.Text.Json.Nodes;

namespace Zuno.Engine;

/// <summary>Plays named motions of its object and of what lies below it. Hiding and showing the object begins with the first one again.
/// While it is switched off, all parts stand as they do without it.</summary>
public sealed class Animator : Component
{
    [NotCopied] AnimatorTrack[]? tracks;
    float time;

    /// <summary>The name of the file with its states. A missing one is a mistake of the game.</summary>
    public string Controller
    {
        get;
        set
        {
            field = value;
            Controls = World.Current.State<AnimatorLibrary>().Find(value);
        }
    } = "";

    public AnimatorStates? Controls { get; set; }

    public float Speed { get; set; } = 1;

    /// <summary>The state on show; null before the first one.</summary>
    public AnimatorState? State { get; private set; }

    /// <summary>False before the first state and after one that doesn't loop.</summary>
    public bool Playing { get; private set; }

    /// <summary>A state came to its end; a looping one never does.</summary>
    public event Action<AnimatorState>? Completed;

    /// <summary>Waits until the state on show has ended or given way to another.</summary>
    public Wait End
    {
        get
        {
            var waited = State;
            return Wait.Until(() => !Playing || State != waited);
        }
    }

    /// <summary>Seconds of a state; null when there is none of that name.</summary>
    public float? LengthOf(string name) => Controls?.Find(name)?.Length;

    /// <summary>Plays a state from its start, or from a share of its length. False when there is none of that name.</summary>
    public bool Play(string name, float from = 0)
    {
        if (Controls?.Find(name) is not { } found)
            return false;
        Release();
        (State, time, Playing) = (found, from * found.Length, true);
        if (Enabled)
            Take(found);
        return true;
    }

    protected override void EnabledChanged()
    {
        if (!Enabled)
            Release();
        else if (Playing)
            Take(State!);
    }

    protected override void OnShown()
    {
        if (Controls?.Start is { } start)
            Play(start);
    }

    protected override void OnHidden()
    {
        Release();
        Playing = false;
    }

    protected override void OnAnimate(float seconds)
    {
        if (!Playing)
            return;
        var now = State!;
        var before = time;
        time += seconds * Speed;
        var over = time >= now.Length;
        RaiseEvents(now, before, over ? float.PositiveInfinity : time);
        // An event may have started another state.
        if (State != now || !Playing)
            return;
        if (over && now.Loops)
        {
            time %= Math.Max(now.Length, 0.001f);
            RaiseEvents(now, 0, time);
        }
        else if (over)
        {
            time = now.Length;
        }
        if (State != now || !Playing)
            return;
        Show();
        if (!over || now.Loops)
            return;
        Playing = false;
        Completed?.Invoke(now);
        if (!Playing && now.Then != null && State == now)
            Play(now.Then);
    }

    void Take(AnimatorState state)
    {
        tracks = [.. from line in state.Lines let moved = FindPart(line.Path) where moved != null select new AnimatorTrack(moved, line)];
        Show();
    }

    SceneObject? FindPart(string path)
    {
        var found = path == "." ? Object : Object.Find(path);
        if (found == null)
            Log.Warning($"'{Object}' has no '{path}' that '{Controller}' could move");
        return found;
    }

    void Show()
    {
        foreach (var track in tracks!)
            track.Show(time);
    }

    void Release()
    {
        foreach (var track in tracks ?? [])
            track.Release();
        tracks = null;
    }

    void RaiseEvents(AnimatorState now, float from, float to)
    {
        foreach (var (at, method, text) in now.Events)
        {
            if (at >= from && at < to && State == now)
                Object.Send(method, text);
        }
    }
}

/// <summary>The states of all animators, read when they are first asked for.</summary>
sealed class AnimatorLibrary
{
    readonly Dictionary<string, AnimatorStates> controllers = [];

    public AnimatorStates Find(string name)
    {
        if (!controllers.TryGetValue(name, out var found))
        {
            var text = World.Current.Resources.ReadText($"animations/{name}.json") ?? throw new FormatException($"there is no animation '{name}'");
            controllers[name] = found = new AnimatorStates(JsonNode.Parse(text)!.AsObject());
        }
        return found;
    }
}
