namespace Zuno.Server;

/// <summary>The notices that a player has been told of, with the day on which that was.</summary>
sealed class SeenNotices
{
    public Dictionary<int, int> Days { get; set; } = [];
}
