namespace Zuno.Server;

/// <summary>A player's way through a wave event. Waves count from 1.</summary>
sealed class WaveState
{
    /// <summary>The wave to finish next; one above the last when all are done.</summary>
    public int Order { get; set; } = 1;

    /// <summary>The player has been there.</summary>
    public bool HasJoined { get; set; }

    /// <summary>Stages cleared in the whole event, and how many of them the player has seen on the gauge.</summary>
    public int ClearedStages { get; set; }

    public int SeenStages { get; set; }

    /// <summary>How often each wave was finished.</summary>
    public Dictionary<int, int> Clears { get; set; } = [];
}
