using Zuno.Engine;

namespace Zuno.Puzzle;

/// <summary>Trigger tiles: whenever their cell is free after a burst, a new block drops into it.</summary>
public sealed class Triggers(Stage stage)
{
    const float DropSeconds = 0.3f;

    /// <summary>What falls on from its cell, and what rests in it.</summary>
    public readonly Dictionary<CellPos, GenInfo> mTriggerFalls = [], mTriggerFirms = [];

    public void CheckGenCasual()
    {
        Fill(mTriggerFalls, firm: false);
        Fill(mTriggerFirms, firm: true);
    }

    void Fill(Dictionary<CellPos, GenInfo> tiles, bool firm)
    {
        foreach (var (pos, entry) in tiles)
        {
            if (stage.board.AbleToTarget(pos.X, pos.Y)
                && stage.generation.GenCompoundBlock(pos.X, pos.Y, entry, firm) != EN_DOL.NONE)
                stage.Clock.Start(processGenCasual(stage.board.cells[pos], firm));
        }
    }

    IEnumerator<Wait> processGenCasual(CellInfo cell, bool firm)
    {
        var block = cell.block!;
        stage.View.BlockDroppedIn(block, cell.Pos, DropSeconds);
        yield return Wait.Seconds(DropSeconds);
        if (cell.block != block)
            yield break;
        var above = stage.board.getBlock(cell.x, cell.y + 1);
        if (block.dolKind == EN_DOL.BUBBLE && above != null
            && (firm || stage.board.getBlock(cell.x, cell.y - 1) != null))
            stage.motion.DelayAutoBurstBubbleBlock(block);
        else
            stage.motion.PressBubble(stage.board.getCellInfo(cell.x, cell.y - 1));
    }
}
