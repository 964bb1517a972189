namespace Zuno.Puzzle;

/// <summary>Turns a complete route into blocks of the board, settles them and ends the drawing.</summary>
public sealed class Placing(Stage stage)
{
    readonly Drawing drawing = stage.drawing;
    readonly Board board = stage.board;
    readonly List<int> burstLines = new(IngameDefines.ySize);

    /// <summary>The skills that count turns have looked at the turn under way.</summary>
    bool turnCounted;

    /// <summary>Places the piece that was traced.</summary>
    public void PlaceRoute()
    {
        if (!GenDolByDraw())
            return;
        var rows = 0;
        if (CheckDrawingDolFirm())
        {
            rows = CheckBurstDrawing();
            if (rows == 0)
                stage.combo.resetCombo();
        }
        onDrawSuccess(rows);
    }

    /// <summary>Places a piece of one cell as soon as the touch began.</summary>
    public void processDrawBlock()
    {
        var item = stage.shapeManager.optCnst;
        if (!DrawSingleObj(out var rows))
            return;
        if (item == EN_OPT.SINGLE && stage.waveGauge.IsActive)
            stage.waveGauge.ItemUseSuccess();
        else if (ItemOf(item) is { } used)
            stage.items.ItemUseSuccess(used);
        onDrawSuccess(rows);
    }

    bool DrawSingleObj(out int rows)
    {
        rows = 0;
        var kind = drawing.Kind;
        var isJelly = kind == EN_CNST.JELLY;
        if (!isJelly && !PiecePaths.IsOneCell(kind))
            return false;
        if (!GenDolByDraw())
            return false;
        if (!isJelly && !CheckDrawingDolFirm())
            return true;
        rows = CheckBurstDrawing();
        if (rows == 0 && !isJelly && kind is < EN_CNST.BOMB_HARDEN or > EN_CNST.BOMB_THREEVERT)
            stage.combo.resetCombo();
        return true;
    }

    static ITEMCODE? ItemOf(EN_OPT option) => option switch
    {
        EN_OPT.SINGLE => ITEMCODE.IT_SGLBLOCK,
        EN_OPT.HARDEN => ITEMCODE.IT_HARDEN,
        EN_OPT.BLACK_BOMB => ITEMCODE.IT_BLACKBOMB,
        EN_OPT.HARDEN_BOMB => ITEMCODE.IT_HARDENBOMB,
        _ => null,
    };

    /// <summary>Puts the drawn blocks into their cells as one falling group. Without turns, or over a block, the route is dropped.</summary>
    bool GenDolByDraw()
    {
        if (stage.statistics.isTurnEnd || !isEmptyBlockWithDrawRoute())
        {
            stage.View.Logged("gen dol fail.");
            drawing.ResetDraw();
            return false;
        }
        createBlockByDrawRoute();
        return true;
    }

    bool isEmptyBlockWithDrawRoute()
    {
        foreach (var (x, y) in drawing.drawRoute)
        {
            if (board.getBlock(x, y) != null)
                return false;
        }
        return true;
    }

    void createBlockByDrawRoute()
    {
        for (var i = 0; i < drawing.drawRoute.Count; i++)
        {
            var block = drawing.drawingBlocks[i];
            stage.motion.InitPosition(block, drawing.drawRoute[i]);
            board.cells[drawing.drawRoute[i]].setBlock(block, board.statGenID, block.dolKind, firm: false);
        }
        board.statGenID++;
        drawing.drawingBlocks.Clear();
    }

    /// <summary>Settles the placed piece when a part of it rests on something, or lies on a belt.</summary>
    bool CheckDrawingDolFirm()
    {
        var settled = false;
        foreach (var (x, y) in drawing.drawRoute)
        {
            if (!board.flagConvey || !board.IsConveyTile(x, y))
                continue;
            stage.belts.MakeConveySingleDolFirm(x, y);
            stage.belts.AddConveyDrawingBlock(x, y);
            settled = true;
        }
        foreach (var (x, y) in drawing.drawRoute)
        {
            if (!board.IsDolFirm(x, y - 1) && board.cells[x, y].dolKind != EN_DOL.HARDEN)
                continue;
            stage.settling.MakeDolFirm(x, y, board.cells[x, y].dolID);
            return true;
        }
        return settled;
    }

    /// <summary>Starts a cascade when the piece completed rows. Returns their number.</summary>
    int CheckBurstDrawing()
    {
        if (drawing.IsDrawingUpperDolFirm())
            stage.settling.CheckAllObjectFirm();
        if (stage.gameState is not (GameState.GS_PLAY or GameState.GS_BURST))
            return 0;
        var rows = GetDrawingDolBurstLineList().Count;
        if (rows == 0 || stage.gameState == GameState.GS_BURST)
            return rows;
        stage.ChangeGameStatus(GameState.GS_BURST);
        stage.skills.preUseTurnCount = stage.statistics.UsedTurnCount + 1;
        stage.skills.CheckConsumeTurn();
        turnCounted = true;
        stage.cascade.Start(0);
        return rows;
    }

    /// <summary>The complete rows among those of the route, each once. The list is reused.</summary>
    List<int> GetDrawingDolBurstLineList()
    {
        burstLines.Clear();
        var tested = 0;
        foreach (var (_, y) in drawing.drawRoute)
        {
            if ((tested >> y & 1) != 0)
                continue;
            tested |= 1 << y;
            if (stage.rows.TestBurstOneLine(y))
                burstLines.Add(y);
        }
        return burstLines;
    }

    /// <summary>Uses the turn up and moves on to the next piece. Item pieces cost no turn and leave the queue alone.</summary>
    void onDrawSuccess(int burstRows)
    {
        // After a drawing that burst nothing, belts and ghosts move.
        if (burstRows == 0 && stage.step.m_moveBlockType == MoveBlockType.NONE)
            stage.step.m_moveBlockType = MoveBlockType.MOVE;
        stage.View.PieceDrawn();
        stage.itemModes.CountDrawing();
        stage.swaps.CountSwap();
        var pieces = stage.shapeManager;
        if (pieces.optCnst == EN_OPT.NA)
        {
            if (pieces.IsCurrentCnstSubTurn)
                UseTurn();
            pieces.ShiftCnstQ();
        }
        else
        {
            pieces.ClearOptCnst();
            pieces.refreshNextblockSprite();
        }
        drawing.ResetDraw();
        // A turn that burst rows was counted for the skills then; any other is when the piece has settled.
        stage.step.turnConsume = !turnCounted;
        if (!turnCounted)
            stage.skills.preUseTurnCount = stage.statistics.UsedTurnCount;
        turnCounted = false;
    }

    void UseTurn()
    {
        stage.countdowns.CountDown(GetDrawingDolBurstLineList());
        var statistics = stage.statistics;
        if (!statistics.HasTurnLimit)
            return;
        statistics.UsedTurnCount++;
        if (!stage.start.IsTimed)
            statistics.addRemainTurnCount(-1);
        stage.View.TurnsChanged();
    }
}
