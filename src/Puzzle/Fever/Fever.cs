using Zuno.Engine;

namespace Zuno.Puzzle;

/// <summary>The fever gauge of the timed stages, and fever time: the board fills up, and every touch bursts a block.</summary>
public sealed class Fever
{
    const float RowSeconds = 0.02f;
    const int CountdownFrom = 3;

    readonly Stage stage;
    readonly FeverTaps taps;
    readonly Func<bool> isFillingPaused;
    Routine? rise, fill;
    float riseFrom, riseTo;
    double riseSince;
    int fillScoreBlockCount;

    internal Fever(Stage stage)
    {
        this.stage = stage;
        taps = new FeverTaps(stage);
        isFillingPaused = () => feverState != FeverState.FeverStarBlockFillingPause;
    }

    public FeverState feverState { get; private set; }

    /// <summary>The gauge becomes full; fever time is about to start.</summary>
    public bool b_PreCheckFever { get; private set; }

    public bool b_FeverTime;

    public bool IsFeverTime => b_FeverTime;

    /// <summary>Fever time runs or is about to: rows wait.</summary>
    public bool IsComing => b_FeverTime || b_PreCheckFever;

    /// <summary>Seconds of fever time that are left, and all that it has.</summary>
    public float SecondsLeft { get; private set; }
    public float Duration { get; private set; }

    /// <summary>How full the gauge looks, from 0 to 1. It rises by itself in a second, and falls in fever time.</summary>
    public float Gauge => b_FeverTime ? Math.Clamp(SecondsLeft / Duration, 0, 1)
        : Math.Min(riseTo, riseFrom + (float)(stage.Clock.Time - riseSince) * stage.timer.invTimeScale);

    public void AddValue(float value)
    {
        stage.statistics.AddFeverValue(value);
        if (stage.start.IsTimed && !b_FeverTime && !stage.pausing.IsPaused)
            AnimationAddFeverGauge(Math.Min(stage.statistics.GetFeverGaugeValue, 1));
    }

    /// <summary>Bursts the block of a cell. False when the touch is free for something else.</summary>
    public bool TakesTouch(CellPos cell)
    {
        if (!EnableFeverBlockBurst || !Board.ValidIndex(cell))
            return false;
        stage.View.FeverTapped();
        taps.ProcessFeverBurst(stage.board.cells[cell]);
        if (stage.board.isSweeped())
            StartFill();
        return true;
    }

    /// <summary>Not while the board fills for the first time.</summary>
    public bool EnableFeverBlockBurst => feverState == FeverState.FeverGaugeFalling
        || (feverState == FeverState.FeverStarBlockFilling && fillScoreBlockCount > 1);

    /// <summary>Stops fever time with the stage, or lets it go on.</summary>
    public void FlipPause()
    {
        if (!stage.start.IsTimed)
            return;
        if (feverState == FeverState.FeverStartPause)
        {
            StartFeverTime();
            return;
        }
        ChangeFeverStatus(feverState switch
        {
            FeverState.None => FeverState.NonePause,
            FeverState.NonePause => FeverState.None,
            FeverState.FeverStarBlockFilling => FeverState.FeverStarBlockFillingPause,
            FeverState.FeverStarBlockFillingPause => FeverState.FeverStarBlockFilling,
            FeverState.FeverGaugeFalling => FeverState.FeverGaugeFallingPause,
            FeverState.FeverGaugeFallingPause => FeverState.FeverGaugeFalling,
            _ => feverState,
        });
        // The gauge takes up what rows have brought that burst behind the pause screen.
        AddValue(0);
    }

    void ChangeFeverStatus(FeverState to)
    {
        feverState = to;
        stage.scoring.m_cheerUpScore = 0;
    }

    void AnimationAddFeverGauge(float to)
    {
        (riseFrom, riseSince, riseTo) = (Gauge, stage.Clock.Time, to);
        b_PreCheckFever = to >= 1;
        rise?.Stop();
        stage.Clock.Start(ref rise, Cor_Rise((to - riseFrom) / stage.timer.invTimeScale));
    }

