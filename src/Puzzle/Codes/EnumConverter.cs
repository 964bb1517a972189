/*
 * Static lookups turn the integers of a stage file into the game's enums, and convert between
 * piece kinds and block kinds. They keep no state, and a code without an arm gives a fallback
 * instead of an exception. A block entry can go through FileDataToBlock to an EN_CNST, which
 * ColourSequence.CnstToDol turns into a block, drawing a colour or passing the kind on to
 * CnstToDol here. Several arms cast or add offsets, so they hold only while the enums on both
 * sides keep their order and numbering.
 */
using Zuno.Engine;

namespace Zuno.Puzzle;

/// <summary>Converts between the codes of stage files and the game's own kinds.</summary>
public static class EnumConverter
{
    /// <summary>The kind of a block or supply entry; NA for codes that make nothing.</summary>
    public static EN_CNST FileDataToBlock(int blockType, int grade) => (BlockType)blockType switch
    {
        BlockType.DeleteBlock => EN_CNST.DELETE,
        BlockType.NormalBlock => EN_CNST.SOLO,
        BlockType.Normal1 => EN_CNST.I2,
        BlockType.Normal2 => EN_CNST.J4,
        BlockType.Normal3 => EN_CNST.L4,
        BlockType.Normal4 => EN_CNST.V3,
        BlockType.Normal5 => EN_CNST.Z4,
        BlockType.Normal6 => EN_CNST.S4,
        BlockType.Normal7 => EN_CNST.O6,
        BlockType.StarBlock => EN_CNST.BONUS,
        BlockType.ThunderBlock => EN_CNST.THUNDER,
        BlockType.JunkBlock => EN_CNST.JUNK,
        BlockType.MusicNoteBlock => EN_CNST.MUSICNOTE,
        BlockType.IronBlock => EN_CNST.TITANIUM,
        BlockType.HookBlock => EN_CNST.METEOR,
        BlockType.DryIceBlock => EN_CNST.BUBBLE,
        BlockType.CDBlock => EN_CNST.NEUTRON,
        BlockType.TransparentBlock => EN_CNST.URANIUM,
        BlockType.SummonsBlock => EN_CNST.PRODUCING,
        BlockType.JellyBlock => EN_CNST.JELLY,
        BlockType.ElectricBall => EN_CNST.ELECTRON,
        BlockType.SuperDynamiteBooster => EN_CNST.NUCLEAR,
        BlockType.SingleBlock => EN_CNST.SG,
        BlockType.DoubleBlock => EN_CNST.DB,
        BlockType.CubeBomb => EN_CNST.BOMB_CUBE,
        BlockType.CubeSuperBomb => EN_CNST.BOMB_SUPER,
        BlockType.ThreeVerticalBomb => EN_CNST.BOMB_THREEVERT,
        BlockType.VerticalBomb => EN_CNST.BOMB_VERT,
        BlockType.HorizontalBomb => EN_CNST.BOMB_HORZ,
        BlockType.bossGerm => Graded(EN_CNST.BOSS1, grade, 6),
        BlockType.normalGerm => Graded(EN_CNST.BAC1, grade, 5),
        BlockType.movingGerm => EN_CNST.BAC_MV,
        BlockType.predatorGerm => EN_CNST.BAC_PD,
        BlockType.normalGermArmor => Graded(EN_CNST.BAC1_ARM, grade, 5),
        BlockType.movingGermArmor => EN_CNST.BAC_MV_ARM,
        BlockType.predatorGermArmor => EN_CNST.BAC_PD_ARM,
        BlockType.GroupBlock2 => EN_CNST.GROUP2,
        BlockType.GroupBlock3 => EN_CNST.GROUP3,
        BlockType.GroupBlock4 => EN_CNST.GROUP4,
        BlockType.FeverF => EN_CNST.FEVER_F,
        BlockType.FeverE => EN_CNST.FEVER_E,
        BlockType.FeverV => EN_CNST.FEVER_V,
        BlockType.FeverR => EN_CNST.FEVER_R,
        BlockType.CoinBox => EN_CNST.COIN_BOX,
        BlockType.RandomBox => EN_CNST.RANDOMBOX,
        BlockType.RotationLeftBlock => EN_CNST.ROTATION_LEFT,
        BlockType.RotationRightBlock => EN_CNST.ROTATION_RIGHT,
        BlockType.CrackerYellow => EN_CNST.CRACKER_RED,
        BlockType.CrackerBlack => EN_CNST.CRACKER_BLUE,
        BlockType.CrackerTurn => EN_CNST.CRACKER_TURN,
        BlockType.CrackerThunder => EN_CNST.CRACKER_THUNDER,
        BlockType.DeleteGroup2 => EN_CNST.DELETE_GROUP2,
        BlockType.DeleteGroup3 => EN_CNST.DELETE_GROUP3,
        BlockType.DeleteGroup4 => EN_CNST.DELETE_GROUP4,
        BlockType.VerticalGroup2 => EN_CNST.VERT_GROUP2,
        BlockType.VerticalGroup3 => EN_CNST.VERT_GROUP3,
        BlockType.VerticalGroup4 => EN_CNST.VERT_GROUP4,
        BlockType.SpeedFast => EN_CNST.SPEED_FAST,
        BlockType.SpeedSlow => EN_CNST.SPEED_SLOW,
        BlockType.AddTime1 or BlockType.AddTime2 or BlockType.AddTime3 => EN_CNST.TIME,
        BlockType.Ghost => EN_CNST.GHOST,
        BlockType.AddTurn1 or BlockType.AddTurn2 or BlockType.AddTurn3 => EN_CNST.TURN,
        BlockType.GimoBlock => EN_CNST.GIMO,
        BlockType.CoalBlock => EN_CNST.COAL,
        BlockType.DiamondBlock => EN_CNST.DIAMOND,
        BlockType.FireCracker => EN_CNST.FIRECRACKER,
        BlockType.SnowBall => EN_CNST.SNOWBALL,
        BlockType.ChainBunch => EN_CNST.CHAINBUNCH,
        BlockType.Eater => EN_CNST.EATER,
        BlockType.BlackholeBomb => EN_CNST.BLACKHOLE,
        BlockType.RegenIronBlock => EN_CNST.REGEN,
        _ => EN_CNST.NA,
    };

