using System.Text.RegularExpressions;

namespace Zuno.Tables.Tests;

/// <summary>Names of texts and settings that the code spells out must stand in the content.</summary>
public partial class CodeKeyTests
{
    // Codes of these kinds are also put together from parts, or come from the server.
    static readonly string[] otherKinds = ["C", "HEART", "ERROR", "EV"];

    // The brand challenge has no turn in the calendar, which names the other events.
    const string UnnamedEvent = "EV_ZNCHALLENGE";

    [Fact]
    public void EveryKeyInTheCodeIsInTheContent()
    {
        var root = ContentTests.RepositoryRoot();
        var keys = new[] { "*.tsv", "*.json", "*.xml" }
            .SelectMany(kind => Directory.GetFiles(Path.Combine(root, "content"), kind, SearchOption.AllDirectories))
            .SelectMany(static file => Key().Matches(File.ReadAllText(file)).Select(static key => key.Value)).ToHashSet();
        var kinds = keys.Select(KindOf).Except(otherKinds).ToHashSet();

        var missing = new List<string>();
        foreach (var room in new[] { "Game", "Puzzle", "Server" })
        {
            foreach (var file in Directory.GetFiles(Path.Combine(root, "src", room), "*.cs", SearchOption.AllDirectories))
            {
                var code = string.Join('\n', File.ReadLines(file).Where(static line => !line.TrimStart().StartsWith("//")));
                foreach (var literal in Literal().Matches(code).Select(static match => match.Groups[1].Value))
                {
                    if (literal != UnnamedEvent && kinds.Contains(KindOf(literal)) && !keys.Any(key => key.StartsWith(literal) || key.EndsWith("_" + literal)))
                        missing.Add($"{Path.GetRelativePath(root, file)}: {literal}");
                }
            }
        }
        Assert.True(missing.Count == 0, "Nothing in the content is called " + string.Join(", ", missing));
    }

    static string KindOf(string key) => key[..key.IndexOf('_')];

    [GeneratedRegex(@"\b[A-Z][A-Z0-9]*_[A-Z0-9_]+\b")]
    private static partial Regex Key();

    /// <summary>A name in capitals between quotes, or the beginning of one before a value.</summary>
    [GeneratedRegex("\"([A-Z][A-Z0-9]*_[A-Z0-9_]*)[\"{]")]
    private static partial Regex Literal();
}
