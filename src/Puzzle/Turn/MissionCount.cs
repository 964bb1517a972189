/*
 * Keeps the tallies of a stage as blocks and caps are destroyed. CountBlock passes a burst block
 * to the mission count, the star points and the log; caps come in through
 * computeMissionCountByCapsuleBurst and touch only the mission. The numbers live in the stage's
 * statistics, and Counts is the one rule for which kinds serve the goal, shared with Wants so that
 * searching and counting agree.
 */
namespace Zuno.Puzzle;

/// <summary>Counts burst blocks and caps for the mission, the star points and the report at the end.</summary>
public sealed class MissionCount(Stage stage)
{
    /// <summary>
    /// Read once when this object is made; a later change of the stage's goal wouldn't be seen.
    /// </summary>
    readonly EN_CND goal = stage.goal;
    readonly IngameStatistics statistics = stage.statistics;

    /// <summary>
    /// The three tallies are independent: a block that the mission doesn't want still earns star
    /// points and enters the log.
    /// </summary>
    public void CountBlock(EN_DOL kind, CellPos at)
    {
        computeMissionCountByBlockBurst(kind, at);
        computeStarPoint(kind);
        AddCountBlockLog(kind);
    }

    void computeMissionCountByBlockBurst(EN_DOL kind, CellPos at)
    {
        // The score itself is the progress here, so the count is overwritten rather than raised,
        // whatever kind burst. The cast drops any fraction.
        if (goal == EN_CND.SUPERSCORE)
        {
            statistics.MissionCurCount = (int)statistics.lastScore;
            return;
        }
        if (!Counts(kind))
            return;
        // Counts during the last bonus too; only the flight to the mission display is left out
        // then.
        statistics.addCurrentMissionCount(1);
        if (IsShown)
            stage.View.MissionGained(kind, at);
    }

    /// <summary>Counts a destroyed cap.</summary>
    public void computeMissionCountByCapsuleBurst(BlockCap cap, int x, int y)
    {
        // The cap is judged by itself: the block under it is counted separately, when it bursts.
        if (!EnumUtility.CheckFlyCapsuleMission(goal, cap))
            return;
        statistics.addCurrentMissionCount(1);
        if (IsShown)
            stage.View.MissionGained(cap, new CellPos(x, y));
    }

    /// <summary>What the last bonus bursts doesn't fly to the mission any more.</summary>
    bool IsShown => stage.gameState != GameState.GS_LVLUP;

    public void refreshMissionCount() => stage.View.MissionChanged();

    /// <summary>The block of a cell, or its cap, is one that the mission asks for.</summary>
    public bool Wants(CellInfo cell) => cell.block is { } block
        && (Counts(cell.dolKind) || EnumUtility.CheckFlyCapsuleMission(goal, block.dolCap));

    /// <summary>Each block counts once, however it was hit. Of several bosses every one has to go.</summary>
    bool Counts(EN_DOL kind) => goal switch
    {
        EN_CND.DOLS => EnumUtility.IsNormalDol(kind),
        EN_CND.BOSS => kind is >= EN_DOL.BOSS1 and <= EN_DOL.BOSS6,
        EN_CND.BACT => kind is >= EN_DOL.BAC1 and <= EN_DOL.BAC5 or EN_DOL.BAC_PD,
        EN_CND.BOMB => EnumUtility.isBlackRedBombDol(kind),
        EN_CND.QFBLOCK => EnumUtility.isQFDol(kind),
        EN_CND.QDBLOCK => EnumUtility.isQDDol(kind),
        EN_CND.QZBLOCK => EnumUtility.isQZDol(kind),
        EN_CND.QJBLOCK => EnumUtility.isQJDol(kind),
        EN_CND.QXBLOCK => EnumUtility.isPUMODol(kind),
        EN_CND.QWBLOCK => EnumUtility.isKAVUDol(kind),
        EN_CND.QYBLOCK => EnumUtility.isFIZZODol(kind),
        _ => kind == EnumUtility.GetMissionDolKind(goal),
    };

    void computeStarPoint(EN_DOL kind)
    {
        // Three burst TITANIUM and two JUNK bring 3 × 10 + 2 × 1 = 32 points. Kinds not listed
        // bring none, and the statistics aren't called for them.
        var points = kind switch
        {
            EN_DOL.BONUS or EN_DOL.NEUTRON or EN_DOL.BLACKHOLE => 20,
            EN_DOL.TITANIUM or EN_DOL.REGEN => 10,
            EN_DOL.MUSICNOTE => 2,
            EN_DOL.JUNK => 1,
            _ => 0,
        };
        if (points > 0)
            statistics.addStarPoint(points);
    }

    void AddCountBlockLog(EN_DOL kind)
    {
        // NONE is outside the range, NORMAL_MAX inside it.
        if (kind is > EN_DOL.NONE and <= EN_DOL.NORMAL_MAX)
            statistics.CollectNormalBlock++;
        // Runs in addition to the test above, so a kind that matches both raises both counters.
        // Kinds not listed here leave these counters alone.
        switch (kind)
        {
            case EN_DOL.I2 or EN_DOL.I3: statistics.CollectQZBlock++; break;
            case EN_DOL.V3: statistics.CollectQDBlock++; break;
            case EN_DOL.MUSICNOTE: statistics.CollectNoteBlock++; break;
            case EN_DOL.TITANIUM: statistics.CollectIronPlateBlock++; break;
            case EN_DOL.NEUTRON: statistics.CollectLollipopBlock++; break;
            case EN_DOL.BLACKHOLE: statistics.CollectBlackholeBlock++; break;
            case EN_DOL.REGEN: statistics.CollectRegenBlock++; break;
            case EN_DOL.GHOST: statistics.CollectGhost++; break;
            case EN_DOL.GIMO: statistics.CollectGimoNeon++; break;
            case EN_DOL.DIAMOND: statistics.CollectDiamond++; break;
        }
    }
}
