namespace Zuno.Server;

/// <summary>The player's draws for amethysts in one run of the event.</summary>
sealed class AmethystState
{
    /// <summary>Draws that count for the next special gift.</summary>
    public int Gauge { get; set; }

    public int Specials { get; set; }

    /// <summary>How often each reward of the list came, by its place.</summary>
    public Dictionary<int, int> Drawn { get; set; } = [];
}
