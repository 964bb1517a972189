/*
 * Runs one nuclear bomb from the marking to the last release. NuclearBurstRoutine gathers rows,
 * towers and tough blocks, then, after the effects, goes over the board without a pause: near rows
 * burst, farther ones are released, towers and remaining tough blocks come last. The lists are
 * fields refilled for each bomb, so two bursts must not overlap; Blasts runs them one after
 * another.
 */
using Zuno.Engine;

namespace Zuno.Puzzle;

/// <summary>A nuclear bomb takes five rows and shakes all others loose.</summary>
sealed class NuclearBurst(Stage stage, Bombs bombs)
{
    const int Reach = 2;
    const float MarkSeconds = 0.2f;
    const float FlashSeconds = 0.1f;
    const float BlowSeconds = 0.2f;
    const float EndSeconds = 0.3f;

    readonly Board board = stage.board;
    readonly List<int> rows = new(2 * Reach + 1);
    readonly List<CellPos> towers = [];

    /// <summary>Blocks that hold out and then fall.</summary>
    readonly List<Block> tough = [];

    public IEnumerator<Wait> NuclearBurstRoutine(CellPos center)
    {
        bombs.flagNuclearBurst = true;
        Mark(center.Y);
        yield return Wait.Seconds(MarkSeconds);
        stage.View.NuclearStrikes(rows);
        yield return Wait.Seconds(FlashSeconds);
        stage.View.Effect("Item_Nuclearbomb", center);
        yield return Wait.Seconds(BlowSeconds);

        BurstRow(center.Y);
        // Rows go outward from the centre, the upper before the lower; d runs to ySize - 1 so that
        // a centre at the edge still reaches the far side.
        for (var d = 1; d < IngameDefines.ySize; d++)
        {
            if (center.Y + d <= board.validTop)
                Strike(center.Y + d, d);
            if (center.Y - d >= board.validBtm)
                Strike(center.Y - d, d);
        }
        foreach (var pos in towers)
            stage.towers.SetBackTowerTile(pos);
        foreach (var block in tough)
        {
            // A block that lost its cell is gone, and one still capped stays put; the others are
            // released where they are now, not where they were marked.
            if (block is { isCapsulaState: false, Cell: { } cell })
                Release(cell.x, cell.y);
        }
        yield return Wait.Seconds(EndSeconds);
        // Blasts gathers its own hits into this list next; marked cells left here would be hit
        // again. Bombs registered from them still wait for the next blast.
        bombs.mBurstSplashPos.Clear();
        bombs.flagNuclearBurst = false;
    }

    /// <summary>Gathers the rows that will burst; their bombs go off in the next blast.</summary>
    void Mark(int center)
    {
        rows.Clear();
        towers.Clear();
        tough.Clear();
        bombs.mBurstSplashPos.Clear();
        // Clipped to the valid rows: a centre on validBtm leaves at most three rows, not five.
        for (var y = Math.Max(center - Reach, board.validBtm); y <= Math.Min(center + Reach, board.validTop); y++)
        {
            rows.Add(y);
            for (var x = 0; x <= Board.xMax; x++)
                Mark(board.cells[x, y]);
        }
        stage.View.BlastMarked(bombs.mBurstSplashPos);
    }

    void Mark(CellInfo cell)
    {
        if (cell.tile is { IsTowerTile: true })
        {
            towers.Add(cell.Pos);
        }
        else if (cell is { tile: not null, block: { } block })
        {
            if (block.isCapsulaState || block.dolKind is EN_DOL.NEUTRON or EN_DOL.BLACKHOLE or EN_DOL.COAL)
                tough.Add(block);
            block.setBlockAnimation(BlockAnimationState.BORN);
            bombs.AddSplash(cell.Pos);
        }
    }

    void Strike(int y, int distance)
    {
        if (distance <= Reach)
        {
            BurstRow(y);
            return;
        }
        for (var x = 0; x <= Board.xMax; x++)
            Release(x, y);
    }

    void BurstRow(int y)
    {
        for (var x = 0; x <= Board.xMax; x++)
            stage.bursts.BurstGem(x, y, EN_BSTSQ.SPLASH);
    }

    void Release(int x, int y)
    {
        if (stage.thunder.Release(x, y))
            stage.View.Effect("Particle_castanets_idle", new CellPos(x, y));
    }
}
