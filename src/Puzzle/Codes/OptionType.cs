namespace Zuno.Puzzle;

/// <summary>The codes of a stage file's option set: lamps, UFOs and speed intervals.</summary>
public enum OptionType
{
    A1 = 1, A2, B1, B2, ZJ, F5 = 20, F7, F10, F15, F20, F30, F45, F60, F80, S5 = 30, S7, S10, S15, S20, S30, S45,
    S60 = 37, S80, OptionTypeMax,
}
