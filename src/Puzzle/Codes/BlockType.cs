/*
 * Numbers the block entries of a stage file; EnumConverter.FileDataToBlock casts the file's
 * integer straight to this type. A member's place is therefore its file code, and a member put in
 * the middle would change the meaning of existing stages.
 */
namespace Zuno.Puzzle;

/// <summary>The block codes of a stage file.</summary>
public enum BlockType
{
    EmptyBlock = 0, DeleteBlock, NormalBlock, Normal1, Normal2, Normal3, Normal4, Normal5, Normal6, Normal7,
    StarBlock = 10, ThunderBlock, JunkBlock, MusicNoteBlock, IronBlock, HookBlock, DryIceBlock, CDBlock,
    TransparentBlock = 18, SummonsBlock, JellyBlock, WarpBlock, ElectricBall, SuperDynamiteBooster, SingleBlock,
    DoubleBlock = 25, CubeBomb, CubeSuperBomb, ThreeVerticalBomb, VerticalBomb, HorizontalBomb, bossGerm, normalGerm,
    movingGerm = 33, predatorGerm, freezingGerm, normalGermArmor, movingGermArmor, predatorGermArmor,
    freezingGermArmor = 39, GroupBlock2, GroupBlock3, GroupBlock4, FeverF, FeverE, FeverV, FeverR, CoinBox,
    RandomBox = 48, RotationLeftBlock, RotationRightBlock, CrackerYellow, CrackerBlack, CrackerTurn, CrackerThunder,
    DeleteGroup2 = 55, DeleteGroup3, DeleteGroup4, VerticalGroup2, VerticalGroup3, VerticalGroup4, SpeedFast,
    SpeedSlow = 62, AddTime1, AddTime2, AddTime3, ExpPotion1, ExpPotion2, ExpPotion3, Ghost, AddTurn1, AddTurn2,
    AddTurn3 = 72, GimoBlock, CoalBlock, DiamondBlock, FireCracker, SnowBall, ChainBunch, Eater, BlackholeBomb,
    /// <summary>
    /// BlockTypeMax comes out as 82, one past the last code, and FileDataToBlock gives NA for it.
    /// </summary>
    RegenIronBlock = 81, BlockTypeMax,
}
