using Zuno.Tables;

namespace Zuno.Game;

/// <summary>Some decorations are only won in events.</summary>
static class DecorationEvents
{
    /// <summary>The code of the run that is on now, by the event's name.</summary>
    static readonly Dictionary<string, Func<string?>> running = new()
    {
        ["EV_AZIT"] = static () => HideoutEvent.Record.Now?.eventCode,
        ["EV_ZNPASS"] = static () => PassEvent.Record.Now?.znpassId.ToString(),
        ["EV_WAVE"] = static () => WavePartyEvent.Record.Now?.eventCode,
        ["EV_WAVEDECO"] = static () => RoomMakeoverEvent.Record.Now?.eventCode,
        ["EV_WAVE2"] = static () => JigsawEvent.Record.Now?.eventCode,
        ["EV_SEASON"] = static () => SeasonEvent.Record.Now?.eventCode,
        ["EV_CHEERUP"] = static () => CheerUpEvent.Record.Now?.eventCode,
        ["EV_CHURROS"] = static () => ChurrosEvent.Record.Now?.eventCode,
        ["EV_MINIGAME"] = static () => SnakeEvent.Record.Now?.eventCode,
        ["EV_FIZZOGUN1"] = static () => GunEvent("EV_FIZZOGUN1"),
        ["EV_FIZZOGUN2"] = static () => GunEvent("EV_FIZZOGUN2"),
    };

    /// <summary>Leads to the event that gives this decoration, or tells that it isn't on.</summary>
    public static void Offer(DBRoomDecoData row)
    {
        if (IsRunning(row))
            Message.Ask(() => SceneManager.instance.ChangeScene("Episode", new EnterEvent(row.eventtype)), "CONFIRM_GO_EVENT");
        else
            Message.Tell("ALERT_NOTYET_EVENT");
    }

    internal static bool IsRunning(DBRoomDecoData row) =>
        !running.TryGetValue(row.eventtype, out var code) || code() is { } now && now == row.eventcode;

    /// <summary>There are two gun events, one after the other.</summary>
    static string? GunEvent(string type) => BubbleBlasterEvent.Record.Now is { } gun && gun.eventType == type ? gun.eventCode : null;
}
