using Zuno.Tables;

namespace Zuno.Server;

/// <summary>One run of an event, by the days on which it begins and ends. Ranking rewards stay due for a while after its end.</summary>
sealed record EventRun(EventCalendarData Row, int Day)
{
    public string Code => Row.eventcode;

    public long Start => Calendar.Midnight(Day);

    public long End => Calendar.Midnight(Day + Row.days);

    public long RewardsUntil => Calendar.Midnight(Day + Row.days + Row.reward_days);

    /// <summary>Names what players keep for this run alone. The day is the same in every time zone.</summary>
    public string Id => $"{Code} {Day}";

    /// <summary>The highest open stage that a player needs.</summary>
    public int FromStage { get; init; } = Row.condition_stage;
}

/// <summary>Which events run when. Each track repeats its events for ever, and begins them on a weekday of its own; days begin at local midnight.</summary>
sealed class Calendar(List<EventCalendarData> rows)
{
    /// <summary>Between the weekdays of one track and the next. Seven tracks take all seven.</summary>
    const int DaysApart = 2;

    /// <summary>Stands in a track for days without an event.</summary>
    const string Rest = "REST";

    readonly ILookup<int, EventCalendarData> tracks = rows.OrderBy(static row => row.order).ToLookup(static row => row.track);
    readonly List<EventRun> opened = [];

    /// <summary>Lets an event begin today for everybody, for developers. One that runs already is only opened to everybody.</summary>
    /// <param name="name">Such as "EV_WAVE", or the code of one of its rows, such as "EV_WAVE_02".</param>
    public void Open(string name, long now)
    {
        var row = rows.Find(row => row.eventcode == name) ?? rows.Find(row => row.@event == name)
            ?? throw new ArgumentException($"there is no event {name}; there are {string.Join(", ", rows.Select(static row => row.@event).Distinct().Except([Rest]))}");
        var run = Runs(now).FirstOrDefault(run => now < run.End && (run.Code == name || run.Row.@event == name)) ?? new EventRun(row, Day(now));
        opened.RemoveAll(other => other.Row.@event == row.@event);
        opened.Add(run with { FromStage = 0 });
    }

    /// <summary>The run of an event, such as "EV_WAVE", that is on now.</summary>
    public EventRun? Running(string eventName, long now) =>
        Runs(now).FirstOrDefault(run => run.Row.@event == eventName && now < run.End);

    /// <summary>All runs that are on, and those whose rewards are due.</summary>
    public IEnumerable<EventRun> Runs(long now) => opened
        .Concat(tracks.SelectMany(track => Rounds(track, Day(now), before: 1, after: 0)).Where(run => !opened.Exists(other => other.Row.@event == run.Row.@event && now < other.RewardsUntil)))
        .Where(run => run.Start <= now && now < run.RewardsUntil);

    /// <summary>The next run of an event that has not begun yet.</summary>
    public EventRun Next(string eventName, long now) => tracks
        .SelectMany(track => Rounds(track, Day(now), before: 0, after: 1))
        .First(run => run.Row.@event == eventName && run.Start > now);

    /// <summary>The runs of a track in the round that is on and in some around it.</summary>
    static IEnumerable<EventRun> Rounds(IGrouping<int, EventCalendarData> track, int today, int before, int after)
    {
        var length = track.Sum(static row => row.days);
        var day = today - (today - track.Key * DaysApart) % length - before * length;
        for (var round = -before; round <= after; round++)
            foreach (var row in track)
            {
                yield return new(row, day);
                day += row.days;
            }
    }

    /// <summary>The number of the local day.</summary>
    public static int Day(long now) =>
        DateOnly.FromDateTime(DateTimeOffset.FromUnixTimeSeconds(now).LocalDateTime).DayNumber;

    /// <summary>Seconds until the next midnight.</summary>
    public static long DayLeft(long now) => Midnight(Day(now) + 1) - now;

    /// <summary>The weeks around Christmas and New Year.</summary>
    public static bool IsWinter(long now) => DateOnly.FromDayNumber(Day(now)).Month is 12 or 1;

    /// <summary>When a day begins.</summary>
    public static long Midnight(int day) =>
        new DateTimeOffset(DateOnly.FromDayNumber(day).ToDateTime(TimeOnly.MinValue, DateTimeKind.Local)).ToUnixTimeSeconds();
}
