using Zuno.Engine;

namespace Zuno.Puzzle;

/// <summary>Feeds new rows into the board after a burst, by the stage's way of supply.</summary>
public sealed class Supply(Stage stage)
{
    const float PushUpSeconds = 0.3f;
    const float LandSeconds = 0.8f;

    readonly SupplyRows rows = stage.supplyRows;

    public IEnumerator<Wait> processSupply(int burstLineCount)
    {
        stage.step.Restart();
        var lines = LinesFor(rows.supplyType, burstLineCount);
        if (lines == 0 || rows.sizeSupply == 0)
            yield break;
        int made;
        if (rows.supplyType is EN_SUPPLY.FILL_BTM or EN_SUPPLY.ITEM_BTM)
        {
            yield return Wait.Seconds(PushUpSeconds);
            stage.falls.ShiftAllUp(lines);
            made = SupplyLinesBtm(lines);
            stage.View.Sound("game_block_down");
        }
        else if (rows.supplyType is EN_SUPPLY.FILL_ANY or EN_SUPPLY.ITEM_ANY)
        {
            made = SupplyLinesAny(lines);
        }
        else
        {
            made = SupplyLinesTop(lines);
        }
        if (made == 0)
            yield break;
        stage.View.Sound("game_block_add", LandSeconds);
        if (rows.supplyType == EN_SUPPLY.FILL_FALL)
            stage.View.Sound("game_block_down_electric", LandSeconds);
    }

    /// <summary>As many rows as burst, or as many as producing blocks did. From the bottom comes one at a time.</summary>
    int LinesFor(EN_SUPPLY type, int burstLineCount) => type switch
    {
        EN_SUPPLY.FILL_BTM => 1,
        EN_SUPPLY.FILL_TOP or EN_SUPPLY.FILL_FALL or EN_SUPPLY.FILL_ANY => burstLineCount,
        EN_SUPPLY.FILL_MAX or EN_SUPPLY.ITEM_TOP or EN_SUPPLY.ITEM_FALL or EN_SUPPLY.ITEM_BTM or EN_SUPPLY.ITEM_ANY =>
            stage.rows.producingCnt,
        _ => 0,
    };

    /// <summary>Fills rows from the top, the lowest of them first. Returns the number of blocks.</summary>
    public int SupplyLinesTop(int lines)
    {
        var made = 0;
        for (var off = lines - 1; off >= 0 && rows.sizeSupply > 0; off--)
            made += SupplyOneLineTop(off);
        return made;
    }

    int SupplyOneLineTop(int off)
    {
        var made = rows.MakeCurrentSupplyLine(stage.board.validTop - off, rows.flagSupplyFirm, checkPath: off > 0);
        NextRow();
        return made;
    }

    /// <summary>Fills rows from the bottom; the supply is read backwards.</summary>
    int SupplyLinesBtm(int lines)
    {
        var made = 0;
        for (var off = lines - 1; off >= 0 && rows.sizeSupply > 0; off--)
            made += SupplyOneLineBottom(off);
        return made;
    }

    int SupplyOneLineBottom(int off)
    {
        var made = rows.MakeCurrentSupplyLine(stage.board.validBtm + off, firm: true, checkPath: false);
        if (--rows.idxSupply >= 0)
            return made;
        rows.idxSupply = rows.sizeSupply - 1;
        stage.generation.UpdateOptGenToggle();
        return made;
    }

    /// <summary>Scatters the blocks of rows over free cells.</summary>
    int SupplyLinesAny(int lines)
    {
        var made = 0;
        for (var i = 0; i < lines && rows.sizeSupply > 0; i++)
            made += SupplyOneLineAnywhere();
        return made;
    }

    /// <summary>With the row comes a producing block when those call for supply.</summary>
    int SupplyOneLineAnywhere()
    {
        var made = 0;
        if (rows.supplyType == EN_SUPPLY.ITEM_ANY)
        {
            MustGenDolAnywhere(EN_CNST.PRODUCING, null);
            made++;
        }
        for (var x = 0; x <= Board.xMax; x++)
        {
            if (rows.mapSupply[x, rows.idxSupply] is not { } entry)
                continue;
            MustGenDolAnywhere(entry.cnst, entry);
            made++;
        }
        NextRow();
        return made;
    }

    void NextRow()
    {
        if (++rows.idxSupply < rows.sizeSupply)
            return;
        rows.idxSupply = 0;
        stage.generation.UpdateOptGenToggle();
    }

    /// <summary>Places a block in any free cell; on a full board there is none.</summary>
    void MustGenDolAnywhere(EN_CNST cnst, GenInfo? entry)
    {
        var (x, y) = stage.finder.FindRandomEmptyBlockPosition();
        MustGenDolAnywhere(x, y, cnst, entry);
    }

    /// <summary>Places a block in a cell, if it is free. Bubbles in it and below it are squeezed.</summary>
    public bool MustGenDolAnywhere(int x, int y, EN_CNST cnst, GenInfo? entry)
    {
        if (!stage.board.AbleToGen(x, y))
            return false;
        if (entry != null)
            stage.generation.GenCompoundBlock(x, y, entry, firm: true);
        else
            stage.generation.GenSimpleBlock(x, y, cnst, BlockCap.None, firm: true);
        if (stage.board.getBlock(x, y) is { dolKind: EN_DOL.BUBBLE } bubble && stage.board.getBlock(x, y + 1) != null)
            stage.motion.DelayAutoBurstBubbleBlock(bubble);
        stage.motion.PressBubble(stage.board.getCellInfo(x, y - 1));
        return true;
    }
}
