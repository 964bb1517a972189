namespace Zuno.Puzzle;

/// <summary>A generation entry: what block to make, and how.</summary>
public sealed class GenInfo(EN_CNST cnst, int grade, BlockOpt option, BlockCap cap)
{
    public EN_CNST cnst = cnst;

    /// <summary>The resolved block kind; NONE until it was resolved.</summary>
    public EN_DOL dol;

    public int grd = grade;
    public BlockOpt opt = option;
    public BlockCap cap = cap;

    /// <summary>The group id of the blocks made from this entry.</summary>
    public int id;

    /// <summary>The blocks still to make when <see cref="genOnce"/> is set.</summary>
    public int genCounter;

    /// <summary>The entry is spent after <see cref="genCounter"/> blocks.</summary>
    public bool genOnce;

    public static bool OptRandPosition(BlockOpt o) => (o & BlockOpt.RandomPosition) != 0;

    public static bool OptGenToggle(BlockOpt o) => (o & BlockOpt.GenToggle) != 0;

    public static bool OptKeepCount(BlockOpt o) => (o & BlockOpt.KeepCount) != 0;

    public static bool OptRandRemove(BlockOpt o) => (o & BlockOpt.RandomRemove) != 0;

    public static bool OptRandNone(BlockOpt o) => (o & BlockOpt.RandomFilter) == BlockOpt.RandomNone;

    public static bool OptRandNormal(BlockOpt o) => (o & BlockOpt.RandomFilter) == BlockOpt.RandomNormal;

    public static bool OptRandMission(BlockOpt o) => (o & BlockOpt.RandomFilter) == BlockOpt.RandomMission;

    public static bool OptRandJunk(BlockOpt o) => (o & BlockOpt.RandomFilter) == BlockOpt.RandomJunk;

    /// <summary>Reads the entry of one cell. On a stage that the player has cleared before, coin boxes are junk.</summary>
    public static GenInfo FromFile(EN_CNST kind, int grade, BlockOpt option, BlockCap cap, bool everCleared) =>
        everCleared && kind == EN_CNST.COIN_BOX
            ? new GenInfo(EN_CNST.JUNK, 1, option, cap)
            : new GenInfo(kind, grade, option, cap);
}
