namespace Zuno.Game;

/// <summary>A room gets a new look, wave by wave.</summary>
static class RoomMakeoverEvent
{
    public static readonly GameEvent Row = new("EV_WAVEDECO", static lobby => lobby.waveDecoEventData)
    {
        IsNew = static lobby => lobby.waveDecoEventData is { newParticipation: true },
        TakeReturn = static () => OnceOnly.Take(ref GlobalDataManager.b_waveDecoOpenPopup),
    };
}
