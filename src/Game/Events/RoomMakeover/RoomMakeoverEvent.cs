namespace Zuno.Game;

/// <summary>A room gets a new look, wave by wave.</summary>
static class RoomMakeoverEvent
{
    public static readonly GameEvent Row = new("EV_WAVEDECO", static lobby => lobby.waveDecoEventData)
    {
        IsNew = static lobby => lobby.waveDecoEventData is { newParticipation: true },
        TakeReturn = static () => OnceOnly.Take(ref GlobalDataManager.b_waveDecoOpenPopup),
        Sign = new("WaveDecoEventBtn", static lobby => (lobby.waveDecoEventData!.rmnTime, lobby.waveDecoEventData.packetTime))
        {
            Text = static lobby => Caption.Plain($"{lobby.waveDecoEventData!.waveOrder} / {Waves(lobby.waveDecoEventData.eventCode)}"),
            IsComplete = static lobby => lobby.waveDecoEventData!.completeFlag,
            Icon = static lobby => (lobby.GetWaveDecoBundlePath(lobby.waveDecoEventData!.eventCode, texture: false), "floating_icon"),
        },
    };

    static int Waves(string eventCode) =>
        MasterData.instance.Settings.FindEventText(eventCode, "WED_MAP") is { } map ? MasterData.instance.GetWaveDecoStageMapData(map).Count : 0;
}
