namespace Zuno.Game;

/// <summary>Sets of five hard stages.</summary>
static class BrandChallengeEvent
{
    public static readonly GameEvent Row = new("EV_ZNCHALLENGE", static lobby => lobby.znChallengeEventData)
    {

    };
}
