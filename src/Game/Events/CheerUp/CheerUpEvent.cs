using Zuno.Protocol;

namespace Zuno.Game;

/// <summary>Ten rounds for KAVU, each with another friend.</summary>
static class CheerUpEvent
{
    public static readonly GameEvent Row = new("EV_CHEERUP", static lobby => lobby.cheerUpEventData)
    {
        IsNew = static lobby => lobby.cheerUpEventData is { type: "new" },
        Sign = new("CheerUpEventBtn", static lobby => (lobby.cheerUpEventData!.rmnTime, lobby.cheerUpEventData.packetTime))
        {
            Text = static _ => new("CU_ICN"),
            EndText = "CU_ICN_END",
            HasNews = static lobby => CanBeatARival(lobby.cheerUpEventData!),
        },
    };

    static bool CanBeatARival(CheerUpInfo cheerUp)
    {
        var data = MasterData.instance;
        return data.Settings.FindEventText(cheerUp.eventCode, "CU_RIVAL_REWARD") is { } rewards
            && data.GetCheerUpRivalRewardData(rewards).TryGetValue($"{cheerUp.rival + 1}", out var rival) && cheerUp.bestScore < rival.cu_score_need;
    }
}
