/*
 * Turns tables in memory into the bytes of an SQLite database. SQLite needs a file to write to, so
 * Make lends it a temporary one, reads that back and deletes it even when filling fails. Fill
 * creates the tables in one transaction and Insert puts in their rows, both in the order given, so
 * that order shapes the bytes too.
 */
using System.Globalization;
using Microsoft.Data.Sqlite;

namespace Zuno.ContentBuilder;

/// <summary>Makes database files of tables. The same rows always give the same bytes.</summary>
public static class DatabaseFile
{
    public static byte[] Make(IEnumerable<TableFile> tables)
    {
        var temporary = Path.GetTempFileName();
        try
        {
            Fill(temporary, tables);
            return File.ReadAllBytes(temporary);
        }
        finally
        {
            File.Delete(temporary);
        }
    }

    static void Fill(string path, IEnumerable<TableFile> tables)
    {
        // Without pooling, disposing the connection closes the file, so Make can read and delete
        // it as soon as Fill returns.
        using var connection = new SqliteConnection($"Data Source={path};Pooling=False");
        connection.Open();
        Run(connection, "pragma journal_mode = off; pragma synchronous = off; begin");
        foreach (var table in tables)
        {
            var columns = table.Columns.Select((column, i) => $"\"{column}\" {(table.IsText[i] ? "text" : "integer")}");
            Run(connection, $"create table \"{table.Name}\" ({string.Join(", ", columns)})");
            Insert(connection, table);
        }
        Run(connection, "commit");
    }

    static void Insert(SqliteConnection connection, TableFile table)
    {
        using var insert = connection.CreateCommand();
        insert.CommandText = $"insert into \"{table.Name}\" values ({string.Join(", ", table.Columns.Select(static (_, i) => $"@{i}"))})";
        var cells = table.Columns.Select((_, i) => insert.Parameters.Add($"@{i}", table.IsText[i] ? SqliteType.Text : SqliteType.Integer)).ToArray();
        foreach (var row in table.Rows)
        {
            // Cells of number columns must hold whole numbers by now; any other text throws here.
            for (var i = 0; i < cells.Length; i++)
                cells[i].Value = table.IsText[i] ? row.Cells[i] : long.Parse(row.Cells[i], CultureInfo.InvariantCulture);
            insert.ExecuteNonQuery();
        }
    }

    static void Run(SqliteConnection connection, string statement)
    {
        using var command = connection.CreateCommand();
        command.CommandText = statement;
        command.ExecuteNonQuery();
    }
}
