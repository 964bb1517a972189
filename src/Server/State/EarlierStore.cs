using Microsoft.Data.Sqlite;

namespace Zuno.Server;

/// <summary>Brings a file of an earlier version into today's form: nothing had a hash, and names and undelivered replies had tables of their own.</summary>
static class EarlierStore
{
    const string IsOne = "select count(*) from sqlite_master where name = 'claims'";

    const string Move = """
        alter table documents add column hash blob;
        insert into documents select 0, name, cast(cast(player as text) as blob), null from claims;
        insert into documents select player, 'reply ' || hex(request), reply, null from replies;
        insert or ignore into documents select 0, 'last player', cast(cast(max(player) as text) as blob), null from claims where name like 'guest %' having max(player) is not null;
        update documents set hash = hash_of(player, name, json);
        drop table claims;
        drop table replies;
        drop table players;
        """;

    /// <returns>Whether it was one.</returns>
    public static bool Upgrade(SqliteConnection connection)
    {
        if (Statement.RunOnce(connection, IsOne) is 0L)
            return false;
        connection.CreateFunction<int, string, byte[], byte[]>("hash_of", StoreFile.Hash);
        Statement.RunOnce(connection, Move);
        return true;
    }
}
