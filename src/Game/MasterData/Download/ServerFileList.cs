using System.Text.Json;

namespace Zuno.Game;

/// <summary>What the content host offers, in the order in which it is fetched.</summary>
public sealed class ServerFileList
{
    // What stands before the place of a bundle in its origin.
    const int OriginPrefixLength = 14;

    static readonly JsonSerializerOptions options = new() { IncludeFields = true };

    public List<ServerFile> files;
    public string gamedata_version = "";
    public string asset_version = "";

    public static ServerFileList Parse(string text)
    {
        var list = JsonSerializer.Deserialize<ServerFileList>(text, options);
        // All that a list doesn't name is deleted: one without files is damaged, not empty.
        if (list?.files == null || list.files.Exists(static file => file is not { origin: not null, basename: not null, filePath: not null, gitsha: not null }))
            throw new JsonException("no list of files");
        return list;
    }

    /// <summary>One file. Its kind shows in the end of its name.</summary>
    public sealed class ServerFile
    {
        public string origin = "";
        public string basename = "";
        public string gitsha = "";
        public string filePath = "";
        public int size;
        public string cdnUrl = "";

        public bool isLowQAsset => Ends(".ab");

        public bool isHighQAsset => Ends(".hab");

        public bool isCommonAsset => Ends(".cab");

        /// <summary>The list of what each high-quality bundle needs.</summary>
        public bool isPlatformAsset => Ends("Android") || Ends("iOS");

        public bool isAssetFile => isLowQAsset || isHighQAsset || isCommonAsset || isPlatformAsset;

        public bool IsDatabase => Ends(".db");

        /// <summary>The place below the content folder. Bundles keep their folders.</summary>
        public string LocalName => !isAssetFile ? basename : origin.Length > OriginPrefixLength ? origin[OriginPrefixLength..] : "";

        bool Ends(string ending) => basename.EndsWith(ending, StringComparison.Ordinal);
    }
}
