using Zuno.Engine;
using Zuno.Protocol;

namespace Zuno.Game;

/// <summary>Sets of five hard stages. The button in the lobby has rules of its own: <see cref="BrandChallengeButton"/>.</summary>
static class BrandChallengeEvent
{
    public static readonly LobbyRecord<ZnChallengeEvent> Record = new(static reply => reply.zncEvent);

    public static readonly GameEvent Row = new("EV_ZNCHALLENGE", Record)
    {
        Enter = EventGreeting.Ask<ToC_zncscene>(static () => new ToS_zncscene(), static (reply, visit) =>
        {
            Open(reply);
            visit.Closed?.Invoke(true);
        }),
        Greet = static (row, visit) =>
        {
            if (visit.Play is { GoesOn: true } && BrandChallengeStages.Mode.HasNext())
                row.Enter!(visit);
            else
                visit.Closed?.Invoke(false);
        },
        Stages = BrandChallengeStages.Mode,
        Forget = static () => World.Current.DropState<BrandChallengeState>(),
    };

    /// <summary>Asks who stands ready, then offers the start of a stage.</summary>
    /// <param name="closed">Runs when the player doesn't start it.</param>
    public static void OfferStage(ZNCStage stage, Action? opened = null, Action? closed = null) => Asking.AskInScene<ToC_zncstageinfo>(
        new ToS_zncstageinfo { episodeName = stage.episodeName, stage = stage.stageNo, slotCharCodes = TeamSlots.All() }, reply =>
        {
            var user = GlobalDataManager.UserData;
            UIManager.instance.heartCountInGiftBox = reply.heartInGiftbox;
            if (reply.myBuddy is { } buddy)
                (user.playChaData, user.userCharCode) = (buddy, buddy.charCode);
            user.slotCharDataListForStartPacket = reply.slotCharacters;
            stage.items = reply.items;
            PopupManager.instance.Open<PopupGameStart>().InitZnChallengeStart(stage, opened, closed);
        }, closed);

    /// <summary>A new day has other stages. Whatever is open belongs to the old ones, but for what was won.</summary>
    public static void ComeAgain(Component home) => EventEnd.BeginAnew(home, "CH_ALERT_NEW_STAGES", static () => GameEvents.Current.Enter(Row.Key));

    /// <summary>The stages of the day, or the choice of them.</summary>
    static void Open(ToC_zncscene scene)
    {
        // Since the lobby was asked, a new day or season may have begun.
        var lobby = Record.Now!;
        (lobby.seasonRemainTime, lobby.stageRemainTime, lobby.packetTime) = (scene.seasonRemainTime, scene.stageRemainTime, scene.packetTime);
        if (scene.stageList is { Count: > 0 })
            PopupManager.instance.Open<PopupZnChallenge>().Init(scene);
        else
            PopupManager.instance.Open<PopupZnChallengeSelect>().Init(scene);
    }
}
