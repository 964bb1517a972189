using System.Security.Cryptography;
using System.Text;
using System.Text.Json;
using Microsoft.Data.Sqlite;

namespace Zuno.Server;

/// <summary>One file with all documents of all players. Each lies there with its hash, and a file opens only when all of them are right.</summary>
sealed class StoreFile : IDisposable
{
    const string Table = "create table documents (player integer, name text, json blob, hash blob, primary key (player, name)) without rowid";

    /// <summary>The document that counts the changes. It belongs to nobody.</summary>
    const string ChangesName = "changes";

    /// <summary>A file that is to take the place of another one.</summary>
    public const string BegunEnd = ".new";

    /// <summary>How often a file is opened or renamed while a virus scanner may look into it, which it does when one is new.</summary>
    const int Tries = 20;

    /// <summary>What SQLite keeps beside a file while it is open, or after a crash.</summary>
    static readonly string[] companions = ["-wal", "-shm"];

    readonly SqliteConnection connection;
    readonly Statement begin, commit, rollback;
    readonly Statement read, write, forget, highestPlayer;

    StoreFile(string path)
    {
        connection = new SqliteConnection(new SqliteConnectionStringBuilder { DataSource = path, Pooling = false }.ConnectionString);
        begin = new(connection, "begin immediate");
        commit = new(connection, "commit");
        rollback = new(connection, "rollback");
        read = new(connection, "select json from documents where player = @0 and name = @1");
        write = new(connection, "insert or replace into documents values (@0, @1, @2, @3)");
        forget = new(connection, "delete from documents where player = @0 and name glob @1");
        highestPlayer = new(connection, "select coalesce(max(player), 0) from documents");
    }

    /// <summary>What has happened to it. Two files that tell the same hold the same.</summary>
    public Changes Changes
    {
        get => JsonSerializer.Deserialize<Changes>(Read(0, ChangesName)!)!;
        set => Write(0, ChangesName, JsonSerializer.SerializeToUtf8Bytes(value));
    }

    /// <returns>Null when there is none, or when it is damaged. One that may not be read and written isn't: that fails.</returns>
    public static StoreFile? Open(string path) => Patience.Insist(Tries, () => OpenOnce(path));

    /// <summary>Begins one with nobody in it. It lies in memory until it is copied.</summary>
    public static StoreFile Create()
    {
        var empty = new StoreFile(":memory:");
        empty.connection.Open();
        Statement.RunOnce(empty.connection, Table);
        return empty;
    }

    /// <summary>Nobody waits any more until a change is on the disk.</summary>
    public void Hurry() => Statement.RunOnce(connection, "pragma synchronous = normal");

    /// <summary>Runs all of the change or nothing.</summary>
    public T Commit<T>(Func<T> change)
    {
        begin.Run();
        try
        {
            var result = change();
            commit.Run();
            return result;
        }
        catch
        {
            RollBack();
            throw;
        }
    }

    public byte[]? Read(int player, string name) => (byte[]?)read.Value(player, name);

    public void Write(int player, string name, byte[] json) => write.Run(player, name, json, Hash(player, name, json));

    /// <param name="names">With a star for any letters.</param>
    public void Forget(int player, string names) => forget.Run(player, names);

    public int HighestPlayer() => Convert.ToInt32(highestPlayer.Value());

    /// <summary>Writes everything into another file. What is there stays until the new one was checked.</summary>
    /// <param name="keepsOld">Then it is put aside.</param>
    public StoreFile CopyTo(string path, bool keepsOld = false)
    {
        var begun = path + BegunEnd;
        CreateFolder(Path.GetDirectoryName(path)!);
        File.Delete(begun);
        Statement.RunOnce(connection, "vacuum into @0", begun);
        (Open(begun) ?? throw new IOException($"{begun} isn't what was written")).Dispose();
        if (keepsOld)
            PutAside(path);
        // The next file would be taken for the one that they belong to.
        foreach (var end in companions)
            File.Delete(path + end);
        Rename(begun, path);
        return Open(path) ?? throw new IOException($"{path} isn't what was written");
    }

    /// <summary>Renames a damaged file. Whoever helps the player may still find something in it.</summary>
    public static void PutAside(string path)
    {
        if (!File.Exists(path))
            return;
        // The file goes first: without the others it would be taken for an older one.
        foreach (var end in (ReadOnlySpan<string>)["", .. companions])
        {
            // What lies there is of an earlier damage, and doesn't belong to this file.
            File.Delete(path + ".damaged" + end);
            if (File.Exists(path + end))
                Rename(path + end, path + ".damaged" + end);
        }
    }

