namespace Zuno.Server;

/// <summary>What is remembered for a day. A date can come twice, after a flight west or when the clock was set back and right again: then it goes on where it was.</summary>
sealed class DayState<T> where T : new()
{
    const int MostDays = 14;

    /// <summary>The number of the local day.</summary>
    public int Day { get; set; }

    public T State { get; set; } = new();

    /// <summary>Those of other days.</summary>
    public SortedDictionary<int, T> Others { get; set; } = [];

    public T On(int day)
    {
        if (day == Day)
            return State;
        Others[Day] = State;
        State = Others.Remove(day, out var known) ? known : new();
        Day = day;
        if (Others.Count > MostDays)
            Others.Remove(Others.First().Key);
        return State;
    }

    public IEnumerable<T> Before(int day)
    {
        On(day);
        return Others.TakeWhile(other => other.Key < day).Select(static other => other.Value);
    }
}
