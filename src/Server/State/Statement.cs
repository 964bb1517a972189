using Microsoft.Data.Sqlite;

namespace Zuno.Server;

/// <summary>A prepared statement with the parameters @0, @1 and so on.</summary>
sealed class Statement
{
    readonly SqliteCommand command;

    public Statement(SqliteConnection connection, string text)
    {
        command = connection.CreateCommand();
        command.CommandText = text;
        for (var i = 0; text.Contains($"@{i}"); i++)
            command.Parameters.Add(new SqliteParameter { ParameterName = $"@{i}" });
    }

    /// <summary>Runs one or several statements once and leaves nothing of them: what SQLite still held would keep the file open beyond its end.</summary>
    /// <returns>The first value, or null without one.</returns>
    public static object? RunOnce(SqliteConnection connection, string text, params ReadOnlySpan<object> arguments)
    {
        var statement = new Statement(connection, text);
        using (statement.command)
        using (var results = statement.With(arguments).ExecuteReader())
        {
            var first = results.Read() ? results[0] : null;
            while (results.NextResult())
            {
            }
            return first;
        }
    }

    /// <returns>How many rows it changed.</returns>
    public int Run(params ReadOnlySpan<object> arguments) => With(arguments).ExecuteNonQuery();

    /// <returns>The first value, or null without one.</returns>
    public object? Value(params ReadOnlySpan<object> arguments) => With(arguments).ExecuteScalar();

    SqliteCommand With(ReadOnlySpan<object> arguments)
    {
        for (var i = 0; i < arguments.Length; i++)
            command.Parameters[i].Value = arguments[i];
        return command;
    }
}
