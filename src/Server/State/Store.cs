using Microsoft.Data.Sqlite;

namespace Zuno.Server;

/// <summary>All that the server remembers, in one database file. Whoever uses it holds its lock.</summary>
sealed class Store : IDisposable
{
    const string Tables = """
        pragma journal_mode = wal;
        pragma synchronous = full;
        create table if not exists players (id integer primary key autoincrement);
        create table if not exists documents (player integer, name text, json blob, primary key (player, name)) without rowid;
        create table if not exists claims (name text primary key, player integer) without rowid;
        create table if not exists replies (player integer primary key, request blob, reply blob);
        """;

    /// <summary>How often a change begins anew when the disk or another program is in its way.</summary>
    const int Tries = 3;
    const int PauseMilliseconds = 50;

    readonly StoreFile file;
    readonly SqliteConnection connection;
    readonly Statement begin, commit, rollback;
    readonly Statement addPlayer, readDocument, writeDocument, findClaim, claim, bind;
    readonly Statement readReply, keepReply, forgetReply;

    public Store(string path)
    {
        file = new StoreFile(path);
        connection = file.Open(Tables);
        begin = new(connection, "begin immediate");
        commit = new(connection, "commit");
        rollback = new(connection, "rollback");
        addPlayer = new(connection, "insert into players default values returning id");
        readDocument = new(connection, "select json from documents where player = @0 and name = @1");
        writeDocument = new(connection, "insert or replace into documents values (@0, @1, @2)");
        findClaim = new(connection, "select player from claims where name = @0");
        claim = new(connection, "insert or ignore into claims values (@0, @1)");
        bind = new(connection, "insert or replace into claims values (@0, @1)");
        readReply = new(connection, "select reply from replies where player = @0 and request = @1");
        keepReply = new(connection, "insert or replace into replies values (@0, @1, @2)");
        forgetReply = new(connection, "delete from replies where player = @0");
    }

    /// <summary>Whether the players' progress was damaged when the server started.</summary>
    public StoreState State => file.State;

    /// <summary>Runs the change and commits it; an exception leaves everything as it was.</summary>
    /// <param name="change">Keeps nothing outside the database, since it may run again.</param>
    public T Change<T>(Func<T> change)
    {
        for (var tries = 1; ; tries++)
        {
            try
            {
                return ChangeOnce(change);
            }
            catch (SqliteException) when (tries < Tries)
            {
                Thread.Sleep(PauseMilliseconds);
            }
        }
    }

    T ChangeOnce<T>(Func<T> change)
    {
        begin.Run();
        try
        {
            T result = change();
            commit.Run();
            file.Keep(connection);
            return result;
        }
        catch
        {
            RollBack();
            throw;
        }
    }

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

    public int AddPlayer() => Convert.ToInt32(addPlayer.Value());

    public byte[]? Read(int player, string document) => (byte[]?)readDocument.Value(player, document);

    public void Write(int player, string document, byte[] json) => writeDocument.Run(player, document, json);

    /// <summary>Whose a name is that only one player can have: a guest key, a social account, a receipt.</summary>
    public int? OwnerOf(string name) => findClaim.Value(name) is long player ? (int)player : null;

    /// <returns>Whether the name was still free.</returns>
    public bool Claim(string name, int player) => claim.Run(name, player) > 0;

    public void Bind(string name, int player) => bind.Run(name, player);

    public byte[]? KeptReply(int player, byte[] request) => (byte[]?)readReply.Value(player, request);

    /// <summary>Keeps the reply to a request until it is delivered.</summary>
    public void Keep(int player, byte[] request, byte[] reply) => keepReply.Run(player, request, reply);

    public void ForgetReply(int player) => forgetReply.Run(player);

    public void Dispose()
    {
        file.Keep(connection, isLast: true);
        connection.Dispose();
    }
}
