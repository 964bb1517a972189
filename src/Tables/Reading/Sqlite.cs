using Microsoft.Data.Sqlite;

namespace Zuno.Tables;

/// <summary>An open database file.</summary>
public sealed class Sqlite
{
    const string FilePrefix = "URI=file:";

    SqliteConnection? dbConn;

    /// <summary>Takes the line about a file that doesn't open.</summary>
    public Action<string>? Log { get; init; }

    /// <summary>The file may be changed, and is made when it is missing.</summary>
    public bool Writable { get; init; }

    /// <summary>A file that doesn't open is only logged: the first query on it fails.</summary>
    /// <param name="connectionText">"URI=file:" and the path.</param>
    public void OpenSqlite(string connectionText)
    {
        CloseSqlite();
        try
        {
            if (!connectionText.StartsWith(FilePrefix, StringComparison.Ordinal))
                throw new ArgumentException("no file named");
            var connection = new SqliteConnection(new SqliteConnectionStringBuilder
            {
                DataSource = connectionText[FilePrefix.Length..],
                Mode = Writable ? SqliteOpenMode.ReadWriteCreate : SqliteOpenMode.ReadOnly,
                // A pooled connection would keep the file locked after closing.
                Pooling = false,
            }.ToString());
            connection.Open();
            dbConn = connection;
        }
        catch (Exception error)
        {
            Log?.Invoke(connectionText + error.Message);
        }
    }

    public void CloseSqlite()
    {
        dbConn?.Dispose();
        dbConn = null;
    }

    public QueryResult ExecuteQuery(string query, params ReadOnlySpan<object?> values) => new(dbConn, query, values);

    /// <param name="values">Take the places @0, @1 and so on.</param>
    /// <returns>How many rows it changed.</returns>
    public int ExecuteNonQuery(string statement, params ReadOnlySpan<object?> values)
    {
        using var command = QueryResult.Command(dbConn, statement, values);
        return command.ExecuteNonQuery();
    }
}
