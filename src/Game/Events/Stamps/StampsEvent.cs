using Zuno.Protocol;

namespace Zuno.Game;

/// <summary>Bingo pages, filled by playing. The button in the lobby has rules of its own: <see cref="StampsButton"/>.</summary>
static class StampsEvent
{
    public static readonly LobbyRecord<EventCollectStamp> Record = new(static reply => reply.collectStampsEvent);

    public static readonly GameEvent Row = new("EV_STAMP", Record)
    {
        Enter = static _ => PopupStampEvent.Ask(),
        Forget = ForgetTaps,
    };

    /// <summary>The taps that a page asks for count anew on the next one, in another book and for another player.</summary>
    public static void ForgetTaps()
    {
        var quests = GlobalDataManager.QuestEventData;
        foreach (var taps in (ReadOnlySpan<EventClickData>)[quests.ecDataCharacterCollection, quests.ecDataCharacterDetail, quests.ecDataEpCharacter, quests.ecDataGacha])
            (taps.curValue, taps.maxValue) = (0, 1);
    }
}
