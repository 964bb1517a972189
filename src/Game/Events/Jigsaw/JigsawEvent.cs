namespace Zuno.Game;

/// <summary>Each wave adds a piece to a picture.</summary>
static class JigsawEvent
{
    public static readonly GameEvent Row = new("EV_WAVE2", static lobby => lobby.wave2EventData)
    {
        IsNew = static lobby => lobby.wave2EventData is { newParticipation: true },
    };
}
