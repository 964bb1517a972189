namespace Zuno.Server;

/// <summary>The churros that a player has found in one run of the event.</summary>
sealed class ChurrosState
{
    public bool HasJoined { get; set; }

    public int Found { get; set; }

    /// <summary>How many of them, and which place, the player has seen.</summary>
    public int Seen { get; set; }

    public int SeenRank { get; set; }

    /// <summary>The last gift on the gauge that was sent.</summary>
    public int RewardOrder { get; set; }

    public bool HasRankReward { get; set; }
}
