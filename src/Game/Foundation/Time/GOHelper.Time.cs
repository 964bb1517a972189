using Zuno.Engine;

namespace Zuno.Game;

/// <summary>Small services for all screens, one file per subject.</summary>
public static partial class GOHelper
{
    /// <summary>Seconds since 1970, UTC.</summary>
    public static long GetUnixTimeAtNow() => World.Current.Time.UnixNow;

    /// <summary>The two largest units of a time that is left: "01d 02h".</summary>
    /// <param name="comma">Like a clock: "01:02".</param>
    /// <param name="isOnlySpot1">Leaves a second unit of 0 out; a clock shows the first one alone.</param>
    public static string GetTimeString(int remainTime, bool comma = false, bool isOnlySpot1 = false)
    {
        var (first, second, units) = remainTime switch
        {
            >= 86400 => (remainTime / 86400, remainTime % 86400 / 3600, "dh"),
            >= 3600 => (remainTime / 3600, remainTime % 3600 / 60, "hm"),
            >= 60 => (remainTime / 60, remainTime % 60, "ms"),
            _ => (0, remainTime, " s"),
        };
        if (comma)
            return isOnlySpot1 ? $"{first:00}" : $"{first:00}:{second:00}";
        if (units[0] == ' ')
            return $"{second:00}s";
        return isOnlySpot1 && second == 0 ? $"{first:00}{units[0]}" : $"{first:00}{units[0]} {second:00}{units[1]}";
    }

    /// <summary>Calls back when a time has run out that was told at a moment of the past; at once, if it has.</summary>
    public static IEnumerator<Wait> CorTimerForClose(long rmnTime, long startTime, Action? callback)
    {
        if (Remaining.Of(rmnTime, startTime) > 0)
            yield return Wait.Until(() => Remaining.Of(rmnTime, startTime) <= 0);
        callback?.Invoke();
    }
}
