using System.Text;
using SkiaSharp;

namespace Zuno.Engine;

/// <summary>Turns files into assets. Each type of asset has the ending of its files and its reader.</summary>
public sealed class AssetReaders
{
    readonly Dictionary<Type, (string Ending, Func<IResources, string, object?> Read)> readers = [];

    public AssetReaders()
    {
        Add(".txt", static (files, path) => files.Read(path) is { } text ? Encoding.UTF8.GetString(text) : null);
        Add(".atlas", ReadAtlas);
        Add(".webp", ReadTexture);
        Add(".ogg", static (files, path) => files.Contains(path)
            ? new SoundClip(Path.GetFileNameWithoutExtension(path), () => files.ReadLarge(path) ?? throw Missing(path))
            : null);
    }

    /// <param name="read">Gets the path with its ending; gives null when there is no such file.</param>
    public void Add<T>(string ending, Func<IResources, string, T?> read) where T : class => readers[typeof(T)] = (ending, read);

    public string EndingOf<T>() => readers[typeof(T)].Ending;

    /// <summary>An asset by its path without the ending; null when there is none of that type.</summary>
    public T? Read<T>(IResources files, string path) where T : class =>
        readers.TryGetValue(typeof(T), out var reader) ? (T?)reader.Read(files, path + reader.Ending) : null;

    static Atlas? ReadAtlas(IResources files, string path)
    {
        if (files.Read(path) is not { } index)
            return null;
        var folder = path[..(path.LastIndexOf('/') + 1)];
        var name = Path.GetFileNameWithoutExtension(path);
        return AtlasReader.Read(name, Encoding.UTF8.GetString(index), files.HighQuality, page => files.ReadLarge(folder + page));
    }

    static Texture? ReadTexture(IResources files, string path)
    {
        using var data = files.ReadLarge(path);
        using var codec = data == null ? null : SKCodec.Create(data);
        return codec == null
            ? null
            : new(Path.GetFileNameWithoutExtension(path), codec.Info.Width, codec.Info.Height, () => files.ReadLarge(path) ?? throw Missing(path));
    }

    static FileNotFoundException Missing(string path) => new($"There is no '{path}'");
}
