namespace Zuno.Puzzle;

/// <summary>The state of a cell: no cell, empty, with a moving block, with a block at rest.</summary>
public enum EN_DSTAT
{
    NA = -1, NONE, FALL, FIRM,
}
