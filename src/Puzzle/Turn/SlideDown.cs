/*
 * Walks the board upward from the first listed row and drops slidable blocks by the number of
 * listed rows passed so far. For each block, Slide looks up a landing cell, starts a plain or a
 * pipe animation, and then moves the cell's contents. Going from bottom to top lets lower blocks
 * leave their cells before those above need them.
 */
namespace Zuno.Puzzle;

/// <summary>Lets blocks fall into burst rows, through pipes where there are some.</summary>
public sealed class SlideDown(Stage stage)
{
    readonly List<CellInfo> passingTiles = new(IngameDefines.ySize);

    public bool SlideAllDown() => SlideAllDown(stage.rows.mBurstLine);

    /// <summary>Each block falls by the number of listed rows below it. False when no row is listed.</summary>
    public bool SlideAllDown(List<int> emptied)
    {
        if (emptied.Count == 0)
            return false;
        var moved = false;
        var below = 0;
        // The list must ascend, since the scan starts at its first entry. With rows 2 and 5
        // listed, rows 3 and 4 fall by one and row 6 by two.
        for (var y = emptied[0]; y <= stage.board.validTop; y++)
        {
            var isEmptied = emptied.Contains(y);
            for (var x = 0; x <= Board.xMax; x++)
            {
                // A lollipop that stayed in its burst row falls with the rows above it.
                var stayed = isEmptied && stage.board.cells[x, y].dolKind == EN_DOL.NEUTRON;
                var distance = stayed ? below + 1 : below;
                if (distance > 0 && stage.board.IsSlidableBlock(x, y))
                    moved |= Slide(x, y, distance);
            }
            if (isEmptied)
                below++;
        }
        if (moved)
            stage.View.Sound("game_block_down");
        // True even if nothing moved: it only tells that rows were listed.
        return true;
    }

    bool Slide(int x, int y, int distance)
    {
        passingTiles.Clear();
        var to = stage.falls.FindSlideTarget(x, y, distance, passingTiles);
        if (to.X < 0 || to.Y < 0)
            return false;
        var block = stage.board.cells[x, y].block!;
        var target = stage.board.cells[to];
        if (passingTiles.Count == 0)
        {
            if (block.isNormalNeutronBlock && target.subType != EN_SUB.BLACKHOLE)
                stage.View.Sound("game_block_candy");
            stage.motion.PlayMove(block, to, stage.motion.blockDropTime, moveAnim: true, changeDepth: true);
        }
        else
        {
            // The lowest pipe on the way decides which tile kind the animation gets.
            var last = passingTiles[0];
            foreach (var pipe in passingTiles)
            {
                if (pipe.y < last.y)
                    last = pipe;
            }
            stage.motion.doPassingAnimation(block, to, last.tileKind);
        }
        stage.board.MoveCell(to.X, to.Y, x, y);
        // Comes after the move because MakeDolFirm does nothing on a cell without a block.
        if (stage.board.flagConvey && target.dolStat != EN_DSTAT.FIRM && stage.board.IsConveyTile(to.X, to.Y))
            stage.settling.MakeDolFirm(to.X, to.Y, target.dolID);
        return true;
    }
}
