using System.Text;
using System.Xml.Linq;
using Zuno.Engine;

namespace Zuno.ContentBuilder;

/// <summary>Packs what is downloaded in bundles: each folder below "bundles" in the output that holds files becomes one.</summary>
public static class BundleContent
{
    const string HalfPage = ".half.webp";

    // The list of what each bundle needs; clients know it by this name.
    const string ManifestFile = "Android";
    const string ManifestName = "AssetBundleManifest.txt";

    public static void Build(ContentBuild build)
    {
        var root = Path.Combine(build.Output, "bundles");
        if (build.Failed || !Directory.Exists(root))
            return;
        var bundles = new SortedDictionary<string, string[]>(StringComparer.Ordinal);
        foreach (var folder in Directory.GetDirectories(root, "*", SearchOption.AllDirectories))
        {
            var name = Path.GetRelativePath(root, folder).Replace('\\', '/').ToLowerInvariant();
            if (Directory.GetFiles(folder) is { Length: > 0 } files)
                bundles.Add(name, [.. files.Order(StringComparer.Ordinal)]);
        }
        foreach (var (name, files) in bundles)
            Pack(build, name, files);
        build.Serve(ManifestFile, BundleFile.Pack([(ManifestName, Encoding.UTF8.GetBytes(Manifest(bundles)))]));
    }

    /// <summary>Pictures in two qualities give a bundle for each; all else is common to both.</summary>
    static void Pack(ContentBuild build, string name, string[] files)
    {
        var halves = files.Where(static file => file.EndsWith(HalfPage, StringComparison.Ordinal)).ToHashSet();
        if (halves.Count == 0)
        {
            Serve(".cab", files);
            return;
        }
        var fullPages = halves.Select(static half => half[..^HalfPage.Length] + ".webp").ToHashSet();
        Serve(".hab", files.Where(file => !halves.Contains(file)));
        Serve(".ab", files.Where(file => !fullPages.Contains(file)));

        void Serve(string ending, IEnumerable<string> packed) =>
            build.Serve(name + ending, BundleFile.Pack([.. packed.Select(static file => (Path.GetFileName(file), File.ReadAllBytes(file)))]));
    }

    /// <summary>A line a bundle: its name, then those of all bundles whose atlases its layouts use.</summary>
    static string Manifest(SortedDictionary<string, string[]> bundles)
    {
        var served = bundles.ToDictionary(static bundle => bundle.Key, static bundle =>
            bundle.Key + (bundle.Value.Any(static file => file.EndsWith(HalfPage, StringComparison.Ordinal)) ? ".hab" : ".cab"));
        var manifest = new StringBuilder();
        foreach (var (name, files) in bundles)
        {
            var needed = files.Where(static file => file.EndsWith(".xml", StringComparison.Ordinal))
                .SelectMany(static file => XDocument.Load(file).Descendants().Attributes("atlas"))
                .Select(static atlas => "atlas/" + atlas.Value.ToLowerInvariant())
                .Where(atlas => atlas != name && served.ContainsKey(atlas)).Distinct().Order(StringComparer.Ordinal);
            manifest.Append(served[name]).AppendJoin("", needed.Select(atlas => "\t" + served[atlas])).Append('\n');
        }
        return manifest.ToString();
    }
}
