using System.Numerics;

namespace Zuno.Puzzle;

/// <summary>The finger on the board: it traces the current piece through free cells, or uses the item that waits for a cell.</summary>
public sealed class TouchInput(Stage stage)
{
    readonly Drawing drawing = stage.drawing;

    /// <summary>The cell that the finger was over last.</summary>
    CellPos touched = CellPos.None;

    /// <param name="point">A point of the board's space.</param>
    public void onTouchDown(Vector2 point)
    {
        if (!drawing.isValidTouchDown || stage.items.HoldsBoard)
            return;
        var cell = stage.board.positionToIdx(point);
        if (stage.items.TakesTouch(point, cell) || !AcceptsTouch || stage.fever.TakesTouch(cell)
            || !stage.View.MayTouch(cell))
            return;
        if (!stage.board.AbleToDraw(cell))
        {
            ShowCrystal(cell);
            stage.items.processItemForBlock(cell);
            return;
        }
        if (stage.shapeManager.optCnst == EN_OPT.HAMMER)
            return;
        drawing.onDrawBegin(cell);
        stage.View.CellTraced();
        stage.placing.processDrawBlock();
    }

    public void onDragging(Vector2 point)
    {
        drawing.checkDrawDirection(point);
        if (!drawing.isValidDragging)
            return;
        var cell = stage.board.positionToIdx(point);
        ShowCrystal(cell);
        if (!stage.View.MayTouch(cell) || !drawing.isValidDistance(cell) || !stage.board.AbleToDraw(cell))
            return;
        if (!drawing.isValidDraw(cell) || !drawing.AddDrawPos(cell))
        {
            drawing.ResetDraw();
            return;
        }
        var result = drawing.CheckRoute();
        if (result == RouteResult.Wrong)
        {
            stage.View.Logged("dragging fail!!!");
            drawing.ResetDraw();
            return;
        }
        stage.View.CellTraced();
        if (result == RouteResult.Complete)
            stage.placing.PlaceRoute();
    }

    /// <summary>Only an unfinished stroke is dropped; a complete one was placed already.</summary>
    public void onTouchEnd()
    {
        touched = CellPos.None;
        drawing.ResetDraw();
        if (drawing.inputStatus == IN_STAT.TOUCH)
            drawing.inputStatus = IN_STAT.READY;
    }

    bool AcceptsTouch => stage.gameState is GameState.GS_READY or GameState.GS_PLAY or GameState.GS_BURST
        || (stage.fever.IsFeverTime && stage.gameState is not (GameState.GS_LVLUP or GameState.GS_END));

    /// <summary>Marks a cell that takes no blocks, once each time the finger comes there.</summary>
    void ShowCrystal(CellPos cell)
    {
        if (cell != touched && stage.board.getCellInfo(cell) is { subType: EN_SUB.CRYSTAL, dolStat: EN_DSTAT.NONE })
            stage.View.Effect("Block_impossible_drawing", cell);
        touched = cell;
    }
}
