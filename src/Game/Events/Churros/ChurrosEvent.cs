using Zuno.Protocol;

namespace Zuno.Game;

/// <summary>Churros to find in all stages, with a league.</summary>
static class ChurrosEvent
{
    public static readonly GameEvent Row = new("EV_CHURROS", static lobby => lobby.churrosData)
    {
        IsNew = static lobby => lobby.churrosData is { newParticipation: true },
        Greet = Greet,
    };

    /// <summary>The churros found since the last visit fly to the event's button. It opens when they were worth something, and for the prize of the league.</summary>
    static void Greet(GameEvent row, EventVisit visit)
    {
        var churros = UIManager.instance.churrosData!;
        if (churros.newParticipation || churros is { rmnTime: < 0, getRankReward: false, rank: >= 1 })
            EventGreeting.InviteOrReturn(row with { TakeReturn = static () => true }, visit);
        else if (churros.gettingChurros > 0)
            EventFlight.Start(new(AtlasOf(churros.eventCode), "icon_churros_l", churros.gettingChurros, "ChurrosEventBtn"), () =>
            {
                if (churros.rewards is { Count: > 0 } || churros.rank < churros.oldRank)
                    row.Enter!(visit);
                else
                    visit.Closed?.Invoke(false);
            });
        else
            visit.Closed?.Invoke(false);
    }

    static BundlePath AtlasOf(string eventCode) =>
        MasterData.instance.GetChurrosEventData(eventCode)?.GetValueOrDefault("FC_ATLAS") is { } row ? EventFlight.BundleOf("churros", "Churros", row.fc_value) : BundlePath.None;
}
