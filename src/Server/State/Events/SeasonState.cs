namespace Zuno.Server;

/// <summary>A player's season.</summary>
sealed class SeasonState
{
    /// <summary>The player has seen the map.</summary>
    public bool HasJoined { get; set; }

    public int Highest { get; set; } = 1;

    public int Current { get; set; } = 1;

    /// <summary>The most stars of each cleared stage.</summary>
    public SortedDictionary<int, int> Stars { get; set; } = [];

    /// <summary>Stars won since the map was shown last.</summary>
    public int UnseenStars { get; set; }

    /// <summary>The last gift for stars that was given.</summary>
    public int StarRewardOrder { get; set; }
}
