namespace Zuno.Server;

/// <summary>A player's climb through the hideout.</summary>
sealed class HideoutState
{
    public int Day { get; set; } = 1;

    /// <summary>The floor to clear next; one above the top when the day is done.</summary>
    public int Floor { get; set; } = 1;

    /// <summary>The normal stage that each floor of the day plays.</summary>
    public List<int> Stages { get; set; } = [];

    public int Likes { get; set; }

    /// <summary>Likes won since the hideout was shown last.</summary>
    public int UnseenLikes { get; set; }
}
