namespace Zuno.Puzzle;

/// <summary>The intervals after which a stage file may change the speed of a timed stage.</summary>
public enum IntervalType
{
    Fast5 = 0, Fast7, Fast10, Fast15, Fast20, Fast30, Fast45, Fast60, Fast80,
    Slow5 = 9, Slow7, Slow10, Slow15, Slow20, Slow30, Slow45, Slow60, Slow80, IntervalTypeMax,
}

public static class SpeedIntervals
{
    static readonly int[] seconds = [5, 7, 10, 15, 20, 30, 45, 60, 80];

    /// <summary>The seconds of an interval; 0 for none.</summary>
    public static int getIntervalTime(IntervalType interval) =>
        interval is >= IntervalType.Fast5 and < IntervalType.IntervalTypeMax ? seconds[(int)interval % seconds.Length] : 0;

    /// <summary>The interval that an option of a stage file names.</summary>
    public static IntervalType optToIntervalType(OptionType option) => option switch
    {
        >= OptionType.F5 and <= OptionType.F80 => IntervalType.Fast5 + (option - OptionType.F5),
        >= OptionType.S5 and <= OptionType.S80 => IntervalType.Slow5 + (option - OptionType.S5),
        _ => IntervalType.IntervalTypeMax,
    };
}
