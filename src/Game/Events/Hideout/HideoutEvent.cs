using Zuno.Engine;

namespace Zuno.Game;

/// <summary>A tower to climb, a day at a time.</summary>
static class HideoutEvent
{
    public static readonly GameEvent Row = new("EV_AZIT", static lobby => lobby.azitEventData)
    {
        IsNew = static lobby => lobby.azitEventData is { newParticipation: true },
        Invite = static answered =>
        {
            var hideout = UIManager.instance.azitEventData!;
            PopupManager.instance.Open<PopupAzitStart>().Init(PopupAzitStart.AzitState.START, hideout.SecondsLeft, answered);
        },
        Enter = EventGreeting.GoTo("Azit"),
        Stages = HideoutStages.Mode,
        Forget = static () => World.Current.DropState<HideoutState>(),
        Sign = new("AzitEventBtn")
        {
            Text = static _ => new("AZ_BTN_ICN_NM"),
            EndText = "AZ_BTN_ICN_END",
        },
    };
}
