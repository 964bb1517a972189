using System.Collections;
using Microsoft.Data.Sqlite;

namespace Zuno.Tables;

/// <summary>The rows of a query, from first to last.</summary>
public sealed class QueryResult : IEnumerable<SqliteDataReader>, IEnumerator<SqliteDataReader>
{
    readonly SqliteCommand command;

    /// <param name="values">Take the places @0, @1 and so on.</param>
    public QueryResult(SqliteConnection? connection, string query, params ReadOnlySpan<object?> values)
    {
        command = Command(connection, query, values);
        try
        {
            Current = command.ExecuteReader();
        }
        catch
        {
            command.Dispose();
            throw;
        }
    }

    /// <summary>The reader, standing at the current row.</summary>
    public SqliteDataReader Current { get; private set; }

    object IEnumerator.Current => Current;

    internal static SqliteCommand Command(SqliteConnection? connection, string text, ReadOnlySpan<object?> values)
    {
        if (connection == null)
            throw new ArgumentNullException(null, "sql connection lost");
        if (string.IsNullOrEmpty(text))
            throw new ArgumentNullException(null, "invalid query");
        var command = connection.CreateCommand();
        command.CommandText = text;
        for (var i = 0; i < values.Length; i++)
            command.Parameters.AddWithValue($"@{i}", values[i] ?? DBNull.Value);
        return command;
    }

    public bool MoveNext() => Current.Read();

    public IEnumerator<SqliteDataReader> GetEnumerator() => this;

    IEnumerator IEnumerable.GetEnumerator() => this;

    /// <summary>Asks again, from the first row on.</summary>
    public void Reset()
    {
        Current.Dispose();
        Current = command.ExecuteReader();
    }

    /// <summary>Goes on with the rows of the query's next statement; false when there is none.</summary>
    public bool NextResult() => Current.NextResult();

    public void Dispose()
    {
        Current.Dispose();
        command.Dispose();
    }
}
