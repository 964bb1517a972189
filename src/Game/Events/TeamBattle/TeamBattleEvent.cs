namespace Zuno.Game;

/// <summary>Two teams play for the higher average.</summary>
static class TeamBattleEvent
{
    public static readonly GameEvent Row = new("EV_TEAMBATTLE", static lobby => lobby.teamBattleData)
    {

    };
}
