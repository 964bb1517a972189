using Microsoft.Data.Sqlite;

namespace Zuno.Tables;

/// <summary>A database file opened for reading.</summary>
public sealed class Sqlite
{
    const string FilePrefix = "URI=file:";

    SqliteConnection? dbConn;

    /// <summary>Takes the lines about files that don't open.</summary>
    public static Action<string> Log { get; set; } = static _ => { };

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
                Mode = SqliteOpenMode.ReadOnly,
                // A pooled connection would keep the file locked after closing.
                Pooling = false,
            }.ToString());
            connection.Open();
            dbConn = connection;
        }
        catch (Exception error)
        {
            Log(connectionText + error.Message);
        }
    }

    public void CloseSqlite()
    {
        dbConn?.Dispose();
        dbConn = null;
    }

    public QueryResult ExecuteQuery(string query) => new(dbConn, query);
}
