using Zuno.Protocol;

namespace Zuno.Game;

/// <summary>Blasters won in stages shoot bubbles for prizes, with a league.</summary>
static class BubbleBlasterEvent
{
    public static readonly GameEvent Row = new("EV_FIZZOGUN1", static lobby => lobby.fizzoGunEventData)
    {
        IsNew = static lobby => lobby.fizzoGunEventData is { newParticipation: true },
        TakeReturn = static () => OnceOnly.Take(ref GlobalDataManager.b_fizzoGunOpenPopup),
        Greet = Greet,
        Sign = new("FizzoGunEventBtn", static lobby => (lobby.fizzoGunEventData!.rmnTime, lobby.fizzoGunEventData.packetTime))
        {
            Text = static _ => new("ZG_BTN_ICN_NM"),
            EndText = "ZG_BTN_ICN_END",
            HasNews = static lobby => lobby.fizzoGunEventData!.totalGun > 0,
            Icon = static lobby => (EventAtlas.Of(lobby.fizzoGunEventData!.eventCode, "ZG_ATLAS", "fizzogun", "floating"), "icon_fizzo_deco"),
        },
    };

    static void Greet(GameEvent row, EventVisit visit)
    {
        var gun = UIManager.instance.fizzoGunEventData!;
        if (gun is { newParticipation: false, rmnTime: < 0, getRankReward: false })
            visit.Closed?.Invoke(false);
        else if (!gun.newParticipation && gun.gettingGun > 0)
            FlyWonGuns(row, visit);
        else
            EventGreeting.InviteOrReturn(row, visit);
    }

    /// <summary>Flies the blasters that were won to the event's button, then opens it.</summary>
    public static void FlyWonGuns(GameEvent row, EventVisit visit)
    {
        if (UIManager.instance.fizzoGunEventData is not { gettingGun: > 0 } gun || row.Enter == null)
            return;
        var won = gun.gettingGun;
        gun.gettingGun = 0;
        EventFlight.Start(new(EventAtlas.Of(gun.eventCode, "ZG_ATLAS", "fizzogun", "main"), "icon_fizzo_l", won, "FizzoGunEventBtn"), () => row.Enter(visit));
    }
}
