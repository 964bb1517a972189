namespace Zuno.Server;

/// <summary>A player's way through a wave event. Waves count from 1.</summary>
sealed class WaveState
{
    /// <summary>The wave to finish next; one above the last when all are done.</summary>
    public int Order { get; set; } = 1;

    /// <summary>Until that wave opens.</summary>
    public CoolTime Opening { get; set; } = new();

    /// <summary>Stages cleared in the whole event.</summary>
    public int ClearedStages { get; set; }

    /// <summary>How often each wave was finished.</summary>
    public Dictionary<int, int> Clears { get; set; } = [];
}
