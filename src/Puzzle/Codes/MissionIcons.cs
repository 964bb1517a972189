/*
 * Looks up sprite names from a mission goal and the block or cap concerned, without state. The fly
 * lookups first settle whether the thing counts, leaning on EnumUtility for caps and colours, and
 * only then name a sprite.
 */
namespace Zuno.Puzzle;

/// <summary>The sprites of what flies to the mission display, and of dimmed blocks. Empty when a block doesn't count.</summary>
public static class MissionIcons
{
    /// <summary>
    /// The check has already dropped other goals, so the last arm can only be DESTROY_CHAIN.
    /// PaperBox1 under DESTROY_ICE gives no sprite.
    /// </summary>
    public static string GetMissionFlyCapsuleName(EN_CND goal, BlockCap cap) => !EnumUtility.CheckFlyCapsuleMission(goal, cap)
        ? ""
        : goal switch
        {
            EN_CND.DESTROY_ICE => "mission_fly_icecap",
            EN_CND.DESTROY_PAPER => "mission_fly_boxcap",
            _ => "mission_fly_chaincap",
        };

    /// <summary>
    /// BOMB accepts both bomb kinds, BLACKBOMB only BOMB_CUBE. Colour goals compare with their
    /// target: for QFBLOCK that is O4, so a U5 shares colour 3 and flies as mission_fly_qf.
    /// </summary>
    public static string GetMissionFlyBlockName(EN_CND goal, EN_DOL d) => (goal, d) switch
    {
        (EN_CND.DOLS, _) => Colour(d),
        (EN_CND.MINERAL, EN_DOL.MUSICNOTE) => "mission_fly_musicnote",
        (EN_CND.TITANIUM, EN_DOL.TITANIUM) => "mission_fly_iron",
        (EN_CND.GIMO, EN_DOL.GIMO) => "mission_fly_gimoneon",
        (EN_CND.DIAMOND, EN_DOL.DIAMOND) => "mission_fly_diamond",
        (EN_CND.GHOST, EN_DOL.GHOST) => "mission_fly_ghost",
        (EN_CND.EATER, EN_DOL.EATER) => "mission_fly_eater",
        (EN_CND.REGEN, EN_DOL.REGEN) => "mission_fly_regen",
        (EN_CND.BOMB or EN_CND.BLACKBOMB, EN_DOL.BOMB_CUBE) => "mission_fly_blackbomb",
        (EN_CND.BOMB, EN_DOL.BOMB_SUPER) => "mission_fly_redbomb",
        (EN_CND.SNOWBALL, EN_DOL.SNOWBALL) => "mission_fly_snowball",
        (EN_CND.CHAINBUNCH, EN_DOL.CHAINBUNCH) => "mission_fly_chainball",
        ( >= EN_CND.QFBLOCK and <= EN_CND.QYBLOCK, _) when EnumUtility.isEqualDolColor(d, EnumUtility.GetMissionDolKind(goal)) =>
            Colour(d),
        _ => "",
    };

    /// <summary>
    /// A kind without a colour gives the text "None" here, not an empty name as in the fly lookups,
    /// so callers must test for that.
    /// </summary>
    public static string getDolKindEqualSpriteName(EN_DOL d) => d switch
    {
        EN_DOL.I2 or EN_DOL.I3 => "block_d_d1i2i3_dim",
        EN_DOL.V3 => "block_d_v3o4_dim",
        EN_DOL.O4 or EN_DOL.O6 or EN_DOL.U5 => "block_d_u5o6_dim",
        EN_DOL.S4 or EN_DOL.S5 => "block_d_s4s5_dim",
        EN_DOL.Z4 or EN_DOL.Z5 => "block_d_z4z5_dim",
        EN_DOL.J4 or EN_DOL.J5 => "block_d_j4j5_dim",
        EN_DOL.L4 or EN_DOL.L5 => "block_d_l4l5_dim",
        EN_DOL.SG or EN_DOL.DB => "block_s_d1_dim",
        _ => "None",
    };

    /// <summary>
    /// Colourless blocks reach the empty arm only under DOLS, since colour goals have already
    /// matched a colour.
    /// </summary>
    static string Colour(EN_DOL d) => d switch
    {
        EN_DOL.I2 or EN_DOL.I3 => "mission_fly_qz",
        EN_DOL.V3 => "mission_fly_qd",
        EN_DOL.O4 or EN_DOL.O6 or EN_DOL.U5 => "mission_fly_qf",
        EN_DOL.S4 or EN_DOL.S5 => "mission_fly_qy",
        EN_DOL.Z4 or EN_DOL.Z5 => "mission_fly_qx",
        EN_DOL.J4 or EN_DOL.J5 => "mission_fly_qj",
        EN_DOL.L4 or EN_DOL.L5 => "mission_fly_qw",
        EN_DOL.SG or EN_DOL.DB => "mission_fly_sg",
        _ => "",
    };
}
