namespace Zuno.Puzzle;

/// <summary>Decides whether a stage is won or lost.</summary>
public sealed class EndChecks(Stage stage)
{
    /// <summary>Why the play was lost; NA while it goes on.</summary>
    public EndReason endReason;

    /// <summary>The piece that was last looked for room, and the board of that time.</summary>
    (EN_CNST Piece, int Board)? tested;

    /// <summary>Whether the mission is met and play still goes on.</summary>
    public CheckClearResult checkGameClear()
    {
        if (stage.start.Tutorial || stage.goal == EN_CND.TIME || !stage.statistics.isClearMissionCount)
            return CheckClearResult.NotClear;
        return stage.gameState is GameState.GS_LVLUP or GameState.GS_END
            ? CheckClearResult.GameEnd : CheckClearResult.Clear;
    }

    /// <summary>The stage is won, or will be when the rows that met its mission have burst.</summary>
    public bool IsWinSure => stage.finish.IsWon || checkGameClear() == CheckClearResult.Clear;

    /// <summary>Shows how far the mission is; when it is met, the stage is won.</summary>
    public void TestMission()
    {
        stage.missionCount.refreshMissionCount();
        if (checkGameClear() == CheckClearResult.Clear)
            normalClear();
    }

    /// <summary>Starts the clear display, once. A cascade tests again at its end.</summary>
    public void normalClear()
    {
        if (stage.cascade.b_WaitBurstLoopRoutine || stage.lastBonus.b_LastBonusProcessing)
            return;
        stage.items.CancelItem();
        stage.timer.PlayNormally();
        stage.View.StageCleared();
        stage.Clock.Start(stage.finish.displayClear());
    }

    /// <summary>Tests for a board without room and for the end of the turns; whatever has met the mission by then wins. Returns whether the stage is lost.</summary>
    public bool CheckGameEnd()
    {
        if (stage.gameState != GameState.GS_PLAY || stage.skills.b_SkillWait || stage.noRoom.b_ProcessingNoSpace)
            return false;
        if (stage.statistics.isClearMissionCount)
        {
            TestMission();
            return false;
        }
        if (CheckNoRoom())
        {
            if (!stage.fit.isExistSpace(EN_CNST.SG))
                return GameEnd(EndReason.NoRoom);
            if (!stage.statistics.isTurnEnd)
            {
                if (!stage.b_NoRoomGiveSGBlockFlag)
                    return GameEnd(EndReason.NoRoom);
                stage.Clock.Start(stage.noRoom.Cor_NoRoomGiveSGBlock());
                return false;
            }
        }
        return stage.statistics.isTurnEnd && GameEnd(EndReason.TurnEnd);
    }

    /// <summary>The piece to place fits nowhere. That is told once; it is tested again when the piece or the free cells have changed. The pieces of fever time need no room.</summary>
    public bool CheckNoRoom()
    {
        var pieces = stage.shapeManager;
        if (pieces.isBombTurn || stage.items.b_ItemUsing || stage.fever.IsFeverTime
            || !stage.finder.CheckAllBlockFirm())
            return false;
        var piece = pieces.optCnst switch
        {
            EN_OPT.SINGLE => EN_CNST.SG,
            EN_OPT.HARDEN => EN_CNST.HARDEN,
            _ => pieces.cnst0,
        };
        if (tested == (piece, stage.board.changes))
            return false;
        tested = (piece, stage.board.changes);
        return !stage.fit.isExistSpace(piece);
    }

    /// <summary>Ends play unsuccessfully. Returns whether it was still going on: the last second may end while what has met the mission still bursts.</summary>
    public bool GameEnd(EndReason reason)
    {
        if (IsWinSure || stage.gameState >= GameState.GS_LVLUP)
            return false;
        stage.items.CancelItem();
        endReason = reason;
        tested = null;
        stage.ChangeGameStatus(GameState.GS_END);
        stage.drawing.inputStatus = IN_STAT.BLOCK;
        stage.statistics.RoundEndTime = stage.Clock.Time;
        stage.timer.PlayNormally();
        stage.View.StageFailed(reason);
        if (reason == EndReason.NoTime)
            stage.Clock.Start(stage.finish.displayTimeOver());
        else if (stage.start.IsTimed)
            stage.noRoom.ProcessNoSpaceTeamBattle();
        return true;
    }
}