    /// <summary>Takes each document that is right and isn't here yet from a damaged file.</summary>
    /// <returns>Whether there was one.</returns>
    public bool TakeSoundFrom(string damaged)
    {
        if (!File.Exists(damaged))
            return false;
        var isSaved = false;
        using var other = new StoreFile(damaged);
        try
        {
            other.connection.Open();
            foreach (var document in other.Documents())
                if (document is var (player, name, json) && Read(player, name) == null)
                {
                    Write(player, name, json);
                    isSaved = true;
                }
        }
        catch (SqliteException)
        {
            // What lies behind the damage can't be read.
        }
        return isSaved;
    }

    /// <summary>Tells two documents apart that differ in a single bit, or in their place.</summary>
    public static byte[] Hash(int player, string name, byte[] json) => SHA256.HashData([.. Encoding.UTF8.GetBytes($"{player} {name}\n"), .. json]);

    public void Dispose() => connection.Dispose();

    /// <summary>Only the user who plays may read the keys of the accounts. On Windows the user's own folder already keeps others out.</summary>
    static void CreateFolder(string path)
    {
        if (OperatingSystem.IsWindows())
            Directory.CreateDirectory(path);
        else
            Directory.CreateDirectory(path, UnixFileMode.UserRead | UnixFileMode.UserWrite | UnixFileMode.UserExecute);
    }

    static StoreFile? OpenOnce(string path)
    {
        if (new FileInfo(path) is not { Exists: true, Length: > 0 })
            return null;
        File.Open(path, FileMode.Open, FileAccess.ReadWrite, FileShare.ReadWrite).Dispose();
        var file = new StoreFile(path);
        try
        {
            file.connection.Open();
            // SQLite is content with reading while another program holds the file, and nothing could be saved until the next start.
            if (SQLitePCL.raw.sqlite3_db_readonly(file.connection.Handle, "main") != 0)
                throw new IOException($"{path} can't be written now");
            if (file.IsWhole())
                return file;
        }
        catch (SqliteException trouble) when (IsDamage(trouble))
        {
        }
        catch
        {
            file.Dispose();
            throw;
        }
        file.Dispose();
        return null;
    }

    static void Rename(string from, string to) => Patience.Insist(Tries, () =>
    {
        File.Move(from, to, overwrite: true);
        return true;
    });

    /// <summary>Whether SQLite finds no fault and every document is what was written.</summary>
    bool IsWhole()
    {
        if (Statement.RunOnce(connection, "pragma quick_check(1)") is not "ok")
            return false;
        Statement.RunOnce(connection, "pragma journal_mode = wal; pragma synchronous = full");
        // A damaged file may say that it can't be written.
        Commit(() => EarlierStore.Upgrade(connection));
        if (Documents().Any(static document => document == null))
            return false;
        if (Read(0, ChangesName) == null)
            BeginCounting();
        return true;
    }

    /// <summary>All that lie there; null for one that isn't what was written.</summary>
    IEnumerable<(int Player, string Name, byte[] Json)?> Documents()
    {
        using var all = connection.CreateCommand();
        all.CommandText = "select player, name, json, hash from documents";
        using var documents = all.ExecuteReader();
        while (documents.Read())
            yield return (documents[0], documents[1], documents[2], documents[3]) is (long player, string name, byte[] json, byte[] hash)
                && hash.AsSpan().SequenceEqual(Hash((int)player, name, json)) ? ((int)player, name, json) : null;
    }

    /// <summary>It must stand in the file itself: when what SQLite keeps beside it is damaged, the copy is known to have more.</summary>
    void BeginCounting()
    {
        Changes = new(Guid.NewGuid(), 0);
        Statement.RunOnce(connection, "pragma wal_checkpoint(truncate)");
    }

    /// <summary>Anything else is trouble of the disk or of another program, and passes.</summary>
    static bool IsDamage(SqliteException trouble) =>
        trouble.SqliteErrorCode is SQLitePCL.raw.SQLITE_CORRUPT or SQLitePCL.raw.SQLITE_NOTADB or SQLitePCL.raw.SQLITE_ERROR
        || trouble.SqliteExtendedErrorCode is SQLitePCL.raw.SQLITE_READONLY or SQLitePCL.raw.SQLITE_IOERR_READ or SQLitePCL.raw.SQLITE_IOERR_SHORT_READ;

    void RollBack()
    {
        try
        {
            rollback.Run();
        }
        catch (SqliteException)
        {
            // A full disk has ended the transaction already.
        }
    }
}
