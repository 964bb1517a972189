namespace Zuno.Puzzle;

/// <summary>Ghosts and eaters walk by themselves after a drawing; eaters eat colour blocks on their way.</summary>
public sealed class Walkers(Stage stage)
{
    const float SwallowSeconds = 0.7f;

    CellSet carried, reached;

    /// <summary>Ghosts that a belt carried in this step stay where it put them.</summary>
    public void AddGhostFromMoveTile(CellPos pos) => carried.Add(pos);

    public void ForgetCarried() => carried.Clear();

    public void GhostMove()
    {
        if (stage.gameState == GameState.GS_BURST)
            return;
        reached.Clear();
        for (var x = 0; x <= Board.xMax; x++)
        {
            for (var y = 0; y <= Board.yMax; y++)
            {
                var cell = stage.board.cells[x, y];
                if (cell is { dolStat: EN_DSTAT.FIRM, block: { isCapsulaState: false } block }
                    && EnumUtility.isMoveDol(cell.dolKind)
                    && cell.tileKind is not (>= EN_TILE.CONVEYLEFT and <= EN_TILE.CONVEYDOWN)
                    && !carried.Contains(cell.Pos) && !reached.Contains(cell.Pos)
                    && !stage.rows.mBurstPos.Contains(cell.Pos))
                    Walk(cell, block);
            }
        }
    }

    void Walk(CellInfo cell, Block block)
    {
        var eats = cell.dolKind == EN_DOL.EATER;
        var to = eats
            ? stage.falls.FindEaterMoveAbleTarget(cell.x, cell.y)
            : stage.falls.FindGhostMoveAbleTarget(cell.x, cell.y);
        if (to == CellPos.None)
            return;
        reached.Add(to);
        block.eating = stage.board.cells[to].block != null;
        if (stage.board.cells[to].block is { } prey)
        {
            stage.View.BlockEaten(prey);
            stage.Clock.After(SwallowSeconds, prey.Burst);
            stage.board.cells[to].makeEmptyBlock();
            stage.missionCount.refreshMissionCount();
            stage.View.Sound("game_block_eater_eat");
        }
        else
        {
            stage.View.Sound("game_ghost_move");
        }
        stage.motion.PlayMove(block, to, stage.motion.blockDropTime, moveAnim: true, changeDepth: false);
        stage.board.MoveCell(to.X, to.Y, cell.x, cell.y);
    }
}
