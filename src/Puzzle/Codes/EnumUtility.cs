/*
 * Answers questions about block kinds, mission targets and caps from the enum value alone, without
 * state. Colour groups are written out in the single tests and again in ColourOf, which
 * isEqualDolColor compares; MissionIcons repeats them for its sprites. A new shape of a colour
 * must go into each of these places, or the block will match in one and not in another. Some
 * results, such as NORMAL_MAX for DOLS, are markers for a whole group and not blocks to place.
 */
namespace Zuno.Puzzle;

/// <summary>What kinds have in common.</summary>
public static class EnumUtility
{
    /// <summary>A colour: the kinds that the player draws.</summary>
    public static bool IsNormalDol(EN_DOL d) => d is > EN_DOL.NONE and < EN_DOL.NORMAL_MAX;

    /// <summary>Iron that sticks to its cell.</summary>
    public static bool IsIronDol(EN_DOL d) => d is EN_DOL.TITANIUM or EN_DOL.REGEN;

    /// <summary>What a black hole tile catches.</summary>
    public static bool IsCatchableDol(EN_DOL d) => d is EN_DOL.NEUTRON or EN_DOL.BLACKHOLE;

    /// <summary>
    /// A range test, so it depends on the order of EN_DOL: a bomb added outside these two ends
    /// doesn't count.
    /// </summary>
    public static bool isBombDol(EN_DOL d) => d is >= EN_DOL.BOMB_CUBE and <= EN_DOL.BOMB_THREEVERT;

    /// <summary>
    /// BOMB_SUPER is the red one and BOMB_CUBE the black one, as their sprites in MissionIcons
    /// show.
    /// </summary>
    public static bool isBlackRedBombDol(EN_DOL d) => d is EN_DOL.BOMB_SUPER or EN_DOL.BOMB_CUBE;

    /// <summary>
    /// Germs that move aren't included; IsMovingObject finds those by their EN_CNST.
    /// </summary>
    public static bool isMoveDol(EN_DOL d) => d is EN_DOL.GHOST or EN_DOL.EATER;

    /// <summary>
    /// Takes a piece kind, not a block kind. Armour makes no difference, unlike in IsDrawTarget.
    /// </summary>
    public static bool IsMovingObject(EN_CNST k) => k is EN_CNST.BAC_MV or EN_CNST.BAC_MV_ARM;

    /// <summary>
    /// The predator germs of a stage file, codes 34 and 38, become these two kinds.
    /// </summary>
    public static bool IsEatingObject(EN_CNST k) => k is EN_CNST.BAC_PD or EN_CNST.BAC_PD_ARM;

    /// <summary>A boss or a germ without armour.</summary>
    public static bool IsDrawTarget(EN_DOL d) =>
        d is (>= EN_DOL.BOSS1 and <= EN_DOL.BOSS6) or (>= EN_DOL.BAC1 and <= EN_DOL.BAC_PD);

    /// <summary>
    /// Both have colour 8 in ColourOf, so they match each other in isEqualDolColor.
    /// </summary>
    public static bool isPurpleDol(EN_DOL d) => d is EN_DOL.SG or EN_DOL.DB;

    /// <summary>
    /// D1 is left out, and ColourOf gives it no colour either.
    /// </summary>
    public static bool isQZDol(EN_DOL d) => d is EN_DOL.I2 or EN_DOL.I3;

    /// <summary>
    /// V3 is alone in its colour; O4 belongs to isQFDol.
    /// </summary>
    public static bool isQDDol(EN_DOL d) => d is EN_DOL.V3;

    /// <summary>
    /// Colour 3 in ColourOf; O4 stands for the group in GetMissionDolKind.
    /// </summary>
    public static bool isQFDol(EN_DOL d) => d is EN_DOL.O4 or EN_DOL.O6 or EN_DOL.U5;

    /// <summary>
    /// The group that a CollectingFizzo mission counts, through QYBLOCK and S4.
    /// </summary>
    public static bool isFIZZODol(EN_DOL d) => d is EN_DOL.S4 or EN_DOL.S5;

    /// <summary>
    /// The group that a CollectingPumo mission counts, through QXBLOCK and Z4.
    /// </summary>
    public static bool isPUMODol(EN_DOL d) => d is EN_DOL.Z4 or EN_DOL.Z5;

    /// <summary>
    /// The group that a CollectingWoble mission counts, through QJBLOCK and J4.
    /// </summary>
    public static bool isQJDol(EN_DOL d) => d is EN_DOL.J4 or EN_DOL.J5;

    /// <summary>
    /// The group that a CollectingKavu mission counts, through QWBLOCK and L4.
    /// </summary>
    public static bool isKAVUDol(EN_DOL d) => d is EN_DOL.L4 or EN_DOL.L5;

    /// <summary>Whether a block has the colour of the selected one.</summary>
    public static bool isEqualDolColor(EN_DOL a, EN_DOL sel) => ColourOf(sel) != 0 && ColourOf(a) == ColourOf(sel);

