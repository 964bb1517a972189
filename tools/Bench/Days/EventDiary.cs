namespace Zuno.Bench.Days;

/// <summary>How far a player came in each run of an event.</summary>
sealed class EventDiary
{
    /// <summary>Who came later, or left earlier, can't have finished.</summary>
    const int WholeRunDays = 6;

    readonly List<EventEntry> entries = [];

    /// <summary>The events that this player could have finished.</summary>
    public IEnumerable<EventEntry> Whole => entries.Where(static entry => entry.Days.Count >= WholeRunDays);

    /// <param name="code">The run's code. A new run of the same code begins when its day is far from the last one.</param>
    public void Note(DateTime now, string name, string code, double done, double goal)
    {
        const int pauseDays = 7;
        var entry = entries.Find(entry => entry.Code == code && (now.Date - entry.Days.Max).TotalDays < pauseDays);
        if (entry == null)
            entries.Add(entry = new(name, code));
        entry.Days.Add(now.Date);
        entry.Reached = Math.Max(entry.Reached, Math.Min(1, done / goal));
    }
}

/// <summary>One run of an event.</summary>
sealed record EventEntry(string Name, string Code)
{
    public SortedSet<DateTime> Days { get; } = [];

    /// <summary>What part of all that there is to win; 1 when it is finished.</summary>
    public double Reached { get; set; }
}
