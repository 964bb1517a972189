namespace Zuno.Puzzle;

/// <summary>The seven characters whose colours the normal kinds carry.</summary>
public enum Characters
{
    NA = -1, QZ, QJ, QW, QF, QD, QX, QY, CharMax,
}
