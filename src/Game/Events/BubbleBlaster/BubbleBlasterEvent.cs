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
        EventFlight.Start(new(AtlasOf(gun.eventCode), "icon_fizzo_l", won, "FizzoGunEventBtn"), () => row.Enter(visit));
    }

    static BundlePath AtlasOf(string eventCode) =>
        MasterData.instance.GetFizzoGunEventData(eventCode)?.GetValueOrDefault("ZG_ATLAS") is { } row ? EventFlight.BundleOf("fizzogun", "FizzoGun", row.zg_value) : BundlePath.None;
}
