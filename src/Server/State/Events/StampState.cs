namespace Zuno.Server;

/// <summary>What was done for the stamps of a book, by their keys.</summary>
sealed class StampState
{
    public SortedDictionary<int, int> Values { get; set; } = [];
}
