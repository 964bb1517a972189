using Zuno.Engine;

namespace Zuno.Game;

/// <summary>Loads pictures, sounds and data by folder and name, from the downloaded bundles or from what ships with the game.</summary>
public sealed class ResourceManager : Singleton<ResourceManager>
{
    const string HighQuality = ".hab", LowQuality = ".ab", Common = ".cab";
    const string BuiltinFolder = "AssetBundle/";

    readonly AssetReaders readers = new();

    /// <summary>The content comes from the files beside the program in place of a content host.</summary>
    public bool b_UsingLocalDownload { get; set; }

    static AssetBundleData Bundles => AssetBundleData.instance;

    /// <summary>An asset from the bundle of the best quality there is. Null when there is no such bundle or asset.</summary>
    /// <param name="piece">Each asset of the folder has a bundle of its own.</param>
    public T? Load<T>(string bundleName, string assetName, bool piece) where T : class
    {
        if (ZNBuildHelper.b_UsingLocalAsset)
            return LoadBuiltin<T>($"{BuiltinFolder}{bundleName}/{assetName}");
        var name = NameOf(bundleName, assetName, piece);
        foreach (var ending in ZNBuildHelper.b_HighFlag ? [HighQuality, LowQuality, Common] : new[] { LowQuality, Common })
        {
            if (Bundles.loadAssetBundle(name + ending) is { } bundle)
                return bundle.LoadAsset<T>(assetName) ?? LoadBuiltin<T>($"{BuiltinFolder}{name}{ending}/{assetName}");
        }
        return null;
    }

    /// <summary>An asset in high quality from its bundle, otherwise the one that ships with the game.</summary>
    public T? LoadOnlyHighAsset<T>(string bundleName, string assetName, bool piece) where T : class
    {
        if (ZNBuildHelper.b_UsingLocalAsset || !ZNBuildHelper.b_HighFlag)
            return LoadBuiltin<T>($"{bundleName}/{assetName}");
        var name = NameOf(bundleName, assetName, piece) + HighQuality;
        return Bundles.loadAssetBundle(name) is { } bundle ? bundle.LoadAsset<T>(assetName) ?? LoadBuiltin<T>($"{name}/{assetName}") : null;
    }

    /// <summary>All assets of a type in a folder that ships with the game, then one of each registered bundle under a prefix.</summary>
    public List<T> LoadAll<T>(string path, string assetBundle = "") where T : class
    {
        var ending = readers.EndingOf<T>();
        var assets = new List<T>();
        foreach (var file in World.Resources.FilesIn(path))
        {
            if (file.EndsWith(ending, StringComparison.Ordinal) && LoadBuiltin<T>(file[..^ending.Length]) is { } asset)
                assets.Add(asset);
        }
        if (assetBundle == "")
            return assets;
        foreach (var name in getAssetBundleList(assetBundle.ToLowerInvariant()))
        {
            if (Bundles.loadAsset<T>(name, Path.GetFileNameWithoutExtension(name)) is { } asset)
                assets.Add(asset);
        }
        return assets;
    }

    /// <summary>One asset of each registered bundle under a prefix, each handed over when it is there.</summary>
    public void LoadAsyncABAll<T>(string bundleName, Action<T?> onLoadComplete, Action? onLoadError = null) where T : class
    {
        foreach (var name in getAssetBundleList(bundleName.ToLowerInvariant()))
            Bundles.loadAssetAsync(name, Path.GetFileNameWithoutExtension(name), onLoadComplete, onLoadError);
    }

    /// <summary>One asset of the bundle that fits the quality, handed over when it is there.</summary>
    public void LoadAsyncAB<T>(string bundleName, string assetName, bool piece, Action<T?> onLoadComplete, Action? onLoadError = null) where T : class =>
        Bundles.loadAssetAsync(NameOf(bundleName, assetName, piece) + (ZNBuildHelper.b_HighFlag ? HighQuality : LowQuality), assetName, onLoadComplete, onLoadError);

    /// <summary>An asset of a bundle that is open already.</summary>
    public T? GetAsset<T>(string bundleName, string assetName) where T : class =>
        Bundles.dic_AssetBundle.GetValueOrDefault(bundleName)?.LoadAsset<T>(assetName);

    /// <summary>All assets of a type in a bundle that is open already.</summary>
    public List<T> GetAllAsset<T>(string bundleName) where T : class =>
        Bundles.dic_AssetBundle.GetValueOrDefault(bundleName)?.LoadAllAssets<T>() ?? [];

    public List<string> getAssetBundleList(string folderName) =>
        [.. Bundles.dic_AssetBundle.Keys.Where(name => name.StartsWith(folderName, StringComparison.Ordinal))];

    /// <summary>An asset that ships with the game, by its path without ending.</summary>
    public T? LoadBuiltin<T>(string path) where T : class =>
        typeof(T) == typeof(Atlas) ? World.Resources.FindAtlas(path) as T : readers.Read<T>(World.Resources, path);

    static string NameOf(string folder, string asset, bool piece) => (piece ? $"{folder}/{asset}" : folder).ToLowerInvariant();
}
