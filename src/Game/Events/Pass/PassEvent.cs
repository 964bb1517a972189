namespace Zuno.Game;

/// <summary>Levels with gifts for a whole season.</summary>
static class PassEvent
{
    public static readonly GameEvent Row = new("EV_ZNPASS", static lobby => lobby.znPassEventData)
    {
        IsNew = static lobby => lobby.znPassEventData is { isSeasonStart: true },
    };
}
