using Zuno.Engine;

namespace Zuno.Puzzle;

/// <summary>The bonus of a won stage: every turn left becomes a bomb.</summary>
public sealed class LastBonus(Stage stage)
{
    const float TitleSeconds = 1.5f;
    const float SidesSeconds = 1;
    const float FlightSeconds = 0.6f;
    const float NextBombSeconds = 0.2f;
    const float LastBombSeconds = 0.5f;
    const float WaveSeconds = 0.2f;
    const float EndSeconds = 0.5f;
    const float SweepSeenSeconds = 2;
    const float RowsShownSeconds = 0.2f;
    const float RowsEndSeconds = 0.1f;

    readonly List<CellPos> targets = new(IngameDefines.xSize * IngameDefines.ySize);
    int next;

    /// <summary>A clear display has begun; there is only one.</summary>
    public bool b_LastBonusProcessing;

    /// <summary>The bonus is being paid: bursts are quiet and give no turns.</summary>
    public bool lastBonusCoinTime;

    /// <summary>Sets off a bomb for every turn left; then the character adds its bonus.</summary>
    public IEnumerator<Wait> displayNormalLevelup()
    {
        yield return Wait.Run(Cor_Bombs());
        yield return Wait.Run(stage.characterBonus.ProcessCharacterBonus());
        lastBonusCoinTime = false;
        stage.skills.CheckSkill(SKILL_OPERATION_TYPE.GAMECLEAR);
    }

    IEnumerator<Wait> Cor_Bombs()
    {
        var wasSwept = stage.board.isSweeped();
        stage.View.LastBonusBegins(stage.statistics.PaidTurnCount);
        stage.View.Sound("vc_ui_last_bounus");
        stage.View.Sound("fanfare_lastbounus");
        yield return Wait.Seconds(TitleSeconds);
        stage.View.LastBonusBombs();
        yield return Wait.Seconds(SidesSeconds);

        stage.rows.PrepareBurst(first: true);
        lastBonusCoinTime = true;
        var statistics = stage.statistics;
        var turns = statistics.SendRemainTurnCount = statistics.PaidTurnCount;
        FindTargets();
        for (var left = turns; left > 0; left--)
        {
            statistics.RemainTurnCount = left - 1;
            stage.View.TurnsChanged();
            // A board without any cell to hit gets no bombs, but the turns are paid.
            if (targets.Count > 0)
                stage.Clock.Start(Cor_Bomb(NextTarget()));
            yield return Wait.Seconds(NextBombSeconds);
            statistics.addScoreByRemainTurnCount(stage.start.StartValue("lastbonus_point"));
        }
        yield return Wait.Seconds(LastBombSeconds);
        yield return Wait.Seconds(WaveSeconds * stage.blastWaves.mostTopCount);
        if (!wasSwept && stage.board.isSweeped())
        {
            yield return Wait.Run(stage.sweep.DisplaySweepRoutine());
            yield return Wait.Seconds(SweepSeenSeconds);
        }
        else
        {
            yield return Wait.Seconds(EndSeconds);
        }
    }

    /// <summary>The resting blocks in a random order; on an empty board the free cells.</summary>
    void FindTargets()
    {
        targets.Clear();
        next = 0;
        stage.finder.GetListFirmBlock(targets);
        if (targets.Count == 0)
            stage.finder.GetListRandomEmptyPosition(targets);
        stage.finder.shuffleList(targets);
    }

    CellPos NextTarget()
    {
        if (next == targets.Count)
        {
            stage.finder.shuffleList(targets);
            next = 0;
        }
        return targets[next++];
    }

    IEnumerator<Wait> Cor_Bomb(CellPos to)
    {
        stage.View.BonusBombFlies(to, FlightSeconds);
        yield return Wait.Seconds(FlightSeconds);
        stage.blastWaves.ProcessLastBonusBomb(to);
        stage.View.ScoreChanged();
    }

    /// <summary>Bursts complete rows while the bonus runs.</summary>
    public IEnumerator<Wait> LastBonusBurstLoopRoutine()
    {
        var rows = stage.rows;
        var count = rows.mBurstLine.Count;
        if (count == 0)
            yield break;
        stage.statistics.BurstCount += count;
        stage.View.QuestLineClear(count);
        stage.View.RowsBurst(rows.mBurstLine, rows.mBurstPos);
        yield return Wait.Seconds(RowsShownSeconds);
        for (var i = 0; i < rows.mBurstPos.Count; i++)
        {
            var (x, y) = rows.mBurstPos[i];
            if (stage.board.getBlock(x, y) is { isNormalNeutronBlock: false } block)
                block.setBlockAnimation(BlockAnimationState.POP);
            stage.bursts.BurstGem(x, y, EN_BSTSQ.SINGLE);
        }
        stage.View.BoardShaken();
        stage.scoring.computeScoreByLineCount(count);
        stage.combo.processCombo(count);
        yield return Wait.Run(stage.bombs.processBomb(Bombs.bombWaitTime, Bombs.bombWaitEndTime));
        yield return Wait.Run(stage.thunder.BreakAwayInBurst());
        stage.drops.ProcessKeyBoxEffect();
        stage.drops.ProcessChurrosEffect();
        stage.missionCount.refreshMissionCount();
        yield return Wait.Seconds(RowsEndSeconds);
        stage.View.ScoreChanged();
    }
}
