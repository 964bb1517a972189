/*
 * Runs the burst of complete rows as coroutines on the stage's clock. Start launches BurstRoutine,
 * which gathers the rows through the shared BurstRows and launches either the last bonus's loop or
 * BurstLoopRoutine. A cycle there takes a snapshot of the blocks, pops, bursts and scores them,
 * sets off bombs, lets the board slide and refill, then gathers again from the changed board. The
 * lists in BurstRows describe the current cycle until PrepareBurst empties them, so whatever reads
 * them has to run before that. End or ReturnToPlay closes the cascade and clears the flag that
 * holds up the clear test.
 */
using Zuno.Engine;

namespace Zuno.Puzzle;

/// <summary>Bursts complete rows in cycles, until the board comes to rest without a new one.</summary>
public sealed class Cascade(Stage stage)
{
    /// <summary>
    /// The fixed pauses of a cycle that leads to another add up to 0.2 + 0.3 + 0.4 + 0.2 = 1.1
    /// seconds; a lamp that burst adds 1.3. The last cycle skips NextCycleSeconds, and End waits
    /// EndSeconds if play goes on.
    /// </summary>
    const float RowsShownSeconds = 0.2f;
    const float PopSeconds = 0.3f;
    const float SettleSeconds = 0.4f;
    const float LampSeconds = 1.3f;
    const float NextCycleSeconds = 0.2f;
    const float EndSeconds = 0.25f;

    readonly BurstRows rows = stage.rows;
    /// <summary>
    /// Holds the blocks themselves, not their cells, as ShowRows found them. PopBlocks and
    /// BurstBlocks use it later, when a block may have left the board, so both test its Cell.
    /// </summary>
    readonly List<Block> bursting = new(IngameDefines.xSize * IngameDefines.ySize);
    readonly Func<bool> blackHolesDone = () => !stage.blackHoles.b_LollipopFromConvey;
    readonly Func<bool> skillDone = () => !stage.skills.b_SkillWait;

    /// <summary>A cascade runs: the clear test waits for its end.</summary>
    public bool b_WaitBurstLoopRoutine { get; private set; }

    /// <summary>The rows of the cycle under way.</summary>
    public int lineBurstCnt { get; private set; }

    /// <summary>Starts a cascade after a while. The caller has set GS_BURST.</summary>
    public void Start(float waitTime) => stage.Clock.Start(BurstRoutine(waitTime));

    /// <summary>Gathers the complete rows and starts the cycles, without waiting for them.</summary>
    public IEnumerator<Wait> BurstRoutine(float waitTime)
    {
        // No rows are gathered during a nuclear burst, but GS_BURST still has to be given back or
        // play would stay in it.
        if (stage.bombs.flagNuclearBurst)
        {
            ReturnToPlay();
            yield break;
        }
        if (waitTime > 0)
            yield return Wait.Seconds(waitTime);
        rows.PrepareBurst(first: true);
        rows.Collect();
        stage.Clock.Start(
            stage.lastBonus.b_LastBonusProcessing ? stage.lastBonus.LastBonusBurstLoopRoutine() : BurstLoopRoutine());
    }

