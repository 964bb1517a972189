namespace Zuno.Server;

/// <summary>A player's snake event.</summary>
sealed class SnakeState
{
    /// <summary>The start gift was paid.</summary>
    public bool Joined { get; set; }

    /// <summary>All medals, which rank the player, and those that aren't spent yet.</summary>
    public int TotalMedals { get; set; }

    public int Medals { get; set; }

    public int BestScore { get; set; }

    /// <summary>When the open run began; 0 when there is none.</summary>
    public long RunSince { get; set; }

    /// <summary>How often the open run has gone on after a crash.</summary>
    public int Continues { get; set; }

    /// <summary>How often each gift was taken.</summary>
    public SortedDictionary<int, int> Gifts { get; set; } = [];

    public CoolTime DoubleMedals { get; set; } = new();

    /// <summary>When each ad can be watched again.</summary>
    public SortedDictionary<string, CoolTime> Ads { get; set; } = [];

    public bool RankRewarded { get; set; }
}
