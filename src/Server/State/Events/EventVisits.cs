namespace Zuno.Server;

/// <summary>The events in which the player has taken part, until their prizes are settled.</summary>
sealed class EventVisits
{
    /// <summary>The last run of each event, by the event's name.</summary>
    public SortedDictionary<string, string> Runs { get; set; } = [];
}
