namespace Zuno.Game;

/// <summary>The snake run with its medals.</summary>
static class SnakeEvent
{
    public static readonly GameEvent Row = new("EV_MINIGAME", static lobby => lobby.miniGameEventData is { startReward: not null } or { rmnTime: >= 0 } or { rankRewarded: true } ? lobby.miniGameEventData : null)
    {
        IsNew = static lobby => lobby.miniGameEventData is { startReward: not null },
        TakeReturn = static () => OnceOnly.Take(ref GlobalDataManager.b_miniGameOpenPopup),
        Sign = new("MiniGameEventBtn", static lobby => (lobby.miniGameEventData!.rmnTime, lobby.miniGameEventData.packetTime))
        {
            Text = static _ => new("MG_ICN"),
            EndText = "MG_ICN_END",
            HasNews = static _ => GlobalDataManager.UserData.userCoin >= MasterData.instance.Settings["MG_PLAY_COIN"].CostCount,
        },
    };
}