    /// <summary>The cycles of a cascade and its end.</summary>
    IEnumerator<Wait> BurstLoopRoutine()
    {
        // Fever is tested before each cycle: when it is coming, rows already gathered stay unburst
        // and the loop ends without End.
        while (rows.mBurstLine.Count > 0 && !stage.fever.IsComing)
        {
            b_WaitBurstLoopRoutine = true;
            var count = rows.mBurstLine.Count;
            ShowRows(count);
            yield return Wait.Seconds(RowsShownSeconds);
            PopBlocks();
            // Lamps and UFOs are matched with the rows now, but what follows from a hit waits
            // until the board has slid and been supplied.
            var lampBurst = stage.lampMission.processLampMission(rows.mBurstLine);
            var ufoBurst = stage.ufoMission.processUfoMission(rows.mBurstLine);
            stage.ufoMission.RandomMoveUfoList();
            yield return Wait.Seconds(PopSeconds);

            if (lampBurst)
                stage.View.Sound("game_bulb_lighton");
            // Comes before processBomb, because CheckDolBurst and the hit rules add bombs while
            // the blocks burst.
            var superBurst = BurstBlocks();
            ScoreRows(count);
            yield return Wait.Run(stage.bombs.processBomb(Bombs.bombWaitTime, Bombs.bombWaitEndTime));
            stage.generators.ProcessGenerationEffect();
            stage.drops.ProcessKeyBoxEffect();
            stage.drops.ProcessChurrosEffect();
            yield return Wait.Run(stage.capGifts.processGiveAllCapsuleStat());
            yield return Wait.Seconds(SettleSeconds);
            // Tested first, so that no wait begins for something already finished. The same goes
            // for the skill below.
            if (!blackHolesDone())
                yield return Wait.Until(blackHolesDone);
            if (!skillDone())
                yield return Wait.Until(skillDone);

            stage.missionCount.refreshMissionCount();
            // Must come before Collect below: rows that the sliding blocks complete make up the
            // next cycle.
            stage.slide.SlideAllDown();
            if (stage.board.isSweeped())
                yield return Wait.Run(stage.sweep.DisplaySweepRoutine());
            stage.triggers.CheckGenCasual();
            stage.hurdles.CheckHurdle();
            yield return Wait.Run(stage.generators.processGeneration());
            yield return Wait.Run(stage.drops.processRandomBox());
            yield return Wait.Run(stage.drops.processKeyBox());
            yield return Wait.Run(stage.drops.processChurrosGen());
            // Has to run before PrepareBurst, which sets producingCnt back to zero.
            yield return Wait.Run(stage.supply.processSupply(count));
            yield return Wait.Run(stage.blackHoles.checkBlackHole());
            // Needs the rows of this cycle, which PrepareBurst is about to clear.
            stage.countdowns.AddBurstBlackholeBlock(rows.mBurstLine);
            stage.bursts.CheckPressedBubble();

            if (lampBurst)
            {
                yield return Wait.Seconds(LampSeconds);
                stage.lampMission.generateLightLine();
            }
            if (ufoBurst)
            {
                stage.ufoMission.SetUfoLine();
                stage.View.Sound("game_UFO_lineclear");
            }
            // Not a first burst, so the thunder blocks of earlier cycles stay listed until End
            // deals with them.
            rows.PrepareBurst(first: false);
            rows.Collect();
            stage.skills.CheckSkill(SKILL_OPERATION_TYPE.LINECLEAR);
            // Stays zero during the pause between cycles, until ShowRows sets it for the rows just
            // gathered.
            lineBurstCnt = 0;
            if (superBurst)
                stage.statistics.addMissionSuperBlockCount();
            // A complete row holds at least one block and so adds at least one cell. No cells
            // therefore means no further row.
            if (rows.mBurstPos.Count == 0)
            {
                yield return Wait.Run(End());
                yield break;
            }
            yield return Wait.Seconds(NextCycleSeconds);
        }
        // Reached when there was no row to begin with or when fever is coming. The clear test
        // isn't made on this way out.
        ReturnToPlay();
    }

    void ShowRows(int count)
    {
        lineBurstCnt = count;
        stage.statistics.BurstCount += count;
        stage.View.QuestLineClear(count);
        stage.View.RowsBurst(rows.mBurstLine, rows.mBurstPos);
        bursting.Clear();
        for (var i = 0; i < rows.mBurstPos.Count; i++)
        {
            // A block may have gone since its row was found.
            if (stage.board.cells[rows.mBurstPos[i]].block is { } block)
                bursting.Add(block);
        }
    }

