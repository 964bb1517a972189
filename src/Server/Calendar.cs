using Zuno.Tables;

namespace Zuno.Server;

/// <summary>One run of an event. Ranking rewards stay due for a while after its end.</summary>
sealed record EventRun(EventCalendarData Row, long Start, long End, long RewardsUntil)
{
    public string Code => Row.eventcode;

    /// <summary>Names what players keep for this run alone.</summary>
    public string Id => $"{Code} {Start}";
}

/// <summary>Which events run when. Each track repeats its events for ever; days begin at local midnight.</summary>
sealed class Calendar(List<EventCalendarData> rows)
{
    readonly ILookup<int, EventCalendarData> tracks = rows.OrderBy(static row => row.order).ToLookup(static row => row.track);

    /// <summary>The run of an event, such as "EV_WAVE", that is on now.</summary>
    public EventRun? Running(string eventName, long now) =>
        Runs(now).FirstOrDefault(run => run.Row.@event == eventName && now < run.End);

    /// <summary>All runs that are on, and those whose rewards are due.</summary>
    public IEnumerable<EventRun> Runs(long now) =>
        tracks.SelectMany(track => Rounds(track, Day(now), before: 1, after: 0)).Where(run => run.Start <= now && now < run.RewardsUntil);

    /// <summary>The next run of an event that has not begun yet.</summary>
    public EventRun Next(string eventName, long now) => tracks
        .SelectMany(track => Rounds(track, Day(now), before: 0, after: 1))
        .First(run => run.Row.@event == eventName && run.Start > now);

    /// <summary>The runs of a track in the round that is on and in some around it.</summary>
    static IEnumerable<EventRun> Rounds(IGrouping<int, EventCalendarData> track, int today, int before, int after)
    {
        int length = track.Sum(static row => row.days);
        int day = today - today % length - before * length;
        for (int round = -before; round <= after; round++)
            foreach (var row in track)
            {
                yield return new(row, Midnight(day), Midnight(day + row.days), Midnight(day + row.days + row.reward_days));
                day += row.days;
            }
    }

    /// <summary>The number of the local day.</summary>
    public static int Day(long now) =>
        DateOnly.FromDateTime(DateTimeOffset.FromUnixTimeSeconds(now).LocalDateTime).DayNumber;

    /// <summary>When a day begins.</summary>
    public static long Midnight(int day) =>
        new DateTimeOffset(DateOnly.FromDayNumber(day).ToDateTime(TimeOnly.MinValue, DateTimeKind.Local)).ToUnixTimeSeconds();
}
