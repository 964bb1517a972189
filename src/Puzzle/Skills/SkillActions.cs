/*
 * Carries out character skills, one method for one attempt. A method returns NotTried when the
 * stage or a limit rules the skill out, Failed when the roll or the search for a target fails, and
 * Fired when it acts. Chance comes from SkillManager.Roll, while skills tied to turns or rows
 * compare count with an allowance instead. Many effects are handed to skillEffects as an action or
 * run as a routine, so Fired can come back before the stage has changed.
 */
using System.Numerics;
using Zuno.Engine;

namespace Zuno.Puzzle;

/// <summary>What the skills of the characters do to a stage. A character has one skill, so one count is enough for its limit.</summary>
public sealed class SkillActions
{
    const float GainSeconds = 1;
    const float ScoreSeconds = 0.4f;
    const float ChangeSeconds = 0.2f;
    /// <summary>
    /// The wait between showing the skill and setting the new piece.
    /// </summary>
    const float PieceSeconds = 1;
    const int FirstCombo = 3;

    /// <summary>Where the displays stand.</summary>
    static readonly Vector2 scoreDisplay = new(-198, 440), turnDisplay = new(270, 423);

    readonly Stage stage;
    readonly SkillManager skills;
    readonly SkillBombs bombs;

    /// <summary>How often the skill has acted in this stage; value 2 limits it.</summary>
    int count;

    /// <summary>
    /// Breaks caps for SkillDestroyAllCapsule, which first asks it whether there is something to
    /// do.
    /// </summary>
    internal readonly SkillCaps caps;

    /// <summary>
    /// Only stores the manager. Its values and its bullet are read at each call, so they needn't be
    /// ready yet.
    /// </summary>
    internal SkillActions(Stage stage, SkillManager skills)
    {
        this.stage = stage;
        this.skills = skills;
        bombs = new SkillBombs(stage);
        caps = new SkillCaps(stage);
    }

    public int RowsUnderWay => stage.cascade.lineBurstCnt;

    /// <summary>
    /// True from the third combo on, not only at it: 3, 4 and 5 all pass.
    /// </summary>
    public bool IsThirdCombo => stage.statistics.CurrentComboCount >= FirstCombo;

    /// <summary>
    /// With a value 2 of 3 the skill is used up after its third success; with 0 it never acts. Only
    /// skills that go through Count are limited this way; for others value 2 is an amount, such as
    /// turns or percent.
    /// </summary>
    bool IsUsedUp => count >= skills.Value2;

    /// <summary>
    /// Timed stages have no turns to add to, so they leave before the roll is made.
    /// </summary>
    public SkillResult SkillStartAddTurn()
    {
        if (stage.start.IsTimed)
            return SkillResult.NotTried;
        if (!skills.Roll())
            return SkillResult.Failed;
        // The turns are added inside the action, together with the call that refreshes their
        // display.
        stage.skillEffects.SetChaSkillEffect(turnDisplay, GainSeconds, () =>
        {
            stage.statistics.addRemainTurnCount(skills.Value2);
            stage.View.TurnsChanged();
        });
        return SkillResult.Fired;
    }

    /// <summary>
    /// The counterpart of SkillStartAddTurn for timed stages; value 2 goes to the timer as the time
    /// to add.
    /// </summary>
    public SkillResult SkillStartAddTime()
    {
        if (!stage.start.IsTimed)
            return SkillResult.NotTried;
        if (!skills.Roll())
            return SkillResult.Failed;
        stage.skillEffects.SetChaSkillEffect(turnDisplay, GainSeconds, () => stage.timer.AddTime(skills.Value2));
        return SkillResult.Fired;
    }

    public SkillResult SkillAddFeverTime()
    {
        if (!stage.start.IsTimed)
            return SkillResult.NotTried;
        if (!skills.Roll())
            return SkillResult.Failed;
        stage.skillEffects.SetChaSkillEffect();
        // Added at once and kept for later fevers, so it builds up: a value 2 of 2 that fires
        // three times makes 6 more.
        stage.statistics.FeverDurationTime += skills.Value2;
        return SkillResult.Fired;
    }

    /// <summary>Only the count of failures tells later whether the coins are won.</summary>
    public SkillResult SkillFailCountByAddCoin() => skills.Roll() ? SkillResult.Fired : SkillResult.Failed;

    public SkillResult SkillStartChangeBlock(EN_DOL bomb) =>
        Result(skills.Roll() && bombs.ProcessSkillBomb(bomb, skills.Value2));

    /// <summary>One bomb for every value 1 turns.</summary>
    public SkillResult SkillChangeBlock(EN_DOL bomb)
    {
        if (stage.start.IsTimed || IsUsedUp)
            return SkillResult.NotTried;
        // No roll here. With a value 1 of 5, 12 turns allow two bombs. If no bomb can be made,
        // count stays as it is and a later call may try again.
        return Count(count < Allowance(skills.preUseTurnCount) && bombs.ProcessSkillBomb(bomb, 1));
    }

    public SkillResult SkillCreateThunder()
    {
        // Tested before the roll, so a skill that is used up makes no further roll.
        if (IsUsedUp)
            return SkillResult.NotTried;
        if (!skills.Roll())
            return SkillResult.Failed;
        OperationThunder();
        return Count(true);
    }

    /// <summary>Once for every value 1 rows burst in the stage.</summary>
    public SkillResult SkillCreateThunderByRows(bool createBlock)
    {
        // With a value 1 of 10, 25 burst rows allow two uses. Until the next ten are reached the
        // answer is NotTried, not Failed.
        if (IsUsedUp || count >= Allowance(stage.statistics.BurstCount))
            return SkillResult.NotTried;
        if (createBlock)
            return Count(Create(EN_DOL.THUNDER));
        // Without a firm normal block there is nothing to strike, so the use isn't counted and
        // stays open.
        if (stage.finder.GetFirmNormalBlockCount() == 0)
            return SkillResult.Failed;
        OperationThunder();
        return Count(true);
    }

