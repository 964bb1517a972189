namespace Zuno.Server;

/// <summary>A player's team battle.</summary>
sealed class TeamBattleState
{
    /// <summary>The head of the player's team.</summary>
    public string Team { get; set; } = "";

    public int BestScore { get; set; }

    /// <summary>The quest to finish next, from 1, and how far it is.</summary>
    public int Quest { get; set; } = 1;

    public int QuestProgress { get; set; }

    /// <summary>Boosters taken along into the open play.</summary>
    public int Boosters { get; set; }

    /// <summary>The prizes of the ended event were paid.</summary>
    public bool IsRewarded { get; set; }
}

/// <summary>The free battles that were taken today.</summary>
sealed class FreeBattles
{
    public int Taken { get; set; }
}
