using Zuno.Engine;

namespace Zuno.Puzzle;

/// <summary>What a hammer does to a block, and what the board does after the blow.</summary>
public sealed class HammerHits(Stage stage)
{
    const int BombDamage = 3;
    const float SwallowSeconds = 0.7f;
    const float BombSeconds = 0.7f;

    /// <summary>A black hole swallows what the blow has freed.</summary>
    bool b_LollipopBurst;

    /// <summary>The bombs that the last blow set off are through.</summary>
    public bool BombsEnded { get; private set; } = true;

    public void processAllHammerBurst(CellInfo cell, bool isKingHammer)
    {
        if (cell.block is not { } block)
            return;
        var (x, y) = cell.Pos;
        var wasCapped = block.isCapsulaState;
        var seq = isKingHammer ? EN_BSTSQ.KILL : EN_BSTSQ.SPLASH;
        var kind = cell.dolKind;
        if (IsBomb(kind))
        {
            HitBomb(cell, block, seq, isKingHammer);
            return;
        }
        stage.bursts.BurstGem(x, y, kind == EN_DOL.GHOST && !wasCapped ? EN_BSTSQ.KILL : seq);
        if (!wasCapped || cell.block != block)
            return;
        if (kind == EN_DOL.BUBBLE && stage.board.getBlock(x, y + 1) != null)
            stage.motion.DelayAutoBurstBubbleBlock(block);
        else if (stage.blackHoles.Catch(cell))
            b_LollipopBurst = true;
    }

    /// <summary>A free bomb goes off. Only the king hammer reaches one through its cap.</summary>
    void HitBomb(CellInfo cell, Block block, EN_BSTSQ seq, bool isKingHammer)
    {
        if (block.isCapsulaState && !isKingHammer)
        {
            stage.bursts.BurstGem(cell.x, cell.y, seq);
            return;
        }
        if (block.isCapsulaState)
            block.dealDamageCapsule(BombDamage, cell.x, cell.y);
        else
            block.dealDamage(BombDamage);
        stage.bombs.addBomb(cell.Pos, cell.dolKind);
        stage.bombs.mBurstSplashPos.Add(cell.Pos);
        if (cell.dolKind == EN_DOL.FIRECRACKER)
            stage.bursts.BurstGem(cell.x, cell.y, seq);
    }

    /// <summary>The common end of every blow: bombs, generators and caps follow, and the stage looks whether it is won.</summary>
    public IEnumerator<Wait> Cor_EndAllHammerBurst()
    {
        BombsEnded = false;
        if (b_LollipopBurst)
            yield return Wait.Seconds(SwallowSeconds);
        b_LollipopBurst = false;
        yield return Wait.Run(stage.bombs.processBomb(0, BombSeconds));
        BombsEnded = true;
        yield return Wait.Run(stage.blastEnds.FollowBlast());
        if (stage.gameState == GameState.GS_BIGKINGHAMMER)
            yield return Wait.Until(() => stage.gameState != GameState.GS_BIGKINGHAMMER);
        stage.drops.ProcessKeyBoxEffect();
        stage.drops.ProcessChurrosEffect();
        stage.missionCount.refreshMissionCount();
        yield return Wait.Run(stage.thunder.BreakAwayInBurst());
        if (stage.board.isSweeped())
            stage.Clock.Start(stage.sweep.DisplaySweepRoutine());
        // Whether it is lost shows when the board is at rest: the last piece may still be falling.
        stage.ends.TestMission();
    }

    static bool IsBomb(EN_DOL kind) => EnumUtility.isBombDol(kind)
        || kind is EN_DOL.NUCLEAR or EN_DOL.CRACKER_RED or EN_DOL.CRACKER_BLUE or EN_DOL.FIRECRACKER;
}
