using Microsoft.Data.Sqlite;

namespace Zuno.Server;

/// <summary>Tries again when the disk or another program is in the way for a moment.</summary>
static class Patience
{
    const int PauseMilliseconds = 50;

    public static T Insist<T>(int tries, Func<T> act)
    {
        while (true)
        {
            try
            {
                return act();
            }
            catch (Exception trouble) when (--tries > 0 && MayPass(trouble))
            {
                Thread.Sleep(PauseMilliseconds);
            }
        }
    }

    /// <summary>When another program still changes the file, SQLite has waited half a minute for it.</summary>
    static bool MayPass(Exception trouble) =>
        trouble is SqliteException { SqliteErrorCode: not SQLitePCL.raw.SQLITE_BUSY } or IOException or UnauthorizedAccessException;
}
