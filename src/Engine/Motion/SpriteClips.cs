using System.Text.Json.Nodes;

namespace Zuno.Engine;

/// <summary>
/// The clips of an atlas by name. Rules tell how they move; a star stands for any picture of the atlas:
/// <code>{"*_POP": {"length": 0.3, "keys": "0 z1, .3 z1.25 out"}, "None": {}}</code>
/// </summary>
public sealed class SpriteClips
{
    readonly Atlas atlas;
    readonly List<(string Name, JsonObject Data)> rules;
    readonly Dictionary<string, SpriteClip?> clips = [];

    public SpriteClips(Atlas atlas, JsonObject rules)
    {
        this.atlas = atlas;
        // The longest fitting name wins, so that "*" is for what has no rule of its own.
        this.rules = [.. rules.Select(rule => (rule.Key, rule.Value!.AsObject())).OrderByDescending(rule => rule.Key.Length)];
    }

    /// <summary>Null when no rule fits, or the picture is missing.</summary>
    public SpriteClip? Find(string name)
    {
        if (!clips.TryGetValue(name, out var clip))
            clips[name] = clip = Make(name);
        return clip;
    }

    SpriteClip? Make(string name)
    {
        foreach (var (pattern, data) in rules)
        {
            if (pattern == name)
                return Make(null, data);
            if (pattern[0] == '*' && name.EndsWith(pattern.AsSpan(1), StringComparison.Ordinal) && atlas.Find(name[..^(pattern.Length - 1)]) is { } picture)
                return Make(picture, data);
        }
        return null;
    }

    static SpriteClip Make(Sprite? picture, JsonObject data) => new(picture, (float?)data["length"] ?? 0, new LayerKeys(data["keys"], 0));
}
