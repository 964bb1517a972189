namespace Zuno.Server;

/// <summary>A player's stamp book, by the keys of its stamps, lines and pages.</summary>
sealed class StampState
{
    /// <summary>What was done for each stamp.</summary>
    public SortedDictionary<int, int> Values { get; set; } = [];

    /// <summary>What is full and paid.</summary>
    public SortedSet<int> Done { get; set; } = [];

    /// <summary>The part of it that the player has seen stamped.</summary>
    public SortedSet<int> Seen { get; set; } = [];

    /// <summary>The page that is being filled, from 1.</summary>
    public int Page { get; set; } = 1;
}
