using Zuno.Protocol;

namespace Zuno.Game;

/// <summary>Blasters won in stages shoot bubbles for prizes, with a league.</summary>
static class BubbleBlasterEvent
{
    /// <summary>The one on show of two: the first until its end, and as long as its prizes can be seen if there is no second.</summary>
    public static readonly LobbyRecord<FizzoGunEvent> Record = new(static reply =>
        reply.fizzoGunEvent is { } first && (first.rmnTime >= 0 || reply.fizzoGunEvent2 == null && first.rankRewardPeriod > 0) ? first : reply.fizzoGunEvent2);

    public static readonly GameEvent Row = new("EV_FIZZOGUN1", Record)
    {
        IsNew = static () => Record.Now is { newParticipation: true },
        Invite = static answered => PopupManager.instance.Open<PopupFizzoGunStart>().Init(Record.Now!, answered),
        Enter = EventGreeting.Ask<ToC_qygunscene>(static () => new ToS_qygunscene { eventType = EventType },
            static (reply, visit) => PopupManager.instance.Open<PopupFizzoGunEvent>().Init(reply, visit)),
        Greet = Greet,
        Stages = BubbleBlasterStages.Mode,
        Sign = new("FizzoGunEventBtn")
        {
            Text = static () => "ZG_BTN_ICN_NM",
            EndText = "ZG_BTN_ICN_END",
            HasNews = static () => Record.Now!.totalGun > 0,
            Icon = static () => (Skin(Record.Now!.eventCode, "floating"), "icon_fizzo_deco"),
        },
    };

    /// <summary>Which of the two events the lobby shows.</summary>
    public static string EventType => Record.Now?.eventType ?? "EV_FIZZOGUN1";

    /// <param name="part">"main", "start", "floating" or "result".</param>
    public static BundlePath Skin(string eventCode, string part) => EventAtlas.Of(eventCode, "ZG_ATLAS", "fizzogun", part);

    /// <summary>Opens the start popup of the stage that wins blasters.</summary>
    /// <param name="closed">Runs when it has closed without a start, also when it couldn't open.</param>
    public static void OpenStage(string eventType, Action? opened = null, Action? closed = null) => Asking.AskInScene<ToC_qygunstageinfo>(
        new ToS_qygunstageinfo { eventType = eventType, slotCharCodes = TeamSlots.All() },
        reply => PopupManager.instance.Open<PopupGameStart>().InitFizzoStart(reply, opened, closed), closed);

    static void Greet(GameEvent row, EventVisit visit)
    {
        var gun = Record.Now!;
        if (gun is { newParticipation: false, rmnTime: < 0, getRankReward: false })
            visit.Closed?.Invoke(false);
        else if (!gun.newParticipation && gun.gettingGun > 0)
            ShowFizzoGunGetAnimation(row, visit);
        else
            EventGreeting.InviteOrReturn(row, visit);
    }

    /// <summary>Flies the blasters that were won to the event's button, then opens it.</summary>
    public static void ShowFizzoGunGetAnimation(GameEvent row, EventVisit visit)
    {
        if (Record.Now is not { gettingGun: > 0 } gun || row.Enter == null)
            return;
        var won = gun.gettingGun;
        gun.gettingGun = 0;
        EventFlight.Start(new(Skin(gun.eventCode, "main"), "icon_fizzo_l", won, "FizzoGunEventBtn"), () => row.Enter(visit));
    }
}
