using System.Globalization;

namespace Zuno.ContentBuilder.Art;

/// <summary>One line of a table under content/art/sprites: a picture that the game asks for by name, and how it is made.</summary>
/// <param name="Source">The drawing, below content/art.</param>
/// <param name="Rules">Each a word, perhaps with ":" and arguments; content/art/sprites/README.md explains them.</param>
sealed record SpriteRow(string Atlas, string Name, string Source, IReadOnlyList<string> Rules, int Width, int Height, string File, int Line)
{
    /// <summary>All that decides how the picture looks.</summary>
    public string Recipe { get; } = $"{Source} {string.Join(' ', Rules)} {Width} {Height}";

    /// <summary>What stands after the rule's colon; empty for a rule without arguments, null when the sprite doesn't have it.</summary>
    public string? Find(string rule) => Rules.Where(other => RuleName(other) == rule).Select(Arguments).FirstOrDefault();

    public static string RuleName(string rule) => rule.Split(':')[0];

    public static string Arguments(string rule) => rule.Contains(':') ? rule[(rule.IndexOf(':') + 1)..] : "";

    public ContentMistake Mistake(string message) => new(File, Line, $"{Name}: {message}");

    public static IEnumerable<string> Tables(BuildSteps steps) =>
        Directory.GetFiles(Path.Combine(steps.Sources, "art/sprites"), "*.tsv").Select(file => $"art/sprites/{Path.GetFileName(file)}").Order(StringComparer.Ordinal);

    public static IEnumerable<SpriteRow> ReadAll(BuildSteps steps)
    {
        foreach (var table in Tables(steps))
        {
            var file = Path.Combine(steps.Sources, table);
            var lines = TableFile.ReadLines(file);
            for (var i = 1; i < lines.Length; i++)
                if (lines[i].Split('\t') is [var atlas, var name, var source, var rules, var width, var height, ..]
                    && int.TryParse(width, CultureInfo.InvariantCulture, out var wide) && int.TryParse(height, CultureInfo.InvariantCulture, out var high))
                    yield return new(atlas, name, source, rules == "-" ? [] : rules.Split(' '), wide, high, table, i + 1);
                else
                    steps.Mistake(file, i + 1, "a picture needs atlas, name, source, rules, width and height");
        }
    }
}
