namespace Zuno.Game;

/// <summary>A sorted queue; equal items keep the order in which they came.</summary>
public sealed class PriorityQueue<T> where T : IComparable<T>
{
    readonly LinkedList<T> queue = [];

    public bool isEmpty => queue.Count == 0;

    /// <summary>Returns the place that the item got.</summary>
    public int Enqueue(T item)
    {
        var place = 0;
        for (var at = queue.First; at != null; at = at.Next, place++)
        {
            if (at.Value.CompareTo(item) <= 0)
                continue;
            queue.AddBefore(at, item);
            return place;
        }
        queue.AddLast(item);
        return place;
    }

    /// <summary>Takes the first item; nothing when there is none.</summary>
    public T? Dequeue()
    {
        var first = Peek();
        if (!isEmpty)
            queue.RemoveFirst();
        return first;
    }

    public T? Peek() => queue.First is { } first ? first.Value : default;
}
