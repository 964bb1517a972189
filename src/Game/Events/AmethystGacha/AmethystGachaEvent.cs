namespace Zuno.Game;

/// <summary>Draws for amethysts.</summary>
static class AmethystGachaEvent
{
    public static readonly GameEvent Row = new("EV_AMETHYST", static lobby => lobby.amethystGachaEventData)
    {

    };
}
