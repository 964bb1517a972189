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
            catch (Exception trouble) when (--tries > 0 && trouble is SqliteException or IOException or UnauthorizedAccessException)
            {
                Thread.Sleep(PauseMilliseconds);
            }
        }
    }
}
