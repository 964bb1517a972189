namespace Zuno.Puzzle;

/// <summary>Chains, ice and paper boxes take hits for the block under them.</summary>
public sealed class CapHits(Stage stage)
{
    const int StrongHit = 3;

    /// <summary>What takes the block takes all of its cap, so that both count.</summary>
    const int WholeCap = 5;

    /// <summary>Hits the cap of a block. Returns whether the burst stops at it.</summary>
    /// <param name="score">The points of a cap that broke together with its block.</param>
    public bool Absorb(CellInfo cell, Block block, EN_BSTSQ seq, out int score)
    {
        score = 0;
        if (block.chainStat + block.iceStat + block.paperBoxStat == 0)
            return false;
        var boxed = block.paperBoxStat > 0;
        if (boxed && seq == EN_BSTSQ.COLORBOMB)
            return true;
        var cap = block.dolCap;
        var goesThrough = seq is EN_BSTSQ.KILL or EN_BSTSQ.COLORBOMB;
        var damage = goesThrough ? WholeCap : seq == EN_BSTSQ.SPLASH ? StrongHit : 1;
        if (!block.dealDamageCapsule(damage, cell.x, cell.y))
        {
            var points = stage.scoring.computeCapsuleScore(cap);
            if (goesThrough)
                score = points;
            Free(cell, block, boxed, goesThrough);
        }
        return !goesThrough;
    }

    /// <summary>The cap is gone: iron sticks to its cell now, other blocks no longer do.</summary>
    void Free(CellInfo cell, Block block, bool boxed, bool bursts)
    {
        if (!EnumUtility.IsIronDol(cell.dolKind))
        {
            cell.stuck = false;
        }
        else if (boxed && !bursts)
        {
            cell.stuck = true;
            cell.dolStat = EN_DSTAT.FIRM;
            block.ignoreFirm = false;
            block.SetFirm(FirmType.firm);
        }
        if (boxed && cell.dolKind == EN_DOL.BUBBLE)
            stage.bursts.CheckPressedBubble();
    }
}
