namespace Zuno.Server;

/// <summary>A player's cheer-up event.</summary>
sealed class CheerUpState
{
    public const int Rounds = 10;

    /// <summary>The player has seen the event.</summary>
    public bool HasJoined { get; set; }

    /// <summary>Who cheers in which round.</summary>
    public SortedDictionary<int, string> Team { get; set; } = [];

    /// <summary>The number of the present set of ten rounds.</summary>
    public int Set { get; set; } = 1;

    /// <summary>The rounds of the present set that were played, by number.</summary>
    public SortedDictionary<int, CheerUpRoundState> Played { get; set; } = [];

    /// <summary>The best total of a set, and the rounds that made it.</summary>
    public int BestTotal { get; set; }

    public SortedDictionary<int, int> BestScores { get; set; } = [];

    /// <summary>Gifts taken for passing the rival.</summary>
    public int RivalGifts { get; set; }

    public int Masks { get; set; }

    /// <summary>Mask boxes opened, and whether the special gift for them was taken.</summary>
    public int Boxes { get; set; }

    public bool HasSpecialGift { get; set; }

    public bool HasLeagueReward { get; set; }

    public int Total => Played.Values.Sum(static round => round.LastScore);

    public int NextRound => Played.Count + 1;
}

/// <summary>A round that was played.</summary>
sealed class CheerUpRoundState
{
    public int LastScore { get; set; }

    public int Retries { get; set; }
}

/// <summary>The tour for newcomers, once for all events.</summary>
sealed class CheerUpTour
{
    /// <summary>Taken to its end, or skipped.</summary>
    public bool IsOver { get; set; }
}

/// <summary>Mask boxes opened today.</summary>
sealed class MaskBoxes
{
    public int Opened { get; set; }
}