    /// <summary>A grade outside the range of its kind counts as the nearest one.</summary>
    static EN_CNST Graded(EN_CNST first, int grade, int count) => first + Math.Clamp(grade, 1, count) - 1;

    /// <summary>
    /// Piece codes have their own numbering, apart from BlockType: J4 is 6 here, while a block
    /// entry reaches J4 through code 4. The single arms map by name, but the two ranges carry the
    /// distance from their first code over to EN_CNST. Code 22 is CoolTimeDec03, 2 past
    /// CoolTimeDec01, and gives COOLDOWN_01 + 2; code 30 is JL5, 3 past SZ4, and gives ALT_SZ4 + 3.
    /// Both enums must list these runs in the same order without gaps. Negative codes and those
    /// from 41 up give NA.
    /// </summary>
    public static EN_CNST FileDataToShape(int shape) => (LevelShapeType)shape switch
    {
        LevelShapeType.I2 => EN_CNST.I2,
        LevelShapeType.I3 => EN_CNST.I3,
        LevelShapeType.V3 => EN_CNST.V3,
        LevelShapeType.O4 => EN_CNST.O4,
        LevelShapeType.S4 => EN_CNST.S4,
        LevelShapeType.Z4 => EN_CNST.Z4,
        LevelShapeType.J4 => EN_CNST.J4,
        LevelShapeType.L4 => EN_CNST.L4,
        LevelShapeType.D1 => EN_CNST.D1,
        LevelShapeType.S5 => EN_CNST.S5,
        LevelShapeType.Z5 => EN_CNST.Z5,
        LevelShapeType.J5 => EN_CNST.J5,
        LevelShapeType.L5 => EN_CNST.L5,
        LevelShapeType.U5 => EN_CNST.U5,
        LevelShapeType.O6 => EN_CNST.O6,
        LevelShapeType.CubeBomb => EN_CNST.BOMB_CUBE,
        LevelShapeType.CubeSuperBomb => EN_CNST.BOMB_SUPER,
        LevelShapeType.ThreeVerticalBomb => EN_CNST.BOMB_THREEVERT,
        LevelShapeType.VerticalBomb => EN_CNST.BOMB_VERT,
        LevelShapeType.HorizontalBomb => EN_CNST.BOMB_HORZ,
        >= LevelShapeType.CoolTimeDec01 and <= LevelShapeType.CoolTimeDec07 =>
            EN_CNST.COOLDOWN_01 + (shape - (int)LevelShapeType.CoolTimeDec01),
        >= LevelShapeType.SZ4 and <= LevelShapeType.ANY4 => EN_CNST.ALT_SZ4 + (shape - (int)LevelShapeType.SZ4),
        LevelShapeType.Harden => EN_CNST.HARDEN,
        _ => EN_CNST.NA,
    };

