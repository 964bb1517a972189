/*
 * Numbers the pieces of a stage file from 0 to 40; EnumConverter.FileDataToShape casts to it and
 * offsets from CoolTimeDec01 and SZ4, so order matters.
 */
namespace Zuno.Puzzle;

/// <summary>The piece codes of a stage file.</summary>
public enum LevelShapeType
{
    I2 = 0, I3, V3, O4, S4, Z4, J4, L4, D1, S5, Z5, J5, L5, U5, O6, CubeBomb, CubeSuperBomb, ThreeVerticalBomb,
    VerticalBomb = 18, HorizontalBomb, CoolTimeDec01, CoolTimeDec02, CoolTimeDec03, CoolTimeDec04, CoolTimeDec05,
    CoolTimeDec06 = 25, CoolTimeDec07, SZ4, SZ5, JL4, JL5, SZI2, JLI2, I23, VI2, VI3, VO4, OI2, OI3, ANY4, Harden,
    LevelShapeTypeMax = 41,
}
