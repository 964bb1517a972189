using System.Text.RegularExpressions;

namespace Zuno.ContentBuilder;

/// <summary>Checks that the texts, settings and codes that the game's code names stand in the content.</summary>
public static partial class CodeKeyCheck
{
    static readonly string[] rooms = ["Game", "Puzzle", "Server"];

    // They name things of their own.
    const string DeveloperTools = "DevTools";

    // Codes of these kinds are also put together from parts, or come from a server, as the tables do that say what lessons point at.
    static readonly string[] otherKinds = ["C", "HEART", "ERROR", "EV", "ENT", "IGM"];

    public static void Run(ContentBuild build)
    {
        var keys = new[] { "*.tsv", "*.json", "*.xml" }
            .SelectMany(kind => Directory.GetFiles(build.Sources, kind, SearchOption.AllDirectories))
            .SelectMany(static file => (string[])[Path.GetFileNameWithoutExtension(file), File.ReadAllText(file)])
            .SelectMany(static text => Key().Matches(text).Select(static key => key.Value)).ToHashSet();
        var kinds = keys.Select(KindOf).Except(otherKinds).ToHashSet();
        var settings = TableFile.ReadLines(Path.Combine(build.Sources, "tables/PlayData/start_data.tsv")).Select(static line => line.Split('\t')[0]).ToHashSet();
        var known = new Dictionary<string, bool>();

        foreach (var file in rooms.SelectMany(room => Directory.GetFiles(Path.Combine(build.Code, room), "*.cs", SearchOption.AllDirectories)))
        {
            if (file.Contains(DeveloperTools))
                continue;
            var lines = File.ReadAllLines(file);
            for (var i = 0; i < lines.Length; i++)
            {
                if (lines[i].TrimStart().StartsWith("//", StringComparison.Ordinal))
                    continue;
                foreach (var name in Named(lines[i]).Where(name => !IsKnown(name)))
                    build.Mistake(file, i + 1, $"nothing in the content is called {name}");
            }
        }

        bool IsKnown(string name)
        {
            if (!known.TryGetValue(name, out var found))
            {
                known[name] = found = char.IsLower(name[0]) ? settings.Contains(name) : !kinds.Contains(KindOf(name))
                    || keys.Any(key => key.StartsWith(name, StringComparison.Ordinal) || key.EndsWith("_" + name, StringComparison.Ordinal));
            }
            return found;
        }
    }

    static IEnumerable<string> Named(string line) =>
        Literal().Matches(line).Concat(Setting().Matches(line)).Select(static match => match.Groups[1].Value);

    static string KindOf(string key) => key[..key.IndexOf('_')];

    [GeneratedRegex(@"\b[A-Z][A-Z0-9]*_[A-Z0-9_]+\b")]
    private static partial Regex Key();

    /// <summary>A name in capitals between quotes, or the beginning of one before a value.</summary>
    [GeneratedRegex("\"([A-Z][A-Z0-9]*_[A-Z0-9_]*)[\"{]")]
    private static partial Regex Literal();

    /// <summary>A named value of the start table.</summary>
    [GeneratedRegex("(?:StartValue|Setting|Settings\\.Value|startTable\\.GetValueOrDefault)\\(\"([a-z_]+)\"")]
    private static partial Regex Setting();
}
