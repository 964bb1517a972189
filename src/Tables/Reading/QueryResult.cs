using System.Collections;
using Microsoft.Data.Sqlite;

namespace Zuno.Tables;

/// <summary>The rows of a query, read once from first to last.</summary>
public sealed class QueryResult : IEnumerable<SqliteDataReader>, IEnumerator<SqliteDataReader>
{
    readonly SqliteCommand command;

    public QueryResult(SqliteConnection? connection, string query)
    {
        if (connection == null)
            throw new ArgumentNullException(null, "sql connection lost");
        if (string.IsNullOrEmpty(query))
            throw new ArgumentNullException(null, "invalid query");
        command = connection.CreateCommand();
        command.CommandText = query;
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
    public SqliteDataReader Current { get; }

    object IEnumerator.Current => Current;

    public bool MoveNext() => Current.Read();

    public IEnumerator<SqliteDataReader> GetEnumerator() => this;

    IEnumerator IEnumerable.GetEnumerator() => this;

    void IEnumerator.Reset() => throw new NotSupportedException();

    public void Dispose()
    {
        Current.Dispose();
        command.Dispose();
    }
}
