namespace Zuno.Server;

/// <summary>What is remembered for one day only.</summary>
sealed class DayState<T> where T : new()
{
    /// <summary>The number of the local day.</summary>
    public int Day { get; set; }

    public T State { get; set; } = new();
}
