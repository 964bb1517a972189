using Zuno.Engine;

namespace Zuno.Puzzle;

/// <summary>At the end of a burst, thunder blocks and thunder towers break the columns around them loose.</summary>
public sealed class Thunder(Stage stage)
{
    const float StrikeSeconds = 0.1f;
    const float BreakSeconds = 0.428f;

    /// <summary>The thunder blocks and towers hit since the burst began.</summary>
    public readonly List<CellPos> mThunderBlocks = [];

    /// <summary>The cells that are about to break loose.</summary>
    readonly List<CellPos> trembling = new(IngameDefines.xSize * IngameDefines.ySize);

    public IEnumerator<Wait> BreakAwayInBurst()
    {
        if (mThunderBlocks.Count == 0)
            yield break;
        var struck = mThunderBlocks.ToArray();
        stage.View.BombsGoOff();
        foreach (var pos in struck)
        {
            stage.View.ThunderStrikes(pos);
            stage.View.Sound("game_block_electric");
        }
        yield return Wait.Seconds(StrikeSeconds);
        trembling.Clear();
        foreach (var pos in struck)
            BornColumns(pos.X);
        stage.View.BlastMarked(trembling);
        yield return Wait.Seconds(BreakSeconds);

        stage.View.BoardShaken();
        stage.View.BlastHits(trembling);
        foreach (var pos in struck)
        {
            BreakColumns(pos.X);
            stage.View.Sound("game_block_down_electric");
        }
        stage.View.ThunderEnds(struck);
        stage.View.BombsOver();
    }

    void BornColumns(int center)
    {
        for (var x = Math.Max(center - 1, 0); x <= Math.Min(center + 1, Board.xMax); x++)
        {
            for (var y = Board.yMax; y >= 0; y--)
            {
                var cell = stage.board.cells[x, y];
                if (cell is not { dolStat: EN_DSTAT.FIRM, stuck: false, block: { } block })
                    continue;
                block.setBlockAnimation(BlockAnimationState.BORN);
                trembling.Add(cell.Pos);
            }
        }
    }

    void BreakColumns(int center)
    {
        for (var x = Math.Max(center - 1, 0); x <= Math.Min(center + 1, Board.xMax); x++)
        {
            for (var y = Board.yMax; y >= 0; y--)
            {
                if (stage.board.getBlock(x, y) == null)
                    continue;
                stage.View.Effect("Destroy_block_castanets", new CellPos(x, y));
                Release(x, y);
            }
        }
    }

    /// <summary>Lets the block of a cell fall by itself. False for iron and chained blocks, which hold.</summary>
    public bool Release(int x, int y)
    {
        if (!stage.board.BreakCell(x, y, stage.board.NextTempId()))
            return false;
        stage.board.cells[x, y].block!.fromThunder = true;
        return true;
    }
}