    void PopBlocks()
    {
        foreach (var block in bursting)
        {
            // Blocks in a paper box and normal neutron blocks don't pop; neither do blocks that
            // have lost their cell.
            if (block is { isNormalNeutronBlock: false, paperBoxStat: 0, Cell: not null })
                block.setBlockAnimation(BlockAnimationState.POP);
        }
    }

    /// <summary>Bursts the blocks of the cycle that are still there. Returns whether a super block was among them.</summary>
    bool BurstBlocks()
    {
        var superBurst = false;
        foreach (var block in bursting)
        {
            // Read anew for each block, since a block may have left the board after the snapshot
            // or moved to another cell.
            if (block.Cell is not { } cell)
                continue;
            if (block.isNormalNeutronBlock)
            {
                // What a black hole catches stays in its row, and a black hole doesn't erupt after it.
                block.m_isBurstBlackHoleBlock |= block.dolKind == EN_DOL.BLACKHOLE;
                continue;
            }
            // Blocks that delay their bursting are left out of this pass, except bubbles.
            if (block.isBlockDelayBursting && block.dolKind != EN_DOL.BUBBLE)
                continue;
            // Asked before BurstGem, while the block still has its kind. A block under a cap
            // doesn't count, as the hit goes to the cap.
            if (!block.isCapsulaState && stage.superBlock.CheckSuperBlock(block.dolKind))
            {
                superBurst = true;
                stage.View.SuperBlockBurst(cell.Pos);
            }
            // Must precede BurstGem: it reads the block from the cell, and finds nothing there
            // once the block is gone.
            rows.CheckDolBurst(cell.x, cell.y);
            stage.bursts.BurstGem(cell.x, cell.y, EN_BSTSQ.SINGLE);
        }
        stage.View.BoardShaken();
        return superBurst;
    }

    void ScoreRows(int count)
    {
        stage.scoring.computeScoreByLineCount(count);
        stage.combo.processCombo(count);
        // Two rows or more at once also earn a bomb, where the stage makes them and no fever runs.
        // With count 3 the rows score, the combo rises by one cycle and processBombGen(3) starts
        // without being waited for; with count 1 the method ends here.
        if (count < 2 || !stage.flagGenDynam || stage.fever.IsFeverTime)
            return;
        stage.View.QuestBombCreated(count);
        stage.Clock.Start(stage.bombs.processBombGen(count));
    }

    /// <summary>The board is at rest: the stage is won, or play goes on.</summary>
    IEnumerator<Wait> End()
    {
        // Cleared before checkGameClear, because the clear test holds back while a cascade runs.
        b_WaitBurstLoopRoutine = false;
        var result = stage.ends.checkGameClear();
        if (result == CheckClearResult.GameEnd)
            yield break;
        // Thunder blocks still break away before a win is announced, but not after GameEnd.
        // Neither of these results goes through ReturnToPlay, so the state isn't set to play here.
        yield return Wait.Run(stage.thunder.BreakAwayInBurst());
        if (result == CheckClearResult.Clear)
        {
            stage.ends.normalClear();
            yield break;
        }
        yield return Wait.Run(stage.gimoBlocks.processResetGimo());
        yield return Wait.Seconds(EndSeconds);
        // Only an unset move type becomes LINECLEAR; one that is already chosen is kept.
        if (stage.step.m_moveBlockType == MoveBlockType.NONE)
        {
            stage.belts.ClearConveyDrawingBlock();
            stage.step.m_moveBlockType = MoveBlockType.LINECLEAR;
        }
        stage.View.ScoreChanged();
        ReturnToPlay();
    }

    /// <summary>An end, an item or a menu that came in between keeps its state.</summary>
    void ReturnToPlay()
    {
        // Cleared whatever the game state is, or the clear test would go on waiting for a cascade
        // that has ended.
        b_WaitBurstLoopRoutine = false;
        if (stage.gameState == GameState.GS_BURST)
            stage.ChangeGameStatus(GameState.GS_PLAY);
    }
}
