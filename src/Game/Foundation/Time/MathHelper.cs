namespace Zuno.Game;

/// <summary>Splits times.</summary>
public static class MathHelper
{
    const long minInSec = 60;
    const long hourInSec = minInSec * 60;
    const long dayInSec = hourInSec * 24;

    public readonly record struct CustomTime(long day, long hour, long min, long sec);

    public static CustomTime convertToCustomTime(long sec) =>
        new(sec / dayInSec, sec % dayInSec / hourInSec, sec % hourInSec / minInSec, sec % minInSec);
}
