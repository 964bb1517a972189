namespace Zuno.Puzzle;

/// <summary>Every block that leaves the board through play goes through here: its cap takes the hit first, then its kind decides.</summary>
public sealed class BlockBursts
{
    const float SplashSeconds = 0.6f;

    readonly Stage stage;
    readonly CapHits caps;
    readonly KindHits kinds;
    readonly Action endSplash;
    double splashedAt = -1;

    internal BlockBursts(Stage stage)
    {
        this.stage = stage;
        caps = new CapHits(stage);
        kinds = new KindHits(stage);
        endSplash = () => b_Splashing = false;
    }

    /// <summary>A splash shows. Bombs wait for its end.</summary>
    public bool b_Splashing { get; private set; }

    /// <param name="seq">What hit the block.</param>
    public void BurstGem(int x, int y, EN_BSTSQ seq)
    {
        if (stage.board.getCellInfo(x, y) is not { } cell)
            return;
        if (stage.finder.list_FireCrackerTargetPos.Contains(cell.Pos))
            ShowSplash();
        if (cell.block is not { } block)
            return;
        if (seq is EN_BSTSQ.NONE or EN_BSTSQ.TARGTING)
        {
            // What was taken as a target is somebody else's by now.
            if (seq == EN_BSTSQ.NONE)
                block.Burst();
            cell.makeEmptyBlock();
            return;
        }
        if (caps.Absorb(cell, block, seq, out var capScore) || kinds.Resist(cell, block, seq))
            return;
        Remove(cell, block, seq, capScore);
    }

    /// <summary>The block really goes: it counts, scores and leaves its cell.</summary>
    void Remove(CellInfo cell, Block block, EN_BSTSQ seq, int capScore)
    {
        var kind = cell.dolKind;
        if (stage.bombs.flagNuclearBurst)
            stage.bombs.list_NuclearSplashPos.Add(cell.Pos);
        if (seq is EN_BSTSQ.SPLASH or EN_BSTSQ.KILL)
            PlayCrush(kind);
        if (kind > EN_DOL.BOMB_MAX && kind != EN_DOL.CHURROS)
            stage.View.QuestSpecialBlock();
        var score = stage.scoring.computeDolScore(kind);
        stage.missionCount.CountBlock(kind, cell.Pos);
        processBurstEffect(block, cell.Pos, seq, score + capScore);
        block.Burst();
        cell.makeEmptyBlock();
    }

    void PlayCrush(EN_DOL kind)
    {
        if (stage.lastBonus.lastBonusCoinTime
            || kind is EN_DOL.CRACKER_RED or EN_DOL.CRACKER_BLUE or EN_DOL.FEVER or EN_DOL.KAVUMASK)
            return;
        stage.View.Sound(stage.fever.IsFeverTime ? "cl_fever_block_crush"
            : kind == EN_DOL.BLACKHOLE ? "game_block_blackhole_pop" : "game_block_crush");
    }

    /// <summary>Shows a hit or a burst. A score of -1 isn't shown.</summary>
    public void processBurstEffect(Block block, CellPos at, EN_BSTSQ seq, int score)
    {
        if (seq is EN_BSTSQ.SPLASH or EN_BSTSQ.KILL)
            ShowSplash();
        stage.View.BlockBurst(block, at, seq, score);
    }

    void ShowSplash()
    {
        if (b_Splashing && splashedAt == stage.Clock.Time)
            return;
        b_Splashing = true;
        splashedAt = stage.Clock.Time;
        stage.Clock.After(SplashSeconds, endSplash);
    }

    /// <summary>Resting bubbles with a block on them start to burst.</summary>
    public void CheckPressedBubble()
    {
        for (var y = stage.board.validBtm; y < stage.board.validTop; y++)
        {
            for (var x = stage.board.validLeft; x <= stage.board.validRight; x++)
            {
                if (stage.board.cells[x, y].dolKind == EN_DOL.BUBBLE && stage.board.getBlock(x, y + 1) != null)
                    stage.motion.PressBubble(stage.board.cells[x, y]);
            }
        }
    }
}
