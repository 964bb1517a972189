using Zuno.Engine;

namespace Zuno.Puzzle;

/// <summary>Moves blocks on the stage clock, and does what happens when a move ends.</summary>
public sealed class BlockMotion(Stage stage)
{
    const float PipeEnterSeconds = 0.066f;
    const float PipeInsideSeconds = 0.1f;
    const float PipeLeaveSeconds = 0.1f;
    const float PipeGrowSeconds = 0.133f;

    /// <summary>From a block's entry into pipes to its rest behind them.</summary>
    public const float PassageSeconds = PipeEnterSeconds + PipeInsideSeconds + PipeLeaveSeconds + PipeGrowSeconds;

    /// <summary>Between the moment at which a bubble is squeezed and its burst.</summary>
    public const float BubbleBurstSeconds = 2;

    readonly List<CellInfo> pipes = new(IngameDefines.ySize);

    /// <summary>Seconds of a fall or a move by one cell.</summary>
    public float blockDropTime = 0.3f;

    /// <summary>Seconds of the drop from the edge of the board.</summary>
    public float supplyBlockTime = 0.5f;

    public void InitPosition(Block block, CellPos at) => stage.View.BlockPlaced(block, at);

    public void PlayMove(Block block, CellPos to, float seconds, bool moveAnim, bool changeDepth)
    {
        block.MovingUntil = stage.Clock.Time + seconds;
        stage.View.BlockMoved(block, to, seconds, moveAnim, changeDepth);
        FollowMove(block, seconds);
    }

    /// <summary>Drops a new block into its cell from the edge of the board.</summary>
    public void PlaySupply(Block block, CellPos to, bool firm)
    {
        block.MovingUntil = stage.Clock.Time + supplyBlockTime;
        stage.View.BlockSupplied(block, to, supplyBlockTime, firm);
        if (firm)
            FollowMove(block, supplyBlockTime);
    }

    /// <summary>Draws a block, which has left its cell, into a black hole and removes it there.</summary>
    public void PlayBlackHoleBlockInhale(Block block, CellPos from, CellPos into, float seconds)
    {
        stage.View.BlockInhaled(block, from, into, seconds);
        stage.Clock.After(seconds, block.Burst);
    }

    /// <summary>Only bubbles, ghosts and eaters change the board when they arrive.</summary>
    void FollowMove(Block block, float seconds)
    {
        if (block.dolKind == EN_DOL.BUBBLE || EnumUtility.isMoveDol(block.dolKind))
            stage.Clock.Start(Cor_MoveEnd(block, seconds));
    }

    IEnumerator<Wait> Cor_MoveEnd(Block block, float seconds)
    {
        yield return Wait.Seconds(seconds);
        if (block.Cell is not { } cell || block.isBlockMoving)
            yield break;
        var above = stage.board.getCellInfo(cell.x, cell.y + 1);
        var below = stage.board.getCellInfo(cell.x, cell.y - 1);
        if (block.dolKind != EN_DOL.BUBBLE)
            PressBubble(below);
        else if (above is { block: not null, dolStat: EN_DSTAT.FIRM } && below?.block != null)
            DelayAutoBurstBubbleBlock(block);
    }

    /// <summary>Starts the burst of a resting bubble in this cell.</summary>
    public void PressBubble(CellInfo? cell)
    {
        if (cell is { dolKind: EN_DOL.BUBBLE, dolStat: EN_DSTAT.FIRM, block: { } bubble })
            DelayAutoBurstBubbleBlock(bubble);
    }

    /// <summary>The bubble bursts after a while, unless it gets a cap before.</summary>
    public void DelayAutoBurstBubbleBlock(Block bubble, float delay = BubbleBurstSeconds)
    {
        if (bubble.isBlockDelayBursting || !bubble.isNormalBubbleBlock)
            return;
        bubble.isBlockDelayBursting = true;
        stage.View.BubbleSqueezed(bubble);
        stage.Clock.Start(ref bubble.DelayedBurst, Cor_DelayedBurst(bubble, delay));
    }

    IEnumerator<Wait> Cor_DelayedBurst(Block bubble, float delay)
    {
        yield return Wait.Seconds(delay);
        if (bubble.Cell is { } cell)
            stage.bursts.BurstGem(cell.x, cell.y, EN_BSTSQ.SINGLE);
        bubble.isBlockDelayBursting = false;
    }

    /// <summary>A bubble that got a cap stays.</summary>
    public void CancelAutoBurstBubbleBlock(Block block)
    {
        if (block is not { dolKind: EN_DOL.BUBBLE, isCapsulaState: true, DelayedBurst.Running: true })
            return;
        block.DelayedBurst.Stop();
        block.isBlockDelayBursting = false;
        block.setBlockAnimation(BlockAnimationState.FIRM);
    }

    /// <summary>Leads a block from its cell through the pipes of its column to the target. The caller moves the cell's content right after.</summary>
    /// <param name="pipe">The kind of the last pipe: falling ones drop the block at their end, firm ones settle it.</param>
    public void doPassingAnimation(Block block, CellPos target, EN_TILE pipe)
    {
        block.Passage?.Stop();
        block.MovingUntil = stage.Clock.Time + PassageSeconds;
        var falls = pipe is >= EN_TILE.PASSING_FALL and <= EN_TILE.PASSING_FALL_RIGHT;
        if (falls && block.dolKind != EN_DOL.HARDEN)
            block.ignoreFirm = true;
        CollectPipes(block.Cell!.Pos, target);
        stage.View.BlockPassing(block, target, pipe, pipes);
        var last = pipes.Count == 0 ? null : pipes[^1].tile;
        stage.Clock.Start(ref block.Passage, Cor_Passage(block, last, falls));
    }

    /// <summary>The straight pipes above the target row, then the bent ones down to it.</summary>
    void CollectPipes(CellPos start, CellPos target)
    {
        pipes.Clear();
        for (var y = start.Y; y > target.Y; y--)
        {
            var cell = stage.board.cells[start.X, y];
            if (cell.tileKind is EN_TILE.PASSING_FIRM or EN_TILE.PASSING_FALL)
                pipes.Add(cell);
        }
        for (var y = start.Y; y >= target.Y; y--)
        {
            var cell = stage.board.cells[start.X, y];
            if (cell.tileKind is EN_TILE.PASSING_FIRM_LEFT or EN_TILE.PASSING_FIRM_RIGHT
                or EN_TILE.PASSING_FALL_LEFT or EN_TILE.PASSING_FALL_RIGHT)
                pipes.Add(cell);
        }
    }

    IEnumerator<Wait> Cor_Passage(Block block, Tile? last, bool falls)
    {
        yield return Wait.Seconds(PipeEnterSeconds);
        if (last is { tilePipeOpt: not EN_TILE_PIPE_OPT.NONE })
            GiveCap(block, last);
        yield return Wait.Seconds(PipeInsideSeconds + PipeLeaveSeconds + PipeGrowSeconds);
        if (block.Cell is not { } cell)
            yield break;
        if (falls)
            stage.board.BreakCell(cell.x, cell.y, stage.board.NextTempId(), isPassingFall: true);
        else if (last != null)
            block.SetFirm(FirmType.firm);
    }

    void GiveCap(Block block, Tile pipe)
    {
        block.setupCapsuleStat((BlockCap)(((int)pipe.tilePipeOpt - 1) * 10 + pipe.pipeHP));
        block.setupCapsule(b_GenSound: true);
        if (block.Cell is { } cell)
            stage.settling.MakeDolFirm(cell.x, cell.y, cell.dolID, 0);
        CancelAutoBurstBubbleBlock(block);
    }
}
