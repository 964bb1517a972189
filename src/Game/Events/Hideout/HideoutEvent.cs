using Zuno.Engine;
using Zuno.Protocol;

namespace Zuno.Game;

/// <summary>A tower to climb, a day at a time.</summary>
static class HideoutEvent
{
    public static readonly LobbyRecord<AzitEvent> Record = new(static reply => reply.azitEvent);

    public static readonly GameEvent Row = new("EV_AZIT", Record)
    {
        IsNew = static () => Record.Now is { newParticipation: true },
        Invite = static answered =>
        {
            var hideout = Record.Now!;
            PopupManager.instance.Open<PopupAzitStart>().Init(PopupAzitStart.AzitState.START, hideout.SecondsLeft, answered);
        },
        Enter = EventGreeting.GoTo("Azit"),
        Stages = HideoutStages.Mode,
        Forget = static () => World.Current.DropState<HideoutState>(),
        Sign = new("AzitEventBtn")
        {
            Text = static () => "AZ_BTN_ICN_NM",
            EndText = "AZ_BTN_ICN_END",
        },
    };
}
