namespace Zuno.Puzzle;

/// <summary>Finds complete rows and gathers what a burst takes from them.</summary>
public sealed class BurstRows(Stage stage)
{
    readonly Board board = stage.board;

    /// <summary>The complete rows, from the bottom up.</summary>
    public readonly List<int> mBurstLine = new(IngameDefines.ySize);

    /// <summary>The cells to burst, in the order found.</summary>
    public readonly CellList mBurstPos = new();

    /// <summary>Producing blocks that burst since the last preparation; some stages supply a row for each.</summary>
    public int producingCnt;

    /// <summary>Empties all that a burst gathers. Broken thunder blocks stay for the whole cascade.</summary>
    /// <param name="first">A new burst begins, not only the next cycle.</param>
    public void PrepareBurst(bool first)
    {
        if (first)
            stage.thunder.mThunderBlocks.Clear();
        producingCnt = 0;
        mBurstLine.Clear();
        mBurstPos.Clear();
        stage.generators.mBurstGenerations.Clear();
        stage.bombs.clearBomb();
        stage.finder.list_FireCrackerTargetPos.Clear();
    }

    /// <summary>Gathers every complete row with its cells, bombs, generators and towers.</summary>
    public void Collect()
    {
        for (var y = 0; y <= Board.yMax; y++)
        {
            if (!TestBurstOneLine(y))
                continue;
            for (var x = 0; x <= Board.xMax; x++)
            {
                CheckDolBurst(x, y);
                stage.generators.CheckGenerationBurst(x, y);
                stage.towers.CheckTowerTileBurst(x, y);
            }
            mBurstLine.Add(y);
        }
    }

    /// <summary>How many rows a piece completes that comes to rest in these cells.</summary>
    public int CountBurstBy(CellSet drawn)
    {
        var rows = 0;
        for (var y = 0; y <= Board.yMax; y++)
        {
            if (TestBurstOneLine(y, drawn))
                rows++;
        }
        return rows;
    }

    /// <summary>A row bursts when every tile holds a resting block and one of them counts for lines.</summary>
    /// <param name="drawn">Free cells in which a piece is thought to rest.</param>
    public bool TestBurstOneLine(int y, CellSet drawn = default)
    {
        var counts = false;
        for (var x = 0; x <= Board.xMax; x++)
        {
            var cell = board.cells[x, y];
            if (cell.dolStat == EN_DSTAT.NA)
                continue;
            if (drawn.Contains(x, y))
            {
                counts = true;
                continue;
            }
            if (cell.dolStat != EN_DSTAT.FIRM)
                return false;
            if (cell.block is not { IsCrushException: false } block)
                continue;
            if (block.ignoreFirm || IsBlocking(cell.dolKind)
                || (block.isBlockDelayBursting && EnumUtility.IsCatchableDol(cell.dolKind)))
                return false;
            counts |= IsLineKind(cell.dolKind);
        }
        return counts;
    }

    public bool IsAnyLineBurst()
    {
        for (var y = 0; y <= Board.yMax; y++)
        {
            if (TestBurstOneLine(y))
                return true;
        }
        return false;
    }

    /// <summary>Adds a cell to the burst, and its bomb to those that go off.</summary>
    public void CheckDolBurst(int x, int y)
    {
        var cell = board.cells[x, y];
        if (cell.block is not { } block)
            return;
        if (!block.isCapsulaState && Bombs.GoesOff(block.dolKind))
            stage.bombs.addBomb(cell.Pos, block.dolKind);
        mBurstPos.Add(cell.Pos);
    }

    /// <summary>Adds the resting colour blocks of complete rows: those that a burst is about to take.</summary>
    public void GetPreLoadLineBurstList(CellList list)
    {
        for (var y = 0; y <= Board.yMax; y++)
        {
            if (!TestBurstOneLine(y))
                continue;
            for (var x = 0; x <= Board.xMax; x++)
            {
                if (board.getBlock(x, y) is { isFirm: FirmType.firm } block && EnumUtility.IsNormalDol(block.dolKind))
                    list.Add(new CellPos(x, y));
            }
        }
    }

    static bool IsLineKind(EN_DOL kind) => EnumUtility.IsNormalDol(kind) || EnumUtility.isBombDol(kind)
        || kind is EN_DOL.NUCLEAR or EN_DOL.HARDEN or EN_DOL.CHURROS or EN_DOL.FIRECRACKER;

    static bool IsBlocking(EN_DOL kind) => kind is EN_DOL.URANIUM or EN_DOL.FEVER or EN_DOL.KAVUMASK;
}