    /// <summary>
    /// DOLS is the fallback as well as the goal of CollectingNormalBlock, so an unknown code plays
    /// as a colour mission. Codes 1, 6, 7, 11, 12 and 22 have no arm and end there, as do 0 and
    /// anything above 38. BurstAnyBomb and BurstFireCracker both become BOMB and can't be told
    /// apart afterwards. EnumUtility.MissionBlockType takes the raw mission code, not this result,
    /// and so still sees such differences: it gives CollectingStar, code 22, its own block. A new
    /// mission needs a look at both methods.
    /// </summary>
    public static EN_CND dataToMission(int mission) => (MissionType)mission switch
    {
        MissionType.CollectingMusicNoteBlock => EN_CND.MINERAL,
        MissionType.CollectingIronBlock => EN_CND.TITANIUM,
        MissionType.EliminateNormalGerm => EN_CND.BACT,
        MissionType.EliminateBossGerm => EN_CND.BOSS,
        MissionType.BurstBlackBomb => EN_CND.BLACKBOMB,
        MissionType.BurstAnyBomb or MissionType.BurstFireCracker => EN_CND.BOMB,
        MissionType.CollectingCDBlock => EN_CND.NEUTRON,
        MissionType.CollectingTransparentBlock => EN_CND.URANIUM,
        MissionType.CollectingNebuliumBlock => EN_CND.NEBULIUM,
        MissionType.TimeLimited => EN_CND.TIME,
        MissionType.SwitchingLightOn => EN_CND.LIGHT,
        MissionType.ActivateUFO => EN_CND.UFO,
        MissionType.RemovingGhost => EN_CND.GHOST,
        MissionType.CollectingGimo => EN_CND.GIMO,
        MissionType.CollectingDiamond => EN_CND.DIAMOND,
        MissionType.CollectingQZ => EN_CND.QZBLOCK,
        MissionType.CollectingDramp => EN_CND.QDBLOCK,
        MissionType.CollectingNibbet => EN_CND.QFBLOCK,
        MissionType.CollectingIce => EN_CND.DESTROY_ICE,
        MissionType.CollectingBox => EN_CND.DESTROY_PAPER,
        MissionType.CollectingChain => EN_CND.DESTROY_CHAIN,
        MissionType.CollectingSnowBall => EN_CND.SNOWBALL,
        MissionType.CollectingChainBunch => EN_CND.CHAINBUNCH,
        MissionType.CollectingWoble => EN_CND.QJBLOCK,
        MissionType.CollectingKavu => EN_CND.QWBLOCK,
        MissionType.CollectingPumo => EN_CND.QXBLOCK,
        MissionType.CollectingFizzo => EN_CND.QYBLOCK,
        MissionType.RemovingEater => EN_CND.EATER,
        MissionType.CollectingBlackholeBomb => EN_CND.BLACKHOLE,
        MissionType.CollectingRegenIronBlock => EN_CND.REGEN,
        MissionType.SuperScore => EN_CND.SUPERSCORE,
        _ => EN_CND.DOLS,
    };

    /// <summary>
    /// The file numbers its supply types 0 to 11 without gaps, but EN_SUPPLY has a MAX marker after
    /// each group of four. Each range therefore starts again from the first member of its group,
    /// which steps over the markers. Code 6 is 2 past 4 and gives ITEM_TOP + 2, which is ITEM_BTM
    /// with value 7; code 11 gives TIME_TOP + 3, which is TIME_ANY with value 13. A plain cast
    /// would be right only for 0 to 3. Codes outside the range count as FILL_TOP.
    /// </summary>
    public static EN_SUPPLY dataToSupplyType(int code) => code switch
    {
        >= 0 and <= 3 => EN_SUPPLY.FILL_TOP + code,
        >= 4 and <= 7 => EN_SUPPLY.ITEM_TOP + (code - 4),
        >= 8 and <= 11 => EN_SUPPLY.TIME_TOP + (code - 8),
        _ => EN_SUPPLY.FILL_TOP,
    };

