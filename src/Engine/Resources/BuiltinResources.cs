using SkiaSharp;

namespace Zuno.Engine;

/// <summary>The resources that ship beside the program: pictures by atlas and name, everything else by path. Reads only what is asked for.</summary>
public sealed class BuiltinResources(string folder, bool highQuality = true) : IResources
{
    readonly Dictionary<string, Atlas?> atlases = [];

    /// <summary>Whether atlases come with their large pages. A change holds for those that are asked for afterwards.</summary>
    public bool HighQuality
    {
        get;
        set
        {
            if (field == value)
                return;
            field = value;
            atlases.Clear();
        }
    } = highQuality;

    /// <summary>The folder "content/builtin" beside the program, or else the one that the content build filled in the repository around it.</summary>
    public static string FindFolder()
    {
        var beside = Path.Combine(AppContext.BaseDirectory, "content", "builtin");
        for (var at = new DirectoryInfo(AppContext.BaseDirectory); !Directory.Exists(beside) && at is not null; at = at.Parent)
            if (Path.Combine(at.FullName, "build", "content", "builtin") is var built && Directory.Exists(built))
                return built;
        return beside;
    }

    /// <summary>An atlas such as "uicommon", "effects" or "figures/QZ"; null when there is none of that name.</summary>
    public Atlas? FindAtlas(string name)
    {
        if (atlases.TryGetValue(name, out var atlas))
            return atlas;
        var file = $"atlas/{name}.atlas";
        var pages = name[..(name.LastIndexOf('/') + 1)];
        if (ReadText(file) is { } index)
            atlas = AtlasReader.Read(name, index, HighQuality, page => ReadLarge($"atlas/{pages}{page}"));
        return atlases[name] = atlas;
    }

    public Sprite? FindSprite(string atlas, string name) => FindAtlas(atlas)?.Find(name);

    public string PathOf(string path) => Path.Combine(folder, path);

    public bool Contains(string path) => File.Exists(Path.Combine(folder, path));

    public Stream? Open(string path) => Contains(path) ? File.OpenRead(Path.Combine(folder, path)) : null;

    public byte[]? Read(string path) => Contains(path) ? File.ReadAllBytes(Path.Combine(folder, path)) : null;

    public SKData? ReadLarge(string path) => Contains(path) ? LargeFile.Read(Path.Combine(folder, path)) : null;

    public string? ReadText(string path) => Contains(path) ? File.ReadAllText(Path.Combine(folder, path)) : null;

    /// <summary>The paths of all files of a folder and the folders below it, in order of name; none when there is no such folder.</summary>
    public IReadOnlyList<string> FilesIn(string path)
    {
        var full = Path.Combine(folder, path);
        if (!Directory.Exists(full))
            return [];
        var files = Directory.GetFiles(full, "*", SearchOption.AllDirectories);
        for (var i = 0; i < files.Length; i++)
            files[i] = Path.GetRelativePath(folder, files[i]).Replace('\\', '/');
        Array.Sort(files, StringComparer.Ordinal);
        return files;
    }
}
