using Zuno.Engine;

namespace Zuno.Puzzle;

/// <summary>Leads a won stage, or one whose time is over, through its bonuses to the report of its end.</summary>
public sealed class StageFinish(Stage stage)
{
    const float BeginSeconds = 0.1f;

    /// <summary>The move that won is seen to its end: its blocks reach the goal before the bonus is announced.</summary>
    const float WinSeenSeconds = 0.6f;

    const float TimeOverSeconds = 2.5f;
    const float ScoreUpSeconds = 2.5f;

    /// <summary>The stage is won.</summary>
    public bool IsWon { get; private set; }

    /// <summary>The bonuses are being shown, and the player has nothing to do but watch.</summary>
    public bool IsPaying { get; private set; }

    /// <summary>All bonuses are paid, and the play may be reported.</summary>
    public bool IsPaid { get; private set; }

    /// <summary>The clear display of the stage's mode.</summary>
    public IEnumerator<Wait> displayClear()
    {
        IsWon = true;
        stage.lastBonus.b_LastBonusProcessing = true;
        yield return Wait.Seconds(BeginSeconds);
        // Nobody sees a bonus behind the pause screen.
        if (stage.pausing.IsPaused)
            yield return Wait.Until(() => !stage.pausing.IsPaused);
        stage.settling.MakeAllDolFirm();
        yield return Wait.Run(stage.cascade.BurstRoutine(0));
        stage.drawing.inputStatus = IN_STAT.BLOCK;
        stage.ChangeGameStatus(GameState.GS_LVLUP);
        yield return Wait.Seconds(WinSeenSeconds);
        IsPaying = true;
        switch (stage.start.EventType)
        {
            case INGAME_EVENT_TYPE.WAVE:
                yield return Wait.Run(stage.waveFinish.displayWaveClear("WE"));
                break;
            case INGAME_EVENT_TYPE.WAVE2 or INGAME_EVENT_TYPE.WAVEDECO:
                yield return Wait.Run(stage.waveFinish.displayWaveClear("WE2"));
                break;
            case INGAME_EVENT_TYPE.ZNCHALLENGE:
                yield return Wait.Run(stage.waveFinish.displayWaveClear("ZNC"));
                break;
            default:
                yield return Wait.Run(stage.lastBonus.displayNormalLevelup());
                break;
        }
        Report();
    }

    /// <summary>The time of a stage is over: the player may buy more, or the score is made up.</summary>
    public IEnumerator<Wait> displayTimeOver()
    {
        stage.pausing.Hold();
        if (stage.noRoom.b_ProcessingNoSpace)
            yield return Wait.Until(() => !stage.noRoom.b_ProcessingNoSpace);
        stage.View.Sound("ui_timeover");
        stage.View.TimeOver();
        yield return Wait.Seconds(TimeOverSeconds);
        if (stage.goal == EN_CND.SUPERSCORE)
        {
            stage.settling.MakeAllDolFirm();
            stage.View.StageFailed(EndReason.TurnEnd);
        }
        else if (!stage.View.OffersMoreTime())
        {
            stage.settling.MakeAllDolFirm();
            yield return Wait.Run(processBonusTeamBattle());
        }
    }

    /// <summary>Makes up the score of a timed stage. The client starts it when the player wants no more time.</summary>
    public IEnumerator<Wait> processBonusTeamBattle()
    {
        IsPaying = true;
        // Rows that still burst count.
        if (stage.cascade.b_WaitBurstLoopRoutine)
            yield return Wait.Until(() => !stage.cascade.b_WaitBurstLoopRoutine);
        if (stage.start.Boosters.Contains(ITEMCODE.BS_SCOREUP))
        {
            stage.View.Sound("bs_score_up");
            stage.View.ScoreUpShown();
            yield return Wait.Seconds(ScoreUpSeconds);
            stage.statistics.addScoreByScoreUpBooster(stage.start.TimedValue("BS_SCOREUP_VALUE"));
            stage.View.ScoreChanged();
        }
        yield return Wait.Run(stage.characterBonus.ProcessCharacterBonus(adds: !stage.start.IsCheerUpStage));
        if (stage.start.IsCheerUpStage)
            stage.statistics.addScoreByCheerUpBonus();
        stage.View.ScoreChanged();
        Report();
    }

    void Report()
    {
        IsPaying = false;
        if (IsPaid)
            return;
        IsPaid = true;
        stage.View.PlayEnded();
    }
}
