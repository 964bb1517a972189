using Zuno.Protocol;

namespace Zuno.Game;

/// <summary>Draws for amethysts.</summary>
static class AmethystGachaEvent
{
    public static readonly LobbyRecord<AmethystGachaInfo> Record = new(static reply => reply.agachaEvent);

    public static readonly GameEvent Row = new("EV_AMETHYST", Record)
    {
        Enter = EventGreeting.Ask<ToC_agachascene>(static () => new ToS_agachascene(), static (reply, _) => PopupManager.instance.Open<PopupAmethystGacha>().Init(reply)),
        Sign = new("AmethystGachaEventBtn")
        {
            Text = static () => "COM_AMETHYST",
            HasNews = static () => Record.Now!.specialFlag,
            SeenPart = "OBJ_EventBadge",
        },
    };
}
