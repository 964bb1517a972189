using System.Security.Cryptography;
using System.Text;
using System.Text.Json;
using Zuno.Engine;

namespace Zuno.ContentBuilder;

/// <summary>Lists every served file with its size and hash, for the client to compare with what it has.</summary>
public static class FileList
{
    const string ListName = "info.json";

    // Clients cut this off to get the place of a bundle.
    const string OriginPrefix = "content/files/";

    // The places at which clients ask for the list.
    static readonly string[] places = [ListName, "aos/" + ListName, "ios/" + ListName];

    /// <summary>Writes the list and deletes what it doesn't name.</summary>
    public static void Write(ContentBuild build)
    {
        if (build.Failed)
            return;
        var files = build.ServedFiles.Select(place => Describe(build.Served, place)).ToArray();
        var list = JsonSerializer.SerializeToUtf8Bytes(new
        {
            files,
            gamedata_version = Version(files, static name => name.EndsWith(".db", StringComparison.Ordinal)),
            asset_version = Version(files, static name => !name.EndsWith(".db", StringComparison.Ordinal)),
        });
        foreach (var place in places)
            ContentBuild.WriteIfChanged(Path.Combine(build.Served, place), list);
        foreach (var file in Directory.GetFiles(build.Served, "*", SearchOption.AllDirectories))
        {
            if (!build.ServedFiles.Contains(PlaceOf(build.Served, file)) && Path.GetFileName(file) != ListName)
                File.Delete(file);
        }
    }

    sealed record Entry(string origin, string basename, string gitsha, string filePath, int size, string cdnUrl);

    static Entry Describe(string folder, string place)
    {
        var content = File.ReadAllBytes(Path.Combine(folder, place));
        return new(OriginPrefix + place, Path.GetFileName(place), BlobHash.Of(content), place, content.Length, "");
    }

    static string PlaceOf(string folder, string file) => Path.GetRelativePath(folder, file).Replace('\\', '/');

    static string Version(IEnumerable<Entry> files, Func<string, bool> counts)
    {
        var hashes = string.Concat(files.Where(file => counts(file.basename)).Select(static file => file.gitsha));
        return Convert.ToHexStringLower(SHA1.HashData(Encoding.ASCII.GetBytes(hashes)))[..12];
    }
}
