using Zuno.Engine;

namespace Zuno.Game;

/// <summary>Wave by wave to new friends.</summary>
static class WavePartyEvent
{
    public static readonly GameEvent Row = new("EV_WAVE", static lobby => lobby.waveEventData)
    {
        IsNew = static lobby => lobby.waveEventData is { newParticipation: true },
        TakeReturn = static () => OnceOnly.Take(ref GlobalDataManager.b_waveOpenPopup),
        Sign = new("WaveEventBtn", static lobby => (lobby.waveEventData!.rmnTime, lobby.waveEventData.packetTime))
        {
            Text = static _ => new("WE_ICN"),
            IsComplete = static lobby => lobby.waveEventData!.completeFlag,
            Icon = static lobby => (EventAtlas.Of(lobby.waveEventData!.eventCode, "WE_ATLAS", "wave", "floating"), "floating_icon"),
            Finish = LetTheGuestSpeak,
        },
    };

    /// <summary>The friend who waits in the present wave calls from the button.</summary>
    static void LetTheGuestSpeak(SceneObject button)
    {
        var guest = UIManager.instance.waveEventData!.charCode;
        var bubble = button.Find("OBJ_SpeechBubble");
        bubble?.Active = guest != "";
        bubble?.Find("OBJ_Parent/TXT_Speech")?.Get<ZNLabel>()?.FormatKey("WE_ICN_SPEECH", "COM_" + guest);
    }
}
