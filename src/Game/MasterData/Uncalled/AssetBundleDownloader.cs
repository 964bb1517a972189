using System.Text;
using Zuno.Engine;
using Zuno.Protocol;

namespace Zuno.Game;

/// <summary>The older checker of bundles: tells which stored files differ from the list of a version. It downloads nothing.</summary>
public sealed class AssetBundleDownloader : Component
{
    const string ListAddress = "{0}{1}/{2}/info.json";
    const string Platform = "android";
    const float TimeoutSeconds = 60;

    /// <param name="missing">Gets the names of the missing bundles, each with its manifest; null when there is no list.</param>
    public IEnumerator<Wait> CheckAssetBundle(string version, Action<List<string>?> missing)
    {
        AsssetBundleInfo? info = null;
        yield return Wait.Run(TinyWWW.getText(string.Format(ListAddress, ZNBuildHelper.dataLoaderUrl, version, Platform), TimeoutSeconds, (_, text) =>
            info = text == null ? null : PacketJson.Read<AsssetBundleInfo>(Encoding.UTF8.GetBytes(text))));
        missing(info?.files.Where(static file => !IsStored(file)).SelectMany(static file => new[] { file.file, file.file + ".manifest" }).ToList());
    }

    static bool IsStored(FilesAttribute file) => new FileInfo(StoredFiles.PathOf(file.file)) is { Exists: true } stored && stored.Length == file.size;

    public sealed class AsssetBundleInfo
    {
        public string version = "";
        public string createtime = "";
        public List<FilesAttribute> files = [];
    }

    public sealed class FilesAttribute
    {
        public string file = "";
        public string hash = "";
        public long size;
    }
}
