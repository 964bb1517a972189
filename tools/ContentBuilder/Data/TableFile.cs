/*
 * Holds a table and reads it from text. Read takes names and types from the first two lines and
 * keeps only the rows that pass Check, so later steps can parse number cells without testing them
 * again. A table can also be filled by hand through Rows, which checks nothing. Each row remembers
 * its file and line, so that later checks can point to it.
 */
using System.Globalization;
using System.Text;

namespace Zuno.ContentBuilder;

/// <summary>A table as text: column names, their types ("text" or "int"), then one line a row, cells parted by tabs.</summary>
public sealed class TableFile(string path, string name, string[] columns, bool[] isText)
{
    /// <summary>A row and where it stands.</summary>
    public readonly record struct Row(string File, int Line, string[] Cells);

    public string Path => path;

    public string Name => name;

    public string[] Columns => columns;

    public bool[] IsText => isText;

    public List<Row> Rows { get; } = [];

    /// <summary>
    /// Gives the first column of that name, or -1 if there is none.
    /// </summary>
    public int Column(string column) => Array.FindIndex(columns, other => other.Equals(column, StringComparison.OrdinalIgnoreCase));

    /// <summary>Gives null when its first two lines are no head of a table.</summary>
    public static TableFile? Read(string path, ContentBuild build)
    {
        var lines = ReadLines(path);
        if (lines.Length < 2)
        {
            build.Mistake(path, 1, "needs a line of column names and a line of their types");
            return null;
        }
        var columns = lines[0].Split('\t');
        var types = lines[1].Split('\t');
        if (columns.Length != types.Length || types.Any(static type => type is not ("text" or "int")))
        {
            build.Mistake(path, 2, "every column needs the type text or int");
            return null;
        }
        // The namespace is written out because the property Path hides the class here.
        var table = new TableFile(path, System.IO.Path.GetFileNameWithoutExtension(path), columns, [.. types.Select(static type => type == "text")]);
        for (var i = 2; i < lines.Length; i++)
        {
            var row = new Row(path, i + 1, lines[i].Split('\t'));
            if (table.Check(row, build))
                table.Rows.Add(row);
        }
        return table;
    }

    /// <summary>The lines without the end of the last one.</summary>
    public static string[] ReadLines(string path)
    {
        // Both kinds of line ends are read alike. There is always at least one line, even for an
        // empty file, so callers may look at the first without a test. Only one line end is
        // dropped: a blank line at the end stays and counts as a row.
        var text = File.ReadAllText(path, Encoding.UTF8).ReplaceLineEndings("\n");
        return text.EndsWith('\n') ? text[..^1].Split('\n') : text.Split('\n');
    }

    bool Check(Row row, ContentBuild build)
    {
        if (row.Cells.Length != columns.Length)
        {
            build.Mistake(row.File, row.Line, $"has {row.Cells.Length} cells in place of {columns.Length}");
            return false;
        }
        for (var i = 0; i < columns.Length; i++)
        {
            // Only digits with an optional sign in front pass, and only within the range of a
            // long: "-5" does, while "1,000", " 5" and an empty cell don't.
            if (isText[i] || long.TryParse(row.Cells[i], NumberStyles.AllowLeadingSign, CultureInfo.InvariantCulture, out _))
                continue;
            build.Mistake(row.File, row.Line, $"{columns[i]} is \"{row.Cells[i]}\" and should be a number");
            return false;
        }
        return true;
    }
}
