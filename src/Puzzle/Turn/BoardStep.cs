using Zuno.Engine;

namespace Zuno.Puzzle;

/// <summary>The pulse of the board: every 0.8 seconds belts and ghosts move, blocks fall by one cell, settle and complete rows.</summary>
public sealed class BoardStep
{
    /// <summary>Between a fall that completed a row and its burst.</summary>
    const float RowFoundSeconds = 0.5f;
    const double Tolerance = 1e-4;

    readonly Stage stage;
    readonly Func<bool> mayMove;
    Routine? pulse;
    double moveDownTime = -1;
    float interval = 0.8f;

    /// <summary>What moves in the next step besides falling blocks.</summary>
    public MoveBlockType m_moveBlockType;

    /// <summary>A turn was used, and the skills that count turns haven't looked at it yet.</summary>
    public bool turnConsume;

    internal BoardStep(Stage stage)
    {
        this.stage = stage;
        mayMove = MayMove;
    }

    /// <summary>Seconds from one step to the next.</summary>
    public float actionTime
    {
        get => interval;
        set
        {
            if (value == interval)
                return;
            interval = value;
            if (pulse is { Running: true })
                Start();
        }
    }

    public void Start()
    {
        pulse?.Stop();
        stage.Clock.Start(ref pulse, Cor_Pulse());
    }

    /// <summary>The next step comes a whole interval from now.</summary>
    public void Restart() => moveDownTime = stage.Clock.Time;

    IEnumerator<Wait> Cor_Pulse()
    {
        yield return Wait.NextFrame;
        while (true)
        {
            var left = moveDownTime + interval - stage.Clock.Time;
            if (left > Tolerance)
                yield return Wait.Seconds((float)left);
            else if (!MayMove())
                yield return Wait.Until(mayMove);
            else
                processMoveBlock();
        }
    }

    bool MayMove() => !stage.pausing.IsPaused && stage.gameState is > GameState.GS_READY and not GameState.GS_BURST
        && !stage.skills.HoldsBoard && !stage.items.HoldsBoard && !stage.capGifts.b_processGiveCapsule;

    void processMoveBlock()
    {
        if (m_moveBlockType != MoveBlockType.NONE)
            MoveByThemselves();
        var rests = !stage.board.anyBlockFalling && !stage.belts.m_isConveyMove;
        if (rests)
            stage.countdowns.Process();
        stage.settling.CheckAllObjectFirm();
        stage.settling.MakeAllFalling();
        CheckAnyObjectMatch();
        Restart();
        if (stage.gameState == GameState.GS_BURST)
            return;
        rests = !stage.board.anyBlockFalling && !stage.belts.m_isConveyMove;
        if (stage.start.IsTimed ? !stage.fever.IsComing : rests)
            stage.ends.CheckGameEnd();
    }

    void MoveByThemselves()
    {
        stage.walkers.ForgetCarried();
        if (stage.board is { hasMovingObj: true, flagConvey: true } && stage.belts.CheckMovingConvey())
            stage.blackHoles.b_LollipopFromConvey = true;
        if (m_moveBlockType == MoveBlockType.MOVE)
            stage.walkers.GhostMove();
        m_moveBlockType = MoveBlockType.NONE;
        if (stage.blackHoles.b_LollipopFromConvey)
            stage.Clock.Start(stage.blackHoles.checkBlackHole());
    }

    /// <summary>Bursts what bursts by itself, and starts a cascade when a row is complete. Returns whether it did.</summary>
    public bool CheckAnyObjectMatch()
    {
        stage.settling.CheckAllObjectFirm();
        if (stage.gameState != GameState.GS_PLAY)
        {
            // The item that waits for its cell may not be needed any more.
            SwallowLollipops();
            return false;
        }
        BurstAutomatic();
        if (stage.gameState != GameState.GS_PLAY)
            return false;
        // Rows that are complete in fever time wait for its end.
        if (!stage.fever.IsComing && stage.rows.IsAnyLineBurst())
        {
            if (turnConsume)
                stage.skills.CheckConsumeTurn();
            stage.ChangeGameStatus(GameState.GS_BURST);
            stage.cascade.Start(RowFoundSeconds);
            return true;
        }
        SwallowLollipops();
        if (turnConsume)
            stage.skills.CheckConsumeTurn();
        turnConsume = false;
        return false;
    }

    void SwallowLollipops()
    {
        if (stage.settling.b_LollipopBurst)
            stage.Clock.Start(stage.blackHoles.checkBlackHole());
    }

    void BurstAutomatic()
    {
        var first = true;
        for (var y = 0; y <= Board.yMax; y++)
        {
            for (var x = 0; x <= Board.xMax; x++)
            {
                if (stage.board.cells[x, y] is not { dolStat: EN_DSTAT.FIRM, block: { autoBurst: true } block })
                    continue;
                stage.View.Logged("auto burst occur");
                if (first)
                    stage.rows.PrepareBurst(first: true);
                first = false;
                block.autoBurst = false;
                AddBurstSingleBlock(x, y);
            }
        }
    }

    void AddBurstSingleBlock(int x, int y)
    {
        stage.bursts.BurstGem(x, y, EN_BSTSQ.SPLASH);
        stage.ends.TestMission();
    }
}
