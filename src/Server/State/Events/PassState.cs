namespace Zuno.Server;

/// <summary>The player's pass in one season.</summary>
sealed class PassState
{
    /// <summary>The season was seen.</summary>
    public bool HasEntered { get; set; }

    public bool IsPremium { get; set; }

    /// <summary>How many levels are done.</summary>
    public int Levels { get; set; }

    /// <summary>Points on the way to the next one.</summary>
    public int Points { get; set; }

    public SortedSet<int> FreeTaken { get; set; } = [];

    public SortedSet<int> PremiumTaken { get; set; } = [];

    /// <summary>What was done for the missions of the whole season.</summary>
    public SortedDictionary<string, int> Missions { get; set; } = [];
}

/// <summary>The season that the player saw last.</summary>
sealed class LastPass
{
    public int Season { get; set; }

    public string? Run { get; set; }
}

/// <summary>What was done for the pass missions of a day.</summary>
sealed class PassDay
{
    public SortedDictionary<string, int> Missions { get; set; } = [];
}
