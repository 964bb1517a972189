namespace Zuno.Game;

/// <summary>Draws for amethysts.</summary>
static class AmethystGachaEvent
{
    public static readonly GameEvent Row = new("EV_AMETHYST", static lobby => lobby.amethystGachaEventData)
    {

        Sign = new("AmethystGachaEventBtn", static lobby => (lobby.amethystGachaEventData!.rmnTime, lobby.amethystGachaEventData.packetTime))
        {
            Text = static _ => new("COM_AMETHYST"),
            HasNews = static lobby => lobby.amethystGachaEventData!.specialFlag,
        },
    };
}
