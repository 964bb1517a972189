namespace Zuno.Game;

/// <summary>A map of its own for two weeks.</summary>
static class SeasonEvent
{
    public static readonly GameEvent Row = new("EV_SEASON", static lobby => lobby.seasonEventData)
    {
        IsNew = static lobby => lobby.seasonEventData is { newParticipation: true },
    };
}