    /// <summary>
    /// Picks out the tiles that have a sub type, by name, so the numbering of EN_SUB doesn't matter
    /// here. NA means the tile has none, not that its code is invalid. This lookup is separate from
    /// dataToBlk, which answers for the same TileType with an EN_TILE; a caller that needs both
    /// values has to call both.
    /// </summary>
    public static EN_SUB dataToSubType(TileType tile) => tile switch
    {
        TileType.CrystalTile => EN_SUB.CRYSTAL,
        TileType.BlackHole => EN_SUB.BLACKHOLE,
        _ => EN_SUB.NA,
    };

    /// <summary>
    /// Conveyors and triggers map by name. The generators keep their distance from Generator1, so
    /// Generator2 gives the EN_TILE value as far past GENERATOR1 as it is itself past Generator1;
    /// both enums must hold the generators in the same order and spacing. A further generator needs
    /// the upper bound of the range moved, or it falls through to NORMAL_LAYER1. That fallback also
    /// takes every tile without an arm, so the result alone doesn't show whether the code was a
    /// plain tile or an unknown one.
    /// </summary>
    public static EN_TILE dataToBlk(TileType tile) => tile switch
    {
        TileType.ConveyUpTile => EN_TILE.CONVEYUP,
        TileType.ConveyDownTile => EN_TILE.CONVEYDOWN,
        TileType.ConveyLeftTile => EN_TILE.CONVEYLEFT,
        TileType.ConveyRightTile => EN_TILE.CONVEYRIGHT,
        TileType.StopTile => EN_TILE.CONVEYSTOP,
        TileType.TriggerFall => EN_TILE.TRIGGER_FALL,
        TileType.TriggerFirm => EN_TILE.TRIGGER_FIRM,
        >= TileType.Generator1 and <= TileType.Generator3 => EN_TILE.GENERATOR1 + (tile - TileType.Generator1),
        _ => EN_TILE.NORMAL_LAYER1,
    };

    /// <summary>The block kind of a piece kind that needs no colour drawn: <see cref="ColourSequence.CnstToDol"/> does the others.</summary>
    public static EN_DOL CnstToDol(EN_CNST cnst) => cnst switch
    {
        EN_CNST.NORMAL_MAX or EN_CNST.BOMB_MAX or EN_CNST.BOSS or EN_CNST.BAC_MAX => EN_DOL.NONE,
        > EN_CNST.NA and <= EN_CNST.THUNDER => (EN_DOL)cnst,
        >= EN_CNST.JUNK and <= EN_CNST.COIN_BOX => (EN_DOL)(cnst - 1),
        >= EN_CNST.RANDOMBOX and <= EN_CNST.CRACKER_THUNDER => (EN_DOL)cnst,
        >= EN_CNST.BOSS1 and <= EN_CNST.REGEN => (EN_DOL)cnst,
        EN_CNST.FAIL => EN_DOL.FAIL,
        EN_CNST.GROUP => EN_DOL.LINK,
        _ => EN_DOL.NONE,
    };

    /// <summary>The piece kind of a colour; D1 for every other block.</summary>
    public static EN_CNST DolToCnst(EN_DOL dol) =>
        dol is >= EN_DOL.D1 and <= EN_DOL.Z5 ? (EN_CNST)dol : EN_CNST.D1;

    /// <summary>The friend who helps with a piece; a random one for pieces without a colour.</summary>
    public static Characters cnstToCharacter(EN_CNST cnst, RandomSource random) => cnst switch
    {
        EN_CNST.I2 or EN_CNST.I3 => Characters.QZ,
        EN_CNST.J4 or EN_CNST.J5 => Characters.QJ,
        EN_CNST.L4 or EN_CNST.L5 => Characters.QW,
        EN_CNST.O6 or EN_CNST.U5 => Characters.QF,
        EN_CNST.V3 or EN_CNST.O4 => Characters.QD,
        EN_CNST.Z4 or EN_CNST.Z5 => Characters.QX,
        EN_CNST.S4 or EN_CNST.S5 => Characters.QY,
        _ => (Characters)random.Next((int)Characters.CharMax),
    };
}
