using Zuno.Engine;
using Zuno.Protocol;

namespace Zuno.Game;

/// <summary>The snake run with its medals.</summary>
static class SnakeEvent
{
    public const string Goodbye = "MG_ALERT_END";

    public static readonly LobbyRecord<MiniGameInfo> Record = new(static reply => reply.minigameInfo);

    public static readonly GameEvent Row = new("EV_MINIGAME", Record)
    {
        IsNew = static () => Record.Now is { startReward: not null },
        Invite = static answered => PopupManager.instance.Open<PopupMiniGameSnakeStart>().Init(Record.Now!, answered),
        Enter = EventGreeting.Ask<ToC_minigamescene>(static () => new ToS_minigamescene(), static (reply, visit) => PopupManager.instance.Open<PopupMiniGameSnakeEvent>().Init(reply, visit.Closed)),
        Greet = Greet,
        Forget = static () => World.Current.DropState<SnakeState>(),
        Sign = new("MiniGameEventBtn")
        {
            Text = static () => "MG_ICN",
            EndText = "MG_ICN_END",
            HasNews = static () => GlobalDataManager.UserData.userCoin >= MasterData.instance.Settings["MG_PLAY_COIN"].CostCount,
        },
    };

    /// <summary>Players who come from a run that was the last one are told so.</summary>
    static void Greet(GameEvent row, EventVisit visit)
    {
        var snake = Record.Now!;
        if (visit.Play != null && snake.rmnTime <= 0)
            Message.Tell(Goodbye);
        if (snake is { startReward: null, rmnTime: < 0, rankRewarded: false })
            visit.Closed?.Invoke(false);
        else
            EventGreeting.InviteOrReturn(row, visit);
    }
}
