namespace Zuno.Puzzle;

/// <summary>The belts of a board: they carry blocks one cell at a time, on closed loops all at once.</summary>
public sealed class Belts(Stage stage)
{
    readonly Board board = stage.board;

    /// <summary>The moves of one chain: the cell a block goes to, and the one it comes from.</summary>
    readonly List<(CellInfo To, CellInfo From)> chain = new(IngameDefines.xSize * IngameDefines.ySize);
    readonly List<SnapshotInfo> snapshots = [];

    /// <summary>Cells that have received a block in this pass.</summary>
    CellSet received;

    /// <summary>Cells drawn this turn: what was just drawn isn't carried.</summary>
    CellSet drawn;

    double movingUntil;

    /// <summary>Blocks are on their way.</summary>
    public bool m_isConveyMove => movingUntil > stage.Clock.Time + 1e-4;

    public void AddConveyDrawingBlock(int x, int y) => drawn.Add(x, y);

    public void ClearConveyDrawingBlock() => drawn.Clear();

    /// <summary>Marks the belts that lie on closed loops.</summary>
    public void FindCircuits()
    {
        for (var y = 0; y <= Board.yMax; y++)
        {
            for (var x = 0; x <= Board.xMax; x++)
            {
                if (IsMovingBelt(board.cells[x, y]))
                    CheckCircuit(board.cells[x, y]);
            }
        }
    }

    void CheckCircuit(CellInfo start)
    {
        var visited = new CellSet();
        var cell = start;
        var length = 0;
        while (visited.Add(cell.Pos))
        {
            length++;
            var next = board.getCellInfo(cell.Pos + Step(cell.tileKind));
            if (next == null || !IsMovingBelt(next))
                return;
            cell = next;
        }
        // A belt that points back at the one before it is no loop.
        if (cell != start || length <= 2)
            return;
        do
        {
            cell.isCircuit = true;
            cell = board.cells[cell.Pos + Step(cell.tileKind)];
        }
        while (cell != start);
    }

    /// <summary>Carries every block that can move by one cell. Returns whether one was carried onto a black hole.</summary>
    public bool CheckMovingConvey()
    {
        var intoBlackHole = false;
        var moved = false;
        foreach (var onCircuits in (ReadOnlySpan<bool>)[true, false])
        {
            received.Clear();
            for (var y = 0; y <= Board.yMax; y++)
            {
                for (var x = 0; x <= Board.xMax; x++)
                {
                    var cell = board.cells[x, y];
                    if (!IsStart(cell) || received.Contains(cell.Pos))
                        continue;
                    chain.Clear();
                    if (!CheckConveyable(cell, cell, onCircuits))
                        continue;
                    moved = true;
                    intoBlackHole |= MoveConveyBlock();
                }
            }
        }
        ClearConveyDrawingBlock();
        if (moved)
            stage.View.Sound("game_block_movingtile");
        return intoBlackHole;
    }

    static bool IsStart(CellInfo cell) =>
        IsMovingBelt(cell) && cell.block is { } block && !Holds(block)
        && (cell.dolStat == EN_DSTAT.FIRM || block.fromThunder);

    /// <summary>Whether the block of a cell can move on; with it all blocks in front of it, up to a free cell or around the loop.</summary>
    bool CheckConveyable(CellInfo start, CellInfo cell, bool onCircuits)
    {
        if (cell.isCircuit != onCircuits || !IsMovingBelt(cell) || drawn.Contains(cell.Pos)
            || cell.block is not { } block || Holds(block))
            return false;
        if (board.getCellInfo(cell.Pos + Step(cell.tileKind)) is not { dolStat: not EN_DSTAT.NA } target
            || received.Contains(target.Pos))
            return false;
        if (target.block != null)
        {
            if (!onCircuits && (target.isCircuit || IsLookingAtMe(cell, target)))
                return false;
            if (!(onCircuits && target == start) && !CheckConveyable(start, target, onCircuits))
                return false;
        }
        received.Add(target.Pos);
        chain.Add((target, cell));
        return true;
    }

