namespace Zuno.Server;

/// <summary>The boxes of a day.</summary>
sealed class BoxState
{
    /// <summary>How many are open.</summary>
    public int Opened { get; set; }

    public int Keys { get; set; }
}
