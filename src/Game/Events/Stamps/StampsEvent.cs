namespace Zuno.Game;

/// <summary>Bingo pages, filled by playing.</summary>
static class StampsEvent
{
    public static readonly GameEvent Row = new("EV_STAMP", static lobby => lobby.stempEventData)
    {

    };
}
