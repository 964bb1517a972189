namespace Zuno.Server;

/// <summary>A player's rooms, by number.</summary>
sealed class Rooms
{
    public SortedDictionary<int, Room> All { get; set; } = [];

    /// <summary>For players who look at everything.</summary>
    public bool AreAllOpen { get; set; }
}

/// <summary>What stands in each area, and the decorations owned for this room.</summary>
sealed class Room
{
    public SortedDictionary<int, string> Areas { get; set; } = [];

    public List<string> Decorations { get; set; } = [];
}
