using System.Diagnostics;
using Microsoft.Data.Sqlite;
using Zuno.Tables;

namespace Zuno.Bench;

/// <summary>Loading all tables into records, against reading the same rows with plain SQLite calls.</summary>
static class TableLoading
{
    const int Rounds = 30;

    public static void Run(string contentFolder)
    {
        var folder = Path.Combine(contentFolder, "server");
        double loading = double.MaxValue, plain = double.MaxValue;
        for (var i = 0; i < Rounds; i++)
        {
            plain = Math.Min(plain, Milliseconds(() => ReadPlainly(folder)));
            loading = Math.Min(loading, Milliseconds(() => MasterTables.FromFolder(folder)));
        }
        Figures.AtMost("all tables, in times of plain SQLite calls", loading / plain, 1.5);
    }

    static void ReadPlainly(string folder)
    {
        foreach (var database in TableLoader.TablesOf(typeof(MasterTables)).GroupBy(static table => table.Table.File))
        {
            using var connection = new SqliteConnection($"Data Source={Path.Combine(folder, database.Key)};Mode=ReadOnly;Pooling=False");
            connection.Open();
            foreach (var (_, table) in database)
            {
                using var command = connection.CreateCommand();
                command.CommandText = "select * from " + table.Name;
                using var rows = command.ExecuteReader();
                var isText = Enumerable.Range(0, rows.FieldCount).Select(i => rows.GetDataTypeName(i).Equals("text", StringComparison.OrdinalIgnoreCase)).ToArray();
                while (rows.Read())
                {
                    for (var i = 0; i < isText.Length; i++)
                    {
                        if (isText[i])
                            rows.GetString(i);
                        else
                            rows.GetInt32(i);
                    }
                }
            }
        }
    }

    static double Milliseconds(Action work)
    {
        var watch = Stopwatch.StartNew();
        work();
        return watch.Elapsed.TotalMilliseconds;
    }
}
