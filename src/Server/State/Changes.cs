namespace Zuno.Server;

/// <summary>How often the players' progress has changed since it was begun on this machine.</summary>
sealed record Changes(Guid Beginning, long Count)
{
    public Changes OneMore() => this with { Count = Count + 1 };

    /// <summary>Whether the other one has all of this and more.</summary>
    public bool IsBehind(Changes other) => Beginning == other.Beginning && Count < other.Count;
}
