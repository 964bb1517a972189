using System.Text.Json.Nodes;

namespace Zuno.Engine;

/// <summary>
/// The clips of an atlas by name, from a file of the atlas's name with the ending ".clips". A star stands for any picture of the atlas:
/// <code>{"*_POP": {"length": 0.3, "keys": "0 z1, .3 z1.25 out"}, "Belt": {"frames": ["belt_1", "belt_2"], "rate": 12, "loop": true}}</code>
/// </summary>
public sealed class SpriteClips
{
    const string Ending = ".clips";

    readonly Atlas atlas;
    readonly List<(string Name, JsonObject Data)> written;
    readonly Dictionary<string, SpriteClip?> clips = [];

    public SpriteClips(Atlas atlas, JsonObject data)
    {
        this.atlas = atlas;
        // The longest fitting name wins, so that "*" is for what has no rule of its own.
        written = [.. data.Select(clip => (clip.Key, clip.Value!.AsObject())).OrderByDescending(clip => clip.Key.Length)];
    }

    public string Name => atlas.Name;

    /// <summary>Reads the clips that lie beside an atlas; null when there are none.</summary>
    public static SpriteClips? Read(IResources files, string path)
    {
        if (files.Read(path) is not { } text)
            return null;
        var atlas = files is BuiltinResources builtin && path.StartsWith("atlas/", StringComparison.Ordinal)
            ? builtin.FindAtlas(path["atlas/".Length..^Ending.Length])
            : new AssetReaders().Read<Atlas>(files, path[..^Ending.Length]);
        return atlas == null ? null : new(atlas, JsonNode.Parse(text)!.AsObject());
    }

    public SpriteClip? Find(string name)
    {
        if (!clips.TryGetValue(name, out var clip))
            clips[name] = clip = Make(name);
        return clip;
    }

    SpriteClip? Make(string name)
    {
        foreach (var (pattern, data) in written)
        {
            if (pattern == name)
                return Make(name, [.. data["frames"]?.AsArray().Select(frame => Require((string)frame!)) ?? []], data);
            if (pattern[0] == '*' && name.EndsWith(pattern.AsSpan(1), StringComparison.Ordinal) && atlas.Find(name[..^(pattern.Length - 1)]) is { } picture)
                return Make(name, [picture], data);
        }
        return null;
    }

    static SpriteClip Make(string name, Sprite[] frames, JsonObject data)
    {
        var frameSeconds = (float?)data["rate"] is { } rate ? 1 / rate : 0;
        var length = (float?)data["length"] ?? frameSeconds * frames.Length;
        var loops = (bool?)data["loop"] ?? false;
        return new(name, frames, frameSeconds, new LayerKeys(data["keys"], loops ? length : 0), length, loops);
    }

    Sprite Require(string picture) => atlas.Find(picture) ?? throw new FormatException($"{atlas.Name} has no picture '{picture}'");
}
