using System.Text;
using Zuno.Engine;

namespace Zuno.ContentBuilder;

/// <summary>Packs what is downloaded in bundles: each folder of unpacked files becomes one.</summary>
public static class BundleContent
{
    public const string HalfPage = ".half.webp";

    // One line a bundle of the high quality: its name, then those of the bundles that it needs, parted by tabs.
    // Every bundle carries all of its own pictures, so none needs another.
    const string ManifestFile = "Android";
    const string ManifestName = "AssetBundleManifest.txt";

    public static void Build(ContentBuild build)
    {
        var root = build.Unpacked;
        if (build.Failed || !Directory.Exists(root))
            return;
        var bundles = new SortedDictionary<string, string[]>(StringComparer.Ordinal);
        foreach (var folder in Directory.GetDirectories(root, "*", SearchOption.AllDirectories))
        {
            var name = Path.GetRelativePath(root, folder).Replace('\\', '/').ToLowerInvariant();
            if (Directory.GetFiles(folder) is { Length: > 0 } files)
                bundles.Add(name, [.. files.Order(StringComparer.Ordinal)]);
        }
        var names = new StringBuilder();
        foreach (var (name, files) in bundles)
            names.Append(Pack(build, name, files)).Append('\n');
        build.Serve(ManifestFile, BundleFile.Pack([(ManifestName, Encoding.UTF8.GetBytes(names.ToString()))]));
    }

    /// <summary>Pictures in two qualities give a bundle for each; all else is common to both.</summary>
    /// <returns>The name of the bundle for high quality.</returns>
    static string Pack(ContentBuild build, string name, string[] files)
    {
        var halves = files.Where(static file => file.EndsWith(HalfPage, StringComparison.Ordinal)).ToHashSet();
        if (halves.Count == 0)
            return Serve(".cab", files);
        var fullPages = halves.Select(static half => half[..^HalfPage.Length] + ".webp").ToHashSet();
        Serve(".ab", files.Where(file => !fullPages.Contains(file)));
        return Serve(".hab", files.Where(file => !halves.Contains(file)));

        string Serve(string ending, IEnumerable<string> packed)
        {
            build.Serve(name + ending, BundleFile.Pack([.. packed.Select(static file => (Path.GetFileName(file), File.ReadAllBytes(file)))]));
            return name + ending;
        }
    }
}
