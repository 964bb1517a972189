namespace Zuno.Server;

/// <summary>A player's bubble blasters, and what they have brought.</summary>
sealed class GunState
{
    /// <summary>The player has been there, and got the first blasters.</summary>
    public bool HasJoined { get; set; }

    public int Guns { get; set; }

    /// <summary>Guns won since the lobby was shown last.</summary>
    public int UnseenGuns { get; set; }

    public int Points { get; set; }

    /// <summary>Shots fill the gauge. This many of them the player has seen there.</summary>
    public int Shots { get; set; }

    public int SeenShots { get; set; }

    /// <summary>The place that the player saw last; 0 for none.</summary>
    public int SeenRank { get; set; }

    public bool HasRankReward { get; set; }

    /// <summary>The normal stage to clear for the next guns; 0 until one is chosen.</summary>
    public int Stage { get; set; }

    public int FailsInARow { get; set; }

    /// <summary>After so many failures, an easier stage is offered at the next visit: once, until another stage is lost.</summary>
    public bool OffersEasierStage { get; set; }
}

/// <summary>Blasters that were left when an event ended.</summary>
sealed class SpareGuns
{
    public int Count { get; set; }
}
