using Zuno.Engine;

namespace Zuno.Puzzle;

public enum HazardState { Hidden, Announced, Standing }

/// <summary>A milk, which covers one cell, or a spooky, which covers four.</summary>
public sealed class SnakeHazard(bool isSpooky)
{
    static readonly CellPos[] milkArea = [default], spookyArea = [default, new(1, 0), new(1, -1), new(0, -1)];

    public bool IsSpooky { get; } = isSpooky;

    public HazardState State { get; internal set; }

    /// <summary>Its cell; the upper left one of a spooky.</summary>
    public CellPos CellPos { get; internal set; }

    /// <summary>A spooky that stands leaves by itself.</summary>
    internal Routine? Leaving;

    internal CellPos[] Area => IsSpooky ? spookyArea : milkArea;

    public bool Covers(CellPos at) => State != HazardState.Hidden && Array.IndexOf(Area, at - CellPos) >= 0;
}
