namespace Zuno.Server;

/// <summary>How far a player has come on the map. Stages count from 1 over all episodes.</summary>
sealed class Progress
{
    public const int MostStars = 3;

    /// <summary>The highest open stage.</summary>
    public int Highest { get; set; } = 1;

    public int Current { get; set; } = 1;

    /// <summary>What was reached in the stages played so far.</summary>
    public SortedDictionary<int, StageRecord> Stages { get; set; } = [];

    /// <summary>First clears whose reward boxes the lobby has not opened yet.</summary>
    public List<int> UnseenClears { get; set; } = [];

    /// <summary>Until a continue for an ad is possible again.</summary>
    public CoolTime AdContinue { get; set; } = new();

    /// <summary>Until plays are as hard as ever for a player who came back.</summary>
    public CoolTime Comeback { get; set; } = new();

    /// <summary>The bubble tutorials that were shown.</summary>
    public SortedSet<int> Tutorials { get; set; } = [];

    public int Stars(int stage) => Stages.GetValueOrDefault(stage)?.Stars ?? 0;

    public bool IsCleared(int stage) => Stars(stage) > 0;

    /// <summary>The third star brings the decoration.</summary>
    public bool HasDecoration(int stage) => Stars(stage) == MostStars;
}

/// <summary>The best of all plays of a stage.</summary>
sealed class StageRecord
{
    public int Stars { get; set; }

    public int Score { get; set; }

    public long FirstClear { get; set; }
}
