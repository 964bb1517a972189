using Zuno.Protocol;

namespace Zuno.Game;

/// <summary>Levels with gifts for a whole season. The button in the lobby has rules of its own: <see cref="PassButton"/>.</summary>
static class PassEvent
{
    public static readonly LobbyRecord<ZnPassEvent> Record = new(static reply => reply.znpassEvent);

    public static readonly GameEvent Row = new("EV_ZNPASS", Record)
    {
        IsNew = static () => Record.Now is { isSeasonStart: true },
        Enter = EventGreeting.Ask<ToC_znpassscene>(static () => new ToS_znpassscene(), static (reply, visit) => PopupManager.instance.Open<PopupZnPass>().Init(reply, visit.Closed)),
    };
}
