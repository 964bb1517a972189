namespace Zuno.Puzzle;

/// <summary>The options of a whole stage.</summary>
[Flags]
public enum MapOpt
{
    None = 0,
    DisableBomb = 1,
    EnableNoSpace = 2,
    TimeLimitation = 4,
}