    /// <summary>Moves the blocks of a chain: all leave their cells before one is set down.</summary>
    bool MoveConveyBlock()
    {
        snapshots.Clear();
        foreach (var (_, from) in chain)
        {
            var block = from.block!;
            if (from.dolStat == EN_DSTAT.FALL && block.fromThunder)
            {
                block.ignoreFirm = false;
                board.MakeSingleDolFirm(from.x, from.y);
            }
            snapshots.Add(new SnapshotInfo(block, from.dolID, from.dolKind, from.dolStat, from.stuck));
        }
        foreach (var (_, from) in chain)
            from.makeEmptyBlock();
        movingUntil = stage.Clock.Time + stage.motion.blockDropTime;

        var intoBlackHole = false;
        for (var i = 0; i < chain.Count; i++)
        {
            var to = chain[i].To;
            var (block, id, kind, state, stuck) = snapshots[i];
            to.block = block;
            to.dolID = id;
            to.dolKind = kind;
            to.dolStat = state;
            to.stuck = stuck;
            if (EnumUtility.isMoveDol(kind) && !block.isCapsulaState)
                stage.walkers.AddGhostFromMoveTile(to.Pos);
            stage.motion.PlayMove(block, to.Pos, stage.motion.blockDropTime, moveAnim: false, changeDepth: false);
            stage.motion.PressBubble(board.getCellInfo(to.x, to.y - 1));
            intoBlackHole |= to.subType == EN_SUB.BLACKHOLE && block.isNormalNeutronBlock;
        }
        return intoBlackHole;
    }

    /// <summary>Makes a falling block rest on its belt. The rest of its group falls on, each block by itself.</summary>
    public void MakeConveySingleDolFirm(int x, int y)
    {
        var cell = board.cells[x, y];
        var oldId = cell.dolID;
        cell.dolID = board.NextTempId();
        if (cell.block is not { } block)
            return;
        block.ignoreFirm = false;
        if (board.IsConveyTile(x, y))
        {
            cell.dolStat = EN_DSTAT.FIRM;
            block.SetFirm(FirmType.firm);
            stage.motion.PressBubble(board.getCellInfo(x, y - 1));
            cell.stuck = Holds(block);
            if (EnumUtility.IsIronDol(cell.dolKind))
                stage.View.Effect("Particle_IronBlock_fx", cell.Pos);
        }
        ReleaseFrom(x - 1, y, oldId);
        ReleaseFrom(x + 1, y, oldId);
        ReleaseFrom(x, y - 1, oldId);
        ReleaseFrom(x, y + 1, oldId);
    }

    void ReleaseFrom(int x, int y, int groupId)
    {
        if (board.getCellInfo(x, y) is { dolStat: EN_DSTAT.FALL } cell && cell.dolID == groupId)
            MakeConveySingleDolFirm(x, y);
    }

    static bool IsMovingBelt(CellInfo cell) => cell.tileKind is >= EN_TILE.CONVEYLEFT and <= EN_TILE.CONVEYDOWN;

    /// <summary>Iron without a paper box and chained blocks hold on to their cell.</summary>
    static bool Holds(Block block) =>
        block.chainStat > 0 || (EnumUtility.IsIronDol(block.dolKind) && block.paperBoxStat == 0);

    /// <summary>The other cell's belt would bring its block here.</summary>
    static bool IsLookingAtMe(CellInfo me, CellInfo other) =>
        IsMovingBelt(other) && other.Pos + Step(other.tileKind) == me.Pos;

    static CellPos Step(EN_TILE belt) => belt switch
    {
        EN_TILE.CONVEYLEFT => CellPos.Left,
        EN_TILE.CONVEYUP => CellPos.Up,
        EN_TILE.CONVEYRIGHT => CellPos.Right,
        _ => CellPos.Down,
    };

    readonly record struct SnapshotInfo(Block Block, int Id, EN_DOL Kind, EN_DSTAT State, bool Stuck);
}
