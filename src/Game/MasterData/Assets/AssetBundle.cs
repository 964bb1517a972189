using Zuno.Engine;

namespace Zuno.Game;

/// <summary>An open bundle with what was loaded from it. Loading the same asset again gives the same object.</summary>
public sealed class AssetBundle
{
    readonly BundleFile file;
    readonly AssetReaders readers = new();
    readonly Dictionary<(Type Type, string Name), object> assets = [];

    AssetBundle(BundleFile file) => this.file = file;

    /// <summary>Null when the file is missing or damaged. It may run on another thread.</summary>
    public static AssetBundle? Open(string path) =>
        BundleFile.Open(path, highQuality: !path.EndsWith(".ab", StringComparison.Ordinal)) is { } file ? new(file) : null;

    /// <param name="name">Without ending, in any case.</param>
    /// <returns>Null when there is none of that name, or when it is damaged.</returns>
    public T? LoadAsset<T>(string name) where T : class
    {
        var key = (typeof(T), name.ToLowerInvariant());
        if (assets.TryGetValue(key, out var known))
            return (T)known;
        var asset = Read<T>(name);
        if (asset != null)
            assets[key] = asset;
        return asset;
    }

    public List<T> LoadAllAssets<T>() where T : class
    {
        var ending = readers.EndingOf<T>();
        return [.. file.Names.Where(name => name.EndsWith(ending, StringComparison.OrdinalIgnoreCase))
            .Select(name => LoadAsset<T>(name[..^ending.Length])).OfType<T>()];
    }

    /// <summary>Gives the memory of all assets back. One that is still drawn is read anew.</summary>
    public void Unload()
    {
        foreach (var asset in assets.Values)
        {
            switch (asset)
            {
                case Atlas atlas:
                    foreach (var sprite in atlas.Sprites)
                        sprite.Texture.Unload();
                    break;
                case Texture texture:
                    texture.Unload();
                    break;
                case SoundClip clip:
                    clip.Unload(World.Current.Services.Sound);
                    break;
            }
        }
        assets.Clear();
    }

    T? Read<T>(string name) where T : class
    {
        try
        {
            return readers.Read<T>(file, name);
        }
        catch (Exception damage) when (damage is IOException or FormatException or ArgumentException or OverflowException or IndexOutOfRangeException)
        {
            Log.Warning($"'{name}' can't be read: {damage.Message}");
            return null;
        }
    }
}
