using Microsoft.Data.Sqlite;

namespace Zuno.Server;

/// <summary>What became of the database when it was opened.</summary>
enum StoreState { Sound, TakenFromCopy, BegunAnew }

/// <summary>The file of the database, with a copy beside it. A damaged file is put aside, and the copy takes its place.</summary>
sealed class StoreFile(string path)
{
    /// <summary>How much play a damaged file may cost.</summary>
    static readonly TimeSpan copyAge = TimeSpan.FromMinutes(10);

    readonly string copy = path + ".copy";
    long copiedAt = long.MinValue;

    public StoreState State { get; private set; }

    /// <param name="tables">Creates what isn't there.</param>
    public SqliteConnection Open(string tables)
    {
        if (TryOpen(tables) is { } sound)
            return sound;
        PutAside(path);
        if (File.Exists(copy))
        {
            File.Copy(copy, path);
            State = StoreState.TakenFromCopy;
            if (TryOpen(tables) is { } restored)
                return restored;
            PutAside(copy);
            File.Delete(copy);
        }
        State = StoreState.BegunAnew;
        return TryOpen(tables) ?? throw new IOException($"{path} can't be written");
    }

    /// <summary>Copies the database now and then. Call it after changes.</summary>
    /// <param name="isLast">The program ends.</param>
    public void Keep(SqliteConnection connection, bool isLast = false)
    {
        if (!isLast && copiedAt != long.MinValue && Environment.TickCount64 - copiedAt < copyAge.TotalMilliseconds)
            return;
        copiedAt = Environment.TickCount64;
        var begun = copy + ".new";
        try
        {
            File.Delete(begun);
            using (var command = connection.CreateCommand())
            {
                command.CommandText = "vacuum into @file";
                command.Parameters.AddWithValue("@file", begun);
                command.ExecuteNonQuery();
            }
            File.Move(begun, copy, overwrite: true);
        }
        catch (Exception trouble) when (trouble is SqliteException or IOException or UnauthorizedAccessException)
        {
            // The copy before this one stays.
        }
    }

    /// <returns>Null when the file is damaged, or lost while its copy is still there.</returns>
    SqliteConnection? TryOpen(string tables)
    {
        if (File.Exists(copy) && new FileInfo(path) is not { Exists: true, Length: > 0 })
            return null;
        var connection = new SqliteConnection($"Data Source={path};Pooling=False");
        try
        {
            connection.Open();
            using var command = connection.CreateCommand();
            command.CommandText = "pragma quick_check(1)";
            if (command.ExecuteScalar() is "ok")
            {
                command.CommandText = tables;
                command.ExecuteNonQuery();
                return connection;
            }
        }
        catch (SqliteException damage) when (damage.SqliteErrorCode is SQLitePCL.raw.SQLITE_CORRUPT or SQLitePCL.raw.SQLITE_NOTADB)
        {
        }
        catch
        {
            connection.Dispose();
            throw;
        }
        connection.Dispose();
        return null;
    }

    /// <summary>Whoever helps the player may still find something in it.</summary>
    /// <param name="name">Where its content comes from.</param>
    void PutAside(string name)
    {
        foreach (var end in new[] { "", "-wal", "-shm" })
            if (File.Exists(path + end))
                File.Move(path + end, name + ".damaged" + end, overwrite: true);
    }
}
