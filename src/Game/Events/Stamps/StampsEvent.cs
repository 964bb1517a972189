namespace Zuno.Game;

/// <summary>Bingo pages, filled by playing. The button in the lobby has rules of its own: <see cref="StampsButton"/>.</summary>
static class StampsEvent
{
    public static readonly GameEvent Row = new("EV_STAMP", static lobby => lobby.stempEventData)
    {
        Enter = static _ => PopupStampEvent.Ask(),
    };
}