    /// <summary>Turns a colour block into one of this kind.</summary>
    public SkillResult SkillCreateBlock(EN_DOL kind) =>
        IsUsedUp ? SkillResult.NotTried : Count(skills.Roll() && Create(kind));

    /// <summary>
    /// Music notes matter only to the mineral mission; elsewhere no roll is made.
    /// </summary>
    public SkillResult SkillChangeMelodyBlock() =>
        stage.goal == EN_CND.MINERAL ? SkillCreateBlock(EN_DOL.MUSICNOTE) : SkillResult.NotTried;

    public SkillResult SkillChangeTimeBlock() =>
        stage.start.IsTimed ? SkillCreateBlock(EN_DOL.TIME) : SkillResult.NotTried;

    /// <summary>
    /// Rows take the place of the roll. Too few rows and no block to change both give Failed and
    /// leave count alone.
    /// </summary>
    public SkillResult SkillCreateBlockByRows(EN_DOL kind) =>
        IsUsedUp ? SkillResult.NotTried : Count(count < Allowance(stage.statistics.BurstCount) && Create(kind));

    public SkillResult SkillBurstIronBlock()
    {
        if (IsUsedUp)
            return SkillResult.NotTried;
        // The roll comes first, so it is made even on a board without iron blocks.
        if (!skills.Roll() || !stage.finder.ExistIronBlock())
            return SkillResult.Failed;
        // The bullet flies in a routine of its own, so this returns before the block bursts.
        skills.bullet.RandomBurstIronBlock();
        return Count(true);
    }

    /// <summary>Adds value 2 percent of what the rows just scored.</summary>
    public SkillResult SkillLineClearAddScore()
    {
        if (!skills.Roll())
            return SkillResult.Failed;
        stage.skillEffects.SetChaSkillEffect(scoreDisplay, ScoreSeconds, () =>
        {
            stage.statistics.addScoreByLineClearCharacterSkill(skills.Value2);
            stage.View.ScoreChanged();
        });
        return SkillResult.Fired;
    }

    public SkillResult SkillChangeNextNextBlock(EN_CNST kind)
    {
        // The limit is the manager's use count, not the count kept here. The roll is made even
        // when the limit is reached.
        if (!skills.Roll() || skills.TotalChaSkillUseCount >= skills.Value2)
            return SkillResult.Failed;
        stage.Clock.Start(Cor_SkillNextNextChangeBlock(kind));
        return SkillResult.Fired;
    }

    /// <param name="strongest">The last cap of a family; weaker ones break too.</param>
    public SkillResult SkillDestroyAllCapsule(BlockCap strongest)
    {
        // The caps are asked last, only after the roll and the limit have passed.
        // ProcessDestroyAllCapsule relies on that call having returned true.
        if (!skills.Roll() || skills.TotalChaSkillUseCount >= skills.Value2 || !caps.DestroyAllCapsuleType(strongest))
            return SkillResult.Failed;
        stage.skillEffects.SetChaSkillEffect();
        caps.ProcessDestroyAllCapsule();
        return SkillResult.Fired;
    }

    /// <summary>
    /// Starting it runs the display part at once; the piece is set one second later, on the shapes
    /// as they stand then.
    /// </summary>
    IEnumerator<Wait> Cor_SkillNextNextChangeBlock(EN_CNST kind)
    {
        stage.View.SkillChangesPiece();
        stage.skillEffects.SetChaSkillEffect();
        yield return Wait.Seconds(PieceSeconds);
        stage.shapeManager.NextNextBlockSet(kind);
    }

    /// <summary>The whole board falls together.</summary>
    void OperationThunder()
    {
        stage.items.OperationThunder();
        stage.View.Sound("game_skill_thunder");
        stage.View.LightningShown();
        stage.skillEffects.SetChaSkillEffect();
    }

    /// <summary>Chooses a colour block that turns into this kind in a moment. False without one.</summary>
    bool Create(EN_DOL kind)
    {
        // The pattern turns away null and a negative X alike, and past this line pos is a real
        // cell.
        if (stage.finder.FindRandomFirmNormalBlockPosition() is not { X: >= 0 } pos)
            return false;
        // Counted when the block is chosen, before the box appears, so a second choice in between
        // already sees it.
        if (kind == EN_DOL.RANDOMBOX)
            stage.statistics.RandomBoxCreatedCount++;
        // Follows the block, not its position, and the action works on the cell that it is given.
        stage.skillEffects.SetChaSkillEffect(stage.board.cells[pos].block!, ChangeSeconds, cell =>
        {
            stage.generation.TurnInto(cell, kind);
            // Takes the board's running number and moves it on, so the next block made gets a
            // different one.
            cell.dolID = stage.board.statGenID++;
        });
        return true;
    }

    /// <summary>How often a skill may act that comes once for every value 1 of something.</summary>
    int Allowance(int reached) => skills.Value1 == 0 ? 0 : reached / skills.Value1;

    /// <summary>
    /// Only a success uses up the limit; a failed attempt costs nothing.
    /// </summary>
    SkillResult Count(bool fired)
    {
        if (fired)
            count++;
        return Result(fired);
    }

    /// <summary>
    /// Knows only two outcomes; callers return NotTried themselves before they get here.
    /// </summary>
    static SkillResult Result(bool fired) => fired ? SkillResult.Fired : SkillResult.Failed;
}
