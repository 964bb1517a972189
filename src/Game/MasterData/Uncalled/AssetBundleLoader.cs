namespace Zuno.Game;

/// <summary>Opens the file of a bundle for what is asked, and closes it again.</summary>
public static class AssetBundleLoader
{
    public static T? Load<T>(string bundleName, string assetName) where T : class =>
        AssetBundle.Open(StoredFiles.PathOf(bundleName))?.LoadAsset<T>(assetName);

    public static List<T> LoadAll<T>(string bundleName) where T : class =>
        AssetBundle.Open(StoredFiles.PathOf(bundleName))?.LoadAllAssets<T>() ?? [];
}
