namespace Zuno.Tables;

/// <summary>The tables that only the game server reads.</summary>
public sealed class ServerTables
{
    [Table("ServerData", "sv_event_calendar")] public List<EventCalendarData> eventCalendar;
    [Table("ServerData", "sv_prize_stage")] public List<PrizeStageData> prizeStages;

    [Table("ServerData", "sv_notice")] public List<NoticeData> notices;

    public static ServerTables FromFolder(string folder)
    {
        var tables = new ServerTables();
        TableLoader.LoadFolder(tables, folder);
        return tables;
    }
}

/// <summary>An event's turn on a track of the calendar. A track repeats its rows in their order for ever.</summary>
public sealed class EventCalendarData
{
    public int track;
    public int order;
    public string @event;
    public string eventcode;
    public int days;
    public int reward_days;
    public int condition_stage;
}

/// <summary>A gift for the first clear of a stage while its event runs.</summary>
public sealed class PrizeStageData
{
    public string eventcode;
    public int stage;
    public string rewardtype;
    public string rewardcode;
    public int rewardcount;
    public int noteflag;
}

/// <summary>A notice in the lobby.</summary>
public sealed class NoticeData
{
    public int id;
    /// <summary>In the atlas "notice", without language.</summary>
    public string picture;
    /// <summary>The event or package that it tells of; it shows only together with that.</summary>
    public string @event, package;
    /// <summary>1 opens its page by itself when it is new.</summary>
    public int greets;
}
