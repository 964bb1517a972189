/*
 * Joins all ".tsv" files under "strings" into one table, "messagekey". A file with another head is
 * reported and skipped whole, while a bad line is reported and left out alone. Files are read in
 * ordinal order of their names, so the rows come out in the same order on every machine.
 */
namespace Zuno.ContentBuilder;

/// <summary>The texts of all languages: every file under "strings" has a key, one column a language and a note on where the text shows.</summary>
public static class StringSources
{
    /// <summary>
    /// Cells are matched to these by place, so their order must be that of Head.
    /// </summary>
    static readonly string[] columns = ["StringKey", "KR", "EN", "JP", "TW", "ES"];
    const string Head = "key\tKR\tEN\tJP\tTW\tES\twhere";

    public static TableFile Read(ContentBuild build)
    {
        var folder = Path.Combine(build.Sources, "strings");
        var table = new TableFile(folder, "messagekey", columns, [.. columns.Select(static _ => true)]);
        foreach (var file in Directory.GetFiles(folder, "*.tsv").Order(StringComparer.Ordinal))
        {
            var lines = TableFile.ReadLines(file);
            if (lines[0] != Head)
            {
                build.Mistake(file, 1, $"the columns should be {Head.Replace("\t", ", ")}");
                continue;
            }
            for (var i = 1; i < lines.Length; i++)
            {
                var cells = lines[i].Split('\t');
                // A line has seven cells: the six columns and the note. Only the first six must
                // have text, and only they go into the row.
                if (cells.Length != columns.Length + 1)
                    build.Mistake(file, i + 1, $"has {cells.Length} cells in place of {columns.Length + 1}");
                else if (Array.FindIndex(cells, 0, columns.Length, string.IsNullOrEmpty) is >= 0 and var empty)
                    build.Mistake(file, i + 1, $"'{cells[0]}' has no text for {columns[empty]}");
                else
                    table.Rows.Add(new(file, i + 1, cells[..columns.Length]));
            }
        }
        return table;
    }
}
