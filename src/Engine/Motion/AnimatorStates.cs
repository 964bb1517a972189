using System.Globalization;
using System.Text.Json.Nodes;

namespace Zuno.Engine;

/// <summary>
/// What an animator can play, from a file of content/animations:
/// <code>
/// {"start": "Idle",
///  "Idle": {"length": 2, "loop": true, ".": "0 y0, 1 y6"},
///  "Open": {"length": 0.5, "then": "Idle", "events": ".3 OnLanded soft", "Lid": ["0 r0, .3 r-80 back", "0 on"], "Shine": "0 off, .2 on a0, .4 a1"}}
/// </code>
/// A line moves the object of that path below the animator ("." is its own), on top of where it stands, in the notation of the figures.
/// "on" and "off" show and hide it. An event calls a method by its name on the components beside the animator, with one text.
/// </summary>
public sealed class AnimatorStates
{
    readonly Dictionary<string, AnimatorState> states = [];

    public AnimatorStates(JsonObject data)
    {
        Start = (string?)data["start"];
        foreach (var (name, state) in data)
        {
            if (state is JsonObject lines)
                states.Add(name, new AnimatorState(name, lines));
        }
    }

    /// <summary>What plays as soon as the object shows.</summary>
    public string? Start { get; }

    public IReadOnlyCollection<AnimatorState> All => states.Values;

    public AnimatorState? Find(string name) => states.GetValueOrDefault(name);
}

/// <summary>One named motion of an object and what lies below it.</summary>
public sealed class AnimatorState
{
    internal sealed record Line(string Path, LayerKeys Keys, (float Time, bool On)[] Switches);

    internal AnimatorState(string name, JsonObject data)
    {
        Name = name;
        Length = (float?)data["length"] ?? throw new FormatException($"'{name}' has no length");
        Loops = (bool?)data["loop"] ?? false;
        Then = (string?)data["then"];
        Events = [.. ReadEvents((string?)data["events"] ?? "")];
        Lines = [.. from line in data
                    where line.Key is not ("length" or "loop" or "then" or "events")
                    select ReadLine(line.Key, line.Value!)];
    }

    public string Name { get; }

    /// <summary>Seconds of one round.</summary>
    public float Length { get; }

    public bool Loops { get; }

    internal string? Then { get; }

    internal (float Time, string Method, string? Text)[] Events { get; }

    internal Line[] Lines { get; }

    Line ReadLine(string path, JsonNode keys)
    {
        var motion = new LayerKeys(keys, Loops ? Length : 0);
        return new(path, motion, [.. motion.Words.Select(word => (word.Time, word.Word switch
        {
            "on" => true,
            "off" => false,
            _ => throw new FormatException($"{Name}: '{word.Word}' is neither on nor off"),
        }))]);
    }

    static IEnumerable<(float, string, string?)> ReadEvents(string text)
    {
        foreach (var entry in text.Split(',', StringSplitOptions.TrimEntries | StringSplitOptions.RemoveEmptyEntries))
        {
            var words = entry.Split(' ', 3);
            yield return (float.Parse(words[0], CultureInfo.InvariantCulture), words[1], words.ElementAtOrDefault(2));
        }
    }
}
