using Zuno.Protocol;
using Zuno.Tables;

namespace Zuno.Game;

/// <summary>Some decorations are only won in events.</summary>
static class DecorationEvents
{
    /// <summary>Leads to the event that gives this decoration, or tells that it isn't on.</summary>
    public static void Offer(DBRoomDecoData row)
    {
        if (IsRunning(row))
            Message.Ask(() => SceneManager.instance.ChangeScene("Episode", new EnterEvent(row.eventtype)), "CONFIRM_GO_EVENT");
        else
            Message.Tell("ALERT_NOTYET_EVENT");
    }

    /// <summary>Whether the very run is on that gives it.</summary>
    internal static bool IsRunning(DBRoomDecoData row) => GameEvents.Current.Find(row.eventtype) is not { } known || known.Record.Running switch
    {
        // There are two gun events, one after the other.
        FizzoGunEvent gun when gun.eventType != row.eventtype => false,
        TimedEvent run => run.eventCode == row.eventcode,
        ZnPassEvent pass => $"{pass.znpassId}" == row.eventcode,
        _ => false,
    };
}
