namespace Zuno.Server;

/// <summary>A player's climb through the hideout.</summary>
sealed class HideoutState
{
    /// <summary>The player has seen the tower.</summary>
    public bool HasJoined { get; set; }

    public int Day { get; set; } = 1;

    /// <summary>The floor to clear next; one above the top when the day is done.</summary>
    public int Floor { get; set; } = 1;

    /// <summary>The normal stage that each floor of the day plays.</summary>
    public List<int> Stages { get; set; } = [];

    public bool IsDayDone => Stages.Count > 0 && Floor > Stages.Count;

    public int Likes { get; set; }

    /// <summary>Likes won since the hideout was shown last.</summary>
    public int UnseenLikes { get; set; }

    /// <summary>The last gift for likes that was given.</summary>
    public int LikeRewardOrder { get; set; }

    /// <summary>The place that the player saw last; 0 for none.</summary>
    public int SeenRank { get; set; }

    public bool HasRankReward { get; set; }
}
