namespace Zuno.Puzzle;

/// <summary>A UFO that hangs beside a board row.</summary>
public sealed class UFOInfo
{
    /// <summary>The row; -1 while the UFO waits for a free place.</summary>
    public int Row { get; internal set; } = -1;

    /// <summary>Hangs at the left end; otherwise at the right.</summary>
    public bool Left { get; internal set; }

    public bool Placed => Row >= 0;
}
