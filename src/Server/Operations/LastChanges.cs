using System.Collections.Concurrent;

namespace Zuno.Server;

/// <summary>The last changes of each player with their replies. The game may ask for one of them again: its reply was lost, or came too late.
/// Several requests can be under way at once, and all of them come again.</summary>
sealed class LastChanges
{
    const int Most = 16;

    readonly ConcurrentDictionary<int, Queue<(string Request, byte[] Reply)>> changes = new();

    /// <param name="request">The id of the request. One without an id can't be known again.</param>
    public void Add(int player, string request, byte[] reply)
    {
        if (request == "")
            return;
        var own = changes.GetOrAdd(player, static _ => []);
        own.Enqueue((request, reply));
        if (own.Count > Most)
            own.Dequeue();
    }

    public byte[]? Find(int player, string request) =>
        changes.GetValueOrDefault(player)?.FirstOrDefault(change => change.Request == request).Reply;
}