    /// <summary>The kind that stands for the target of a mission; NONE when no block does.</summary>
    public static EN_DOL GetMissionDolKind(EN_CND goal) => goal switch
    {
        EN_CND.DOLS => EN_DOL.NORMAL_MAX,
        EN_CND.MINERAL => EN_DOL.MUSICNOTE,
        EN_CND.TITANIUM => EN_DOL.TITANIUM,
        EN_CND.BOSS => EN_DOL.BOSSMAX,
        EN_CND.BACT => EN_DOL.BAC_MAX,
        EN_CND.URANIUM => EN_DOL.URANIUM,
        EN_CND.NEUTRON => EN_DOL.NEUTRON,
        EN_CND.GIMO => EN_DOL.GIMO,
        EN_CND.COAL => EN_DOL.COAL,
        EN_CND.DIAMOND => EN_DOL.DIAMOND,
        EN_CND.GHOST => EN_DOL.GHOST,
        EN_CND.EATER => EN_DOL.EATER,
        EN_CND.BLACKHOLE => EN_DOL.BLACKHOLE,
        EN_CND.REGEN => EN_DOL.REGEN,
        EN_CND.BOMB => EN_DOL.BOMB_SUPER,
        EN_CND.BLACKBOMB => EN_DOL.BOMB_CUBE,
        EN_CND.QFBLOCK => EN_DOL.O4,
        EN_CND.QDBLOCK => EN_DOL.V3,
        EN_CND.QZBLOCK => EN_DOL.I2,
        EN_CND.QJBLOCK => EN_DOL.J4,
        EN_CND.QXBLOCK => EN_DOL.Z4,
        EN_CND.QWBLOCK => EN_DOL.L4,
        EN_CND.QYBLOCK => EN_DOL.S4,
        EN_CND.SNOWBALL => EN_DOL.SNOWBALL,
        EN_CND.CHAINBUNCH => EN_DOL.CHAINBUNCH,
        EN_CND.NEBULIUM => EN_DOL.BONUS,
        _ => EN_DOL.NONE,
    };

    /// <summary>What "random mission" generation makes in a stage.</summary>
    public static EN_CNST MissionBlockType(int mission) => (MissionType)mission switch
    {
        MissionType.CollectingMusicNoteBlock or MissionType.TimeLimited or MissionType.CollectingStar => EN_CNST.MUSICNOTE,
        MissionType.CollectingIronBlock => EN_CNST.TITANIUM,
        MissionType.BurstBlackBomb or MissionType.BurstAnyBomb => EN_CNST.BOMB_CUBE,
        MissionType.CollectingCDBlock => EN_CNST.NEUTRON,
        MissionType.CollectingTransparentBlock => EN_CNST.URANIUM,
        MissionType.SwitchingLightOn or MissionType.ActivateUFO or MissionType.RemovingGhost => EN_CNST.GHOST,
        MissionType.CollectingGimo => EN_CNST.GIMO,
        MissionType.CollectingDiamond => EN_CNST.COAL,
        MissionType.CollectingQZ => EN_CNST.I3,
        MissionType.CollectingDramp => EN_CNST.V3,
        MissionType.CollectingNibbet => EN_CNST.O4,
        MissionType.CollectingSnowBall => EN_CNST.SNOWBALL,
        MissionType.CollectingChainBunch => EN_CNST.CHAINBUNCH,
        MissionType.CollectingBlackholeBomb => EN_CNST.BLACKHOLE,
        MissionType.CollectingRegenIronBlock => EN_CNST.REGEN,
        _ => EN_CNST.NORMAL_RAND,
    };

    /// <summary>Whether a destroyed cap counts for the mission.</summary>
    public static bool CheckFlyCapsuleMission(EN_CND goal, BlockCap cap) => goal switch
    {
        EN_CND.DESTROY_ICE => cap is >= BlockCap.IceCap1 and <= BlockCap.IceCap5,
        EN_CND.DESTROY_PAPER => cap is >= BlockCap.PaperBox1 and <= BlockCap.PaperBox5,
        EN_CND.DESTROY_CHAIN => cap is >= BlockCap.ChainCap1 and <= BlockCap.ChainCap5,
        _ => false,
    };

    /// <summary>
    /// The numbers are labels without an order; only equality counts. I2 and I3 both give 1 and so
    /// match. 0 means no colour, and isEqualDolColor rejects it for the selected block, as
    /// otherwise two colourless kinds such as GHOST and EATER would match.
    /// </summary>
    static int ColourOf(EN_DOL d) => d switch
    {
        EN_DOL.I2 or EN_DOL.I3 => 1,
        EN_DOL.V3 => 2,
        EN_DOL.O4 or EN_DOL.O6 or EN_DOL.U5 => 3,
        EN_DOL.S4 or EN_DOL.S5 => 4,
        EN_DOL.Z4 or EN_DOL.Z5 => 5,
        EN_DOL.J4 or EN_DOL.J5 => 6,
        EN_DOL.L4 or EN_DOL.L5 => 7,
        EN_DOL.SG or EN_DOL.DB => 8,
        _ => 0,
    };
}
