namespace Zuno.Server;

/// <summary>A player's cheer-up event.</summary>
sealed class CheerUpState
{
    public const int Rounds = 10;

    /// <summary>The rounds of the current set that were played, by number.</summary>
    public SortedDictionary<int, CheerUpRoundState> Played { get; set; } = [];

    /// <summary>The best total of a set.</summary>
    public int BestTotal { get; set; }

    public int Masks { get; set; }

    public int Total => Played.Values.Sum(static round => round.LastScore);
}

/// <summary>A round that was played.</summary>
sealed class CheerUpRoundState
{
    public int LastScore { get; set; }

    public int BestScore { get; set; }

    public int Retries { get; set; }
}
