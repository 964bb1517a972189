namespace Zuno.Bench.Days;

/// <summary>How far a player came in each run of an event.</summary>
sealed class EventDiary
{
    readonly List<EventEntry> entries = [];

    /// <summary>The events that this player could have finished: who came later, or left earlier, couldn't.</summary>
    public IEnumerable<EventEntry> Whole => entries.Where(static entry => entry.Days.Count >= entry.Length - 1);

    /// <param name="code">The run's code. A new run of the same code begins when its day is far from the last one.</param>
    public void Note(DateTime now, string name, string code, double done, double goal, int length)
    {
        const int pauseDays = 7;
        var entry = entries.Find(entry => entry.Code == code && (now.Date - entry.Days.Max).TotalDays < pauseDays);
        if (entry == null)
            entries.Add(entry = new(name, code, length));
        entry.Days.Add(now.Date);
        entry.Reached = Math.Max(entry.Reached, Math.Min(1, done / goal));
    }
}

/// <summary>One run of an event.</summary>
/// <param name="Length">The days that it takes to finish it.</param>
sealed record EventEntry(string Name, string Code, int Length)
{
    public SortedSet<DateTime> Days { get; } = [];

    /// <summary>What part of all that there is to win; 1 when it is finished.</summary>
    public double Reached { get; set; }
}
