using Zuno.Engine;

namespace Zuno.Game;

/// <summary>The downloaded bundles. One is opened when something of it is first asked for, and closed when the scene is left.</summary>
public sealed class AssetBundleData
{
    // The sounds of buttons and popups serve every scene.
    const string LastingPrefix = "sound/common/";
    const string ManifestName = "AssetBundleManifest";

    readonly HashSet<string> opening = [];
    Dictionary<string, string[]>? manifest;

    public static AssetBundleData instance => World.Current.State<AssetBundleData>();

    /// <summary>The registered bundles by name; null where one isn't open.</summary>
    public Dictionary<string, AssetBundle?> dic_AssetBundle { get; } = [];

    /// <summary>Set once the bundles of a file list are registered.</summary>
    public bool isLoaded { get; set; }

    /// <summary>Registers the bundles of the list that fit the quality.</summary>
    public void ReadAssetBundle(ServerFileList? serverFileList)
    {
        if (isLoaded || ZNBuildHelper.b_UsingLocalAsset)
            return;
        foreach (var file in serverFileList?.files ?? [])
        {
            if (file.isCommonAsset || (ZNBuildHelper.b_HighFlag ? file.isHighQAsset : file.isLowQAsset))
                dic_AssetBundle.TryAdd(file.LocalName, null);
            else if (file.isPlatformAsset && ZNBuildHelper.b_HighFlag)
                manifest ??= ReadManifest(file.LocalName);
        }
        isLoaded = true;
    }

    /// <summary>All bundles that this one needs, also those needed by the ones that it needs.</summary>
    public IReadOnlyList<string> LoadAssetBundleDependencies(string bundleName)
    {
        var needed = new List<string>();
        Collect(bundleName);
        needed.Remove(bundleName);
        return needed;

        void Collect(string name)
        {
            foreach (var next in manifest?.GetValueOrDefault(name) ?? [])
            {
                // Bundles may need each other in a circle.
                if (needed.Contains(next))
                    continue;
                needed.Add(next);
                Collect(next);
            }
        }
    }

    /// <summary>The bundle, opened with those that it needs. Null when it isn't registered or can't be read.</summary>
    public AssetBundle? loadAssetBundle(string bundleName)
    {
        if (!dic_AssetBundle.ContainsKey(bundleName))
            return null;
        foreach (var needed in LoadAssetBundleDependencies(bundleName))
            Open(needed);
        return Open(bundleName);
    }

    public T? loadAsset<T>(string bundleName, string assetName) where T : class => loadAssetBundle(bundleName)?.LoadAsset<T>(assetName);

    /// <summary>The same with the files opened beside the game. One of both calls comes, on a later frame.</summary>
    public void loadAssetAsync<T>(string bundleName, string assetName, Action<T?>? onLoadComplete, Action? onLoadError = null) where T : class =>
        World.Current.Routines.Start(LoadAsset(bundleName, assetName, onLoadComplete, onLoadError));

    /// <summary>Closes the bundles; what serves every scene stays open.</summary>
    public void destroyAssetBundle()
    {
        foreach (var (name, bundle) in dic_AssetBundle)
        {
            if (bundle != null && !name.StartsWith(LastingPrefix, StringComparison.Ordinal))
                unloadAssetBundle(name);
        }
    }

    /// <summary>Closes one bundle.</summary>
    public void unloadAssetBundle(string bundleName)
    {
        if (dic_AssetBundle.GetValueOrDefault(bundleName) is not { } bundle)
            return;
        bundle.Unload();
        dic_AssetBundle[bundleName] = null;
    }

    AssetBundle? Open(string name)
    {
        if (!dic_AssetBundle.TryGetValue(name, out var bundle) || bundle != null)
            return bundle;
        return dic_AssetBundle[name] = OpenFile(name);
    }

    static AssetBundle? OpenFile(string name)
    {
        var bundle = AssetBundle.Open(StoredFiles.PathOf(name));
        if (bundle == null)
            ReportMissing(name);
        return bundle;
    }

    IEnumerator<Wait> LoadAsset<T>(string bundleName, string assetName, Action<T?>? onLoadComplete, Action? onLoadError) where T : class
    {
        // A needed bundle that is missing leaves gaps in the asset, no more.
        foreach (var needed in LoadAssetBundleDependencies(bundleName))
            yield return Wait.Run(loadAssetBundleAsync(needed));
        yield return Wait.Run(loadAssetBundleAsync(bundleName));
        if (dic_AssetBundle.GetValueOrDefault(bundleName) is { } bundle)
        {
            onLoadComplete?.Invoke(bundle.LoadAsset<T>(assetName));
            yield break;
        }
        NetworkManager.instance.sendErrorLog("wait ab load error", "abcr.assetBundle is null , bundleName : " + bundleName);
        onLoadError?.Invoke();
    }

    /// <summary>The game goes on without it, and the next start downloads it again.</summary>
    static void ReportMissing(string name)
    {
        Log.Warning("asset bundle not exist. ab name : " + name);
        StoredFiles.Forget(name);
    }

    /// <summary>Opens a file once, however many wait for it.</summary>
    IEnumerator<Wait> loadAssetBundleAsync(string name)
    {
        yield return Wait.Until(() => !opening.Contains(name));
        if (!dic_AssetBundle.TryGetValue(name, out var open) || open != null)
            yield break;
        opening.Add(name);
        var path = StoredFiles.PathOf(name);
        var job = World.Current.Background.Run(() => AssetBundle.Open(path));
        yield return job.Finished;
        opening.Remove(name);
        if (job.Result == null)
            ReportMissing(name);
        dic_AssetBundle[name] ??= job.Result;
    }

    static Dictionary<string, string[]>? ReadManifest(string name) => OpenFile(name)?.LoadAsset<string>(ManifestName)?
        .Split('\n', StringSplitOptions.RemoveEmptyEntries)
        .Select(static line => line.Split('\t'))
        .ToDictionary(static names => names[0], static names => names[1..]);
}
