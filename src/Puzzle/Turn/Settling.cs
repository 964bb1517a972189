namespace Zuno.Puzzle;

/// <summary>Lets falling blocks descend, and settles those that rest on something.</summary>
public sealed class Settling(Stage stage)
{
    const float LandSeconds = 0.4f;

    readonly Board board = stage.board;

    /// <summary>The last pass found a block that a black hole catches.</summary>
    public bool b_LollipopBurst;

    /// <summary>Settles every falling block that rests on something. Returns whether one did.</summary>
    public bool CheckAllObjectFirm()
    {
        b_LollipopBurst = false;
        if (!board.anyBlockFalling)
            return false;
        var settled = false;
        for (var y = 0; y <= Board.yMax; y++)
        {
            for (var x = 0; x <= Board.xMax; x++)
            {
                if (board.cells[x, y] is { dolStat: EN_DSTAT.FALL, block: not null } cell)
                    settled |= Settle(cell, cell.block);
            }
        }
        if (settled)
            stage.View.Sound("game_block_add", LandSeconds);
        return settled;
    }

    bool Settle(CellInfo cell, Block block)
    {
        var (x, y) = cell.Pos;
        if (cell.subType == EN_SUB.BLACKHOLE && block.isNormalNeutronBlock)
        {
            b_LollipopBurst = true;
            stage.blackHoles.Catch(cell);
            return false;
        }
        var settled = false;
        if (cell.dolKind == EN_DOL.HARDEN && !block.fromThunder)
        {
            MakeDolFirm(x, y, cell.dolID);
            settled = true;
        }
        if (board.IsConveyTile(x, y))
        {
            // A belt moves what thunder dropped onto it before that settles.
            if (block.fromThunder)
            {
                block.fromThunder = false;
                return settled;
            }
            stage.belts.MakeConveySingleDolFirm(x, y);
            return true;
        }
        if (!board.IsDolFirm(x, y - 1))
            return settled;
        block.ignoreFirm = false;
        MakeDolFirm(x, y, cell.dolID);
        block.fromThunder = false;
        return true;
    }

    /// <summary>Settles the block of a cell, and with it the falling cells of the same group that touch.</summary>
    public void MakeDolFirm(int x, int y, int id, int depth = 0)
    {
        var cell = board.cells[x, y];
        if (cell.block is not { ignoreFirm: false } block)
            return;
        cell.dolStat = EN_DSTAT.FIRM;
        block.SetFirm(FirmType.firm);
        if (depth == 0)
            HoldIron(cell, block);
        if (y > 0)
            stage.motion.PressBubble(board.cells[x, y - 1]);
        SettlePart(x - 1, y, id, depth);
        SettlePart(x + 1, y, id, depth);
        SettlePart(x, y - 1, id, depth);
        SettlePart(x, y + 1, id, depth);
    }

    void SettlePart(int x, int y, int id, int depth)
    {
        if (board.IsDolMove(x, y) && board.cells[x, y].dolID == id)
            MakeDolFirm(x, y, id, depth + 1);
    }

    /// <summary>Iron and chained blocks stick to the cell in which they come to rest.</summary>
    void HoldIron(CellInfo cell, Block block)
    {
        if (EnumUtility.IsIronDol(cell.dolKind))
        {
            cell.stuck = block.paperBoxStat == 0;
            if (cell.stuck)
                stage.View.Effect("Particle_IronBlock_fx", cell.Pos);
        }
        cell.stuck |= block.chainStat > 0;
    }

    /// <summary>Settles everything, also in mid-air: before a clear display begins.</summary>
    public void MakeAllDolFirm()
    {
        for (var y = board.validBtm; y <= board.validTop; y++)
        {
            for (var x = board.validLeft; x <= board.validRight; x++)
                MakeDolFirm(x, y, board.cells[x, y].dolID);
        }
    }

    /// <summary>Moves every falling block one cell down where there is room.</summary>
    public void MakeAllFalling()
    {
        if (!board.anyBlockFalling)
            return;
        var moved = false;
        for (var y = 1; y <= board.validTop; y++)
        {
            for (var x = 0; x <= Board.xMax; x++)
                moved |= MakeOneFalling(x, y);
        }
        if (moved)
            stage.View.Sound("game_block_down");
    }

    bool MakeOneFalling(int x, int y)
    {
        // What a black hole has caught stays on its tile until it bursts.
        if (!board.IsDolMove(x, y) || !board.AbleToTarget(x, y - 1)
            || board.cells[x, y].block is not { } block || (block.isBlockDelayBursting && block.isNormalNeutronBlock))
            return false;
        if (block.isNormalNeutronBlock && board.cells[x, y - 1].subType != EN_SUB.BLACKHOLE)
            stage.View.Sound("game_block_candy");
        stage.motion.PlayMove(
            block, new CellPos(x, y - 1), stage.motion.blockDropTime, moveAnim: true, changeDepth: true);
        board.MoveCell(x, y - 1, x, y);
        return true;
    }
}
