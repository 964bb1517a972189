namespace Zuno.Puzzle;

/// <summary>How a block entry of a stage file generates. The bits under <see cref="RandomFilter"/> hold one choice of the four above it.</summary>
[Flags]
public enum BlockOpt
{
    None = 0,
    RandomPosition = 1,
    GenToggle = 2,
    KeepCount = 4,
    RandomRemove = 8,
    RandomNone = 16,
    RandomNormal = 32,
    RandomMission = 48,
    RandomJunk = 64,
    RandomFilter = 112,
    RandomToTheOther = 128,
}
