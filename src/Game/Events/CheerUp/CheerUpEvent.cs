namespace Zuno.Game;

/// <summary>Ten rounds for KAVU, each with another friend.</summary>
static class CheerUpEvent
{
    public static readonly GameEvent Row = new("EV_CHEERUP", static lobby => lobby.cheerUpEventData)
    {
        IsNew = static lobby => lobby.cheerUpEventData is { type: "new" },
    };
}