    IEnumerator<Wait> Cor_Rise(float seconds)
    {
        yield return Wait.Seconds(seconds);
        if (!b_PreCheckFever)
            yield break;
        b_PreCheckFever = false;
        if (stage.pausing.IsPaused)
            ChangeFeverStatus(FeverState.FeverStartPause);
        else
            StartFeverTime();
    }

    void StartFeverTime()
    {
        if (stage.gameState >= GameState.GS_LVLUP || b_FeverTime)
            return;
        b_FeverTime = true;
        ChangeFeverStatus(FeverState.FeverStart);
        fillScoreBlockCount = 0;
        var pieces = stage.shapeManager;
        pieces.SaveCnstWindowList();
        pieces.SetFeverCnstWindow();
        pieces.ApplyCnstWindows();
        stage.skills.CheckSkill(SKILL_OPERATION_TYPE.FEVERTIME);
        SecondsLeft = Duration = Math.Max(stage.statistics.FeverDurationTime, 1);
        stage.View.FeverStarted(Duration);
        StartFill();
        stage.Clock.Start(Cor_Drain());
    }

    void StartFill()
    {
        fill?.Stop();
        stage.Clock.Start(ref fill, FillScoreBlock());
    }

    /// <summary>Fills every free cell, from the top down. The time of the fever stands still meanwhile.</summary>
    IEnumerator<Wait> FillScoreBlock()
    {
        ChangeFeverStatus(FeverState.FeverStarBlockFilling);
        fillScoreBlockCount++;
        var kind = stage.start.EventType == INGAME_EVENT_TYPE.CHEERUP ? EN_DOL.KAVUMASK : EN_DOL.FEVER;
        for (var y = Board.yMax; y >= 0; y--)
        {
            for (var x = Board.xMax; x >= 0; x--)
                stage.generation.GenSimpleBlock(x, y, kind, 0, BlockCap.None, firm: true);
            yield return Wait.Seconds(RowSeconds);
        }
        if (feverState == FeverState.FeverStarBlockFillingPause)
            yield return Wait.Until(isFillingPaused);
        // Who explains it may be through behind the pause screen.
        stage.View.FeverFilled(() => ChangeFeverStatus(feverState switch
        {
            FeverState.FeverStarBlockFilling => FeverState.FeverGaugeFalling,
            FeverState.FeverStarBlockFillingPause => FeverState.FeverGaugeFallingPause,
            _ => feverState,
        }));
    }

    /// <summary>Counts the seconds of fever time down, in real time.</summary>
    IEnumerator<Wait> Cor_Drain()
    {
        while (SecondsLeft > 0)
        {
            yield return Wait.NextFrame;
            if (feverState != FeverState.FeverGaugeFalling)
                continue;
            var second = (int)SecondsLeft;
            SecondsLeft -= stage.timer.invTimeScale / StageClock.TicksPerSecond;
            if ((int)SecondsLeft == second)
                continue;
            stage.View.Sound("cl_fever_time");
            if (second <= CountdownFrom)
                stage.View.FeverCountDown(second);
        }
        stage.View.FeverCountDown(0);
        EndFeverTime();
    }

    void EndFeverTime()
    {
        fill?.Stop();
        for (var y = Board.yMax; y >= 0; y--)
        {
            for (var x = Board.xMax; x >= 0; x--)
            {
                if (stage.board.cells[x, y] is not { block: { dolKind: EN_DOL.FEVER or EN_DOL.KAVUMASK } block } cell)
                    continue;
                block.Burst();
                cell.makeEmptyBlock();
            }
        }
        stage.statistics.ResetFeverValue();
        stage.statistics.ResetFeverDurationTime();
        (riseFrom, riseTo) = (0, 0);
        stage.shapeManager.AfterFeverCnstWindowList();
        stage.shapeManager.ApplyCnstWindows();
        ChangeFeverStatus(FeverState.FeverEnd);
        stage.View.FeverEnded();
        stage.Clock.Start(stage.emptyRows.CheckEmptyLineBurst());
    }
}
