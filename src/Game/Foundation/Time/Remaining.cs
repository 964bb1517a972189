using Zuno.Engine;
using Zuno.Protocol;

namespace Zuno.Game;

/// <summary>What is left now of a time that the server told a while ago. Below 0 it is over.</summary>
public static class Remaining
{
    extension(Timed record)
    {
        public long SecondsLeft => Of(record.rmnTime, record.packetTime);
    }

    /// <param name="seconds">Left at that moment.</param>
    /// <param name="since">Unix time of it.</param>
    public static long Of(long seconds, long since) => seconds + since - World.Current.Time.UnixNow;
}
