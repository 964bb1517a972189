namespace Zuno.Game;

/// <summary>Wave by wave to new friends.</summary>
static class WavePartyEvent
{
    public static readonly GameEvent Row = new("EV_WAVE", static lobby => lobby.waveEventData)
    {
        IsNew = static lobby => lobby.waveEventData is { newParticipation: true },
        TakeReturn = static () => OnceOnly.Take(ref GlobalDataManager.b_waveOpenPopup),
    };
}
