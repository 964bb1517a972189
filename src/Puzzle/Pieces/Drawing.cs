using System.Numerics;

namespace Zuno.Puzzle;

/// <summary>The route that the player traces for the piece to place.</summary>
public sealed class Drawing(Stage stage)
{
    const int LongestPiece = 6;

    /// <summary>The squared distance after which the finger's direction is known.</summary>
    const float DirectionTolerance = 900;

    public IN_STAT inputStatus = IN_STAT.READY;

    /// <summary>The drawn cells in order, and the blocks shown on them.</summary>
    public readonly List<CellPos> drawRoute = new(LongestPiece);
    public readonly List<Block> drawingBlocks = new(LongestPiece);

    /// <summary>The column and the layer of the first cell.</summary>
    public int drawPosX = -1;
    int drawLayer;

    Vector2? startDrawPos;

    /// <summary>The finger's first direction; (0, 0) until it is known.</summary>
    CellPos drawDirection;

    /// <summary>The piece that a touch places.</summary>
    public EN_CNST Kind => stage.shapeManager.GetSelectedCnst(stage.shapeManager.optCnst);

    public bool isValidTouchDown => inputStatus == IN_STAT.READY;

    public bool isValidDragging => inputStatus == IN_STAT.TOUCH && drawRoute.Count > 0;

    public CellPos getPrevDrawIdx => drawRoute[^1];

    public void onDrawBegin(CellPos cell)
    {
        ResetDraw();
        inputStatus = IN_STAT.TOUCH;
        startDrawPos = null;
        drawDirection = default;
        drawLayer = stage.board.cells[cell].layer;
        drawPosX = cell.X;
        Insert(0, cell);
    }

    /// <summary>A neighbour of the last cell. The second cell may also lie diagonally, or two cells away.</summary>
    public bool isValidDistance(CellPos cell)
    {
        var distance = (cell - getPrevDrawIdx).SquaredLength;
        return distance == 1 || (drawRoute.Count == 1 && distance is 2 or 4);
    }

    /// <summary>False when the stroke turns back onto the cell before the last.</summary>
    public bool isValidDraw(CellPos cell) => drawRoute.Count < 2 || drawRoute[^2] != cell;

    /// <summary>Adds a cell to the end of the route. False when it can't be drawn or lies on another layer.</summary>
    public bool AddDrawPos(CellPos cell)
    {
        if (!IsDrawable(cell))
            return false;
        Insert(drawRoute.Count, cell);
        return true;
    }

    /// <summary>Judges the route for the piece; a skipped second cell is filled in first.</summary>
    public RouteResult CheckRoute()
    {
        var kind = Kind;
        if (drawRoute.Count == 2 && drawRoute[1] - drawRoute[0] is { SquaredLength: > 1 } skip)
        {
            var between = drawRoute[0] + drawDirection;
            if (drawDirection == default || (drawRoute[1] - between).SquaredLength != 1
                || !RouteCheck.AllowsSkip(kind, drawDirection, skip) || !IsDrawable(between))
                return RouteResult.Wrong;
            Insert(1, between);
        }
        return RouteCheck.Check(kind, drawRoute);
    }

    /// <summary>Learns the finger's first direction from its positions during a drag.</summary>
    public void checkDrawDirection(Vector2 finger)
    {
        if (startDrawPos is not { } start)
        {
            startDrawPos = finger;
            return;
        }
        var way = finger - start;
        if (drawDirection != default || way.LengthSquared() < DirectionTolerance)
            return;
        var up = way.X + way.Y > 0;
        var left = way.Y - way.X > 0;
        drawDirection = up ? left ? CellPos.Up : CellPos.Right : left ? CellPos.Left : CellPos.Down;
    }

    /// <summary>Drops the route and the blocks shown on it.</summary>
    public void ResetDraw()
    {
        foreach (var block in drawingBlocks)
            block.Burst();
        drawingBlocks.Clear();
        drawRoute.Clear();
        drawLayer = 0;
        stage.View.RouteChanged(this);
    }

    /// <summary>A falling block stands right above a drawn cell.</summary>
    public bool IsDrawingUpperDolFirm()
    {
        foreach (var (x, y) in drawRoute)
        {
            if (stage.board.IsDolMove(x, y + 1))
                return true;
        }
        return false;
    }

    bool IsDrawable(CellPos cell) => stage.board.AbleToDraw(cell) && stage.board.cells[cell].layer == drawLayer;

    void Insert(int index, CellPos cell)
    {
        var block = stage.generation.createBlock(stage.Colours.CnstToDol(Kind), BlockCap.None, 0, playSound: true);
        stage.motion.InitPosition(block, cell);
        block.setBlockAnimation(BlockAnimationState.BORN);
        drawRoute.Insert(index, cell);
        drawingBlocks.Insert(index, block);
        stage.View.RouteChanged(this);
    }
}
