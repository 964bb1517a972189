using System.Security.Cryptography;
using System.Text;
using System.Text.Json;

namespace Zuno.ContentBuilder;

/// <summary>Lists every served file with its size and hash, for the client to compare with what it has.</summary>
public static class FileList
{
    const string ListName = "info.json";

    // Clients cut this off to get the place of a bundle.
    const string OriginPrefix = "content/files/";

    // The places at which clients ask for the list.
    static readonly string[] places = [ListName, "aos/" + ListName, "ios/" + ListName];

    public static void Write(ContentBuild build)
    {
        if (build.Failed)
            return;
        var files = Directory.GetFiles(build.Served, "*", SearchOption.AllDirectories)
            .Where(static file => Path.GetFileName(file) != ListName)
            .Select(file => Describe(build.Served, file))
            .OrderBy(static file => file.filePath, StringComparer.Ordinal)
            .ToArray();
        var list = JsonSerializer.SerializeToUtf8Bytes(new
        {
            files,
            gamedata_version = Version(files, static name => name.EndsWith(".db", StringComparison.Ordinal)),
            asset_version = Version(files, static name => !name.EndsWith(".db", StringComparison.Ordinal)),
        });
        foreach (var place in places)
            ContentBuild.WriteIfChanged(Path.Combine(build.Served, place), list);
    }

    sealed record Entry(string origin, string basename, string gitsha, string filePath, int size, string cdnUrl);

    static Entry Describe(string folder, string file)
    {
        var place = Path.GetRelativePath(folder, file).Replace('\\', '/');
        var content = File.ReadAllBytes(file);
        return new(OriginPrefix + place, Path.GetFileName(file), BlobHash(content), place, content.Length, "");
    }

    /// <summary>The id that git gives a file of this content.</summary>
    static string BlobHash(byte[] content)
    {
        using var hash = IncrementalHash.CreateHash(HashAlgorithmName.SHA1);
        hash.AppendData(Encoding.UTF8.GetBytes($"blob {content.Length}\0"));
        hash.AppendData(content);
        return Convert.ToHexStringLower(hash.GetHashAndReset());
    }

    static string Version(IEnumerable<Entry> files, Func<string, bool> counts)
    {
        var hashes = string.Concat(files.Where(file => counts(file.basename)).Select(static file => file.gitsha));
        return Convert.ToHexStringLower(SHA1.HashData(Encoding.ASCII.GetBytes(hashes)))[..12];
    }
}
