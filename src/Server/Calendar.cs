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
    public IEnumerable<EventRun> Runs(long now)
    {
        int today = Day(now);
        foreach (var track in tracks)
        {
            int length = track.Sum(static row => row.days);
            int first = today - today % length;
            // The last event of the round before may still have rewards to give.
            for (int round = first - length; round <= first; round += length)
            {
                int day = round;
                foreach (var row in track)
                {
                    var run = new EventRun(row, Midnight(day), Midnight(day + row.days), Midnight(day + row.days + row.reward_days));
                    if (run.Start <= now && now < run.RewardsUntil)
                        yield return run;
                    day += row.days;
                }
            }
        }
    }

    /// <summary>The number of the local day.</summary>
    public static int Day(long now) =>
        DateOnly.FromDateTime(DateTimeOffset.FromUnixTimeSeconds(now).LocalDateTime).DayNumber;

    /// <summary>When a day begins.</summary>
    public static long Midnight(int day) =>
        new DateTimeOffset(DateOnly.FromDayNumber(day).ToDateTime(TimeOnly.MinValue, DateTimeKind.Local)).ToUnixTimeSeconds();
}
