/*
 * Compares the tables that were built with the fields of MasterTables, found by reflection, so a
 * new field there is checked without a change here. Run finds the table for each field, Check
 * tests its rows, columns, types and key, and CheckText compares the languages of each text.
 * Everything goes to the build as a mistake, so one run can show many at once.
 */
using System.Reflection;
using System.Text.RegularExpressions;
using Zuno.Tables;

namespace Zuno.ContentBuilder;

/// <summary>Checks that the tables have what the game reads of them: all tables, with rows, fitting columns and unique keys, and each text in all languages.</summary>
public static partial class TableCheck
{
    public static void Run(ContentBuild build, IReadOnlyDictionary<string, List<TableFile>> databases)
    {
        foreach (var (field, wanted) in TableLoader.TablesOf(typeof(MasterTables)))
        {
            // The databases go by their plain names, so each name is turned into a file name
            // before it is compared.
            var database = databases.Keys.FirstOrDefault(name => TableAttribute.FileName(name) == wanted.File);
            var table = database == null ? null : databases[database].Find(table => table.Name == wanted.Name);
            // The last type argument of the field is the type of a row, whether or not a key type
            // stands before it.
            if (table == null)
                build.Mistake(Path.Combine(build.Sources, "tables"), 0, $"there is no table {wanted.Name}");
            else
                Check(build, table, field.FieldType.GenericTypeArguments[^1], wanted.Key);
        }
        foreach (var text in databases["StringData"].SelectMany(static table => table.Rows))
            CheckText(build, text);
    }

    static void Check(ContentBuild build, TableFile table, Type record, string? key)
    {
        if (table.Rows.Count == 0)
            build.Mistake(table.Path, 0, "has no rows");
        // The check goes from the record to the table: columns that the record has no field for
        // are not reported. Names match without regard to case, as Column does.
        foreach (var field in record.GetFields(BindingFlags.Instance | BindingFlags.Public))
        {
            var column = table.Column(field.Name);
            if (column < 0)
                build.Mistake(table.Path, 1, $"has no column {field.Name}");
            else if (table.IsText[column] != (field.FieldType == typeof(string)))
                build.Mistake(table.Path, 2, $"{field.Name} has the wrong type");
        }
        if (key == null || table.Column(key) is not (>= 0 and var keyColumn))
            return;
        // Keys are compared as text, so "1" and "01" count as two.
        var seen = new HashSet<string>();
        foreach (var row in table.Rows)
        {
            if (!seen.Add(row.Cells[keyColumn]))
                build.Mistake(row.File, row.Line, $"{row.Cells[keyColumn]} stands here a second time");
        }
    }

    /// <summary>The first cell is the key, the others are the languages.</summary>
    static void CheckText(ContentBuild build, TableFile.Row text)
    {
        // The first language is the measure for the others.
        var places = PlacesIn(text.Cells[1]);
        foreach (var language in text.Cells.Skip(1))
        {
            if (language == "")
                build.Mistake(text.File, text.Line, $"{text.Cells[0]} lacks a language");
            else if (PlacesIn(language) != places)
                build.Mistake(text.File, text.Line, $"{text.Cells[0]} has other places for values in another language: {language}");
        }
    }

    /// <summary>
    /// Gives the numbered places, each once and sorted, so languages may order or repeat them as
    /// they like. "{1} of {0}, {0:N0}" gives "{0 {1"; the format behind a number is not compared.
    /// </summary>
    static string PlacesIn(string text) => string.Join(' ', Place().Matches(text).Select(static place => place.Value).Distinct().Order());

    [GeneratedRegex(@"\{\d+")]
    private static partial Regex Place();
}
