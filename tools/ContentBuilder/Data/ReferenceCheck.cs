/*
 * Reads rules from "references.tsv" and reports each code that its target table lacks. Run
 * resolves a rule's target, Pattern turns its table and column names into expressions, and Check
 * goes through the columns that match. What a column's name matched is passed to Condition, which
 * uses it to find the column named in "when".
 */
using System.Text.RegularExpressions;

namespace Zuno.ContentBuilder;

/// <summary>Checks that codes lead somewhere. "tables/references.tsv" tells which column names the rows of which other table.
/// In it, * stands for any letters and # for a number or none; both mean the same letters in "when", which picks the rows by another column.</summary>
public static class ReferenceCheck
{
    const string Head = "table\tcolumn\twhen\tto_table\tto_column";

    public static void Run(ContentBuild build, IEnumerable<TableFile> tables)
    {
        var all = tables.ToDictionary(static table => table.Name);
        var file = Path.Combine(build.Sources, "tables", "references.tsv");
        var lines = TableFile.ReadLines(file);
        if (lines[0] != Head)
            build.Mistake(file, 1, $"the columns should be {Head.Replace("\t", ", ")}");
        for (var i = 1; i < lines.Length; i++)
        {
            // A rule needs exactly five cells, a target table that exists and a column in it;
            // otherwise its own line is reported.
            if (lines[i].Split('\t') is [var table, var column, var when, var toTable, var toColumn]
                && all.GetValueOrDefault(toTable) is { } target && target.Column(toColumn) is >= 0 and var key)
                Check(build, all.Values.Where(other => Pattern(table).IsMatch(other.Name)), column, when, target, key);
            else
                build.Mistake(file, i + 1, "leads to no table and column");
        }
    }

    static void Check(ContentBuild build, IEnumerable<TableFile> tables, string column, string when, TableFile target, int key)
    {
        var known = target.Rows.Select(row => row.Cells[key]).ToHashSet();
        var names = Pattern(column);
        foreach (var table in tables)
        {
            for (var i = 0; i < table.Columns.Length; i++)
            {
                if (names.Match(table.Columns[i]) is not { Success: true } match)
                    continue;
                // With the column "gift#" and the condition "kind#=2", the column "gift3" is
                // checked only in rows where "kind3" is "2".
                var (other, value) = Condition(table, when, match);
                // Condition gives -1 both for an empty "when", which means all rows, and for a
                // column this table lacks, which means none.
                if (when != "" && other < 0)
                    continue;
                foreach (var row in table.Rows)
                {
                    var code = row.Cells[i];
                    // An empty cell refers to nothing and passes.
                    if (code != "" && (other < 0 || row.Cells[other] == value) && !known.Contains(code))
                        build.Mistake(row.File, row.Line, $"{table.Columns[i]} is \"{code}\", which {target.Name} doesn't have");
                }
            }
        }
    }

    static (int Column, string Value) Condition(TableFile table, string when, Match match)
    {
        if (when.Split('=') is not [var column, var value])
            return (-1, "");
        return (table.Column(column.Replace("*", match.Groups["any"].Value).Replace("#", match.Groups["number"].Value)), value);
    }

    /// <summary>
    /// The * must be replaced before the #, because the expression put in for # has a * of its own.
    /// The anchors make the whole name match, and case counts.
    /// </summary>
    static Regex Pattern(string text) => new($"^{text.Replace("*", "(?<any>.*)").Replace("#", "(?<number>[0-9]*)")}$");
}
