/*
 * Numbers the missions of a stage file; both EnumConverter.dataToMission and
 * EnumUtility.MissionBlockType cast the raw code to it, so the values must stay put.
 */
namespace Zuno.Puzzle;

/// <summary>The mission codes of a stage file.</summary>
public enum MissionType
{
    /// <summary>
    /// Codes start at 1; a 0 has no member and dataToMission treats it as DOLS.
    /// </summary>
    CollectingNormalBlock = 1, CollectingMusicNoteBlock, CollectingIronBlock, EliminateNormalGerm, EliminateBossGerm,
    EliminateJelly = 6, EliminateGas, BurstBlackBomb, BurstAnyBomb, BurstFireCracker, BurstNotUse1, BurstNotUse2,
    CollectingCDBlock = 13, CollectingTransparentBlock, CollectingNebuliumBlock, TimeLimited, SwitchingLightOn,
    ActivateUFO = 18, RemovingGhost, CollectingGimo, CollectingDiamond, CollectingStar, CollectingQZ,
    CollectingDramp = 24, CollectingNibbet, CollectingIce, CollectingBox, CollectingChain, CollectingSnowBall,
    CollectingChainBunch = 30, CollectingWoble, CollectingKavu, CollectingPumo, CollectingFizzo, RemovingEater,
    CollectingBlackholeBomb = 36, CollectingRegenIronBlock, SuperScore, MissionTypeMax,
}
