using Zuno.Engine;

namespace Zuno.Puzzle;

/// <summary>One blast: its bombs hit their cells, its rockets land, its crackers burst in waves.</summary>
sealed class Blasts(Stage stage, Bombs bombs)
{
    const float MarkSeconds = 0.1f;

    readonly SplashPatterns patterns = new(bombs);
    readonly NuclearBurst nuclear = new(stage, bombs);
    readonly CrackerWaves crackers = new(stage, bombs);
    readonly Rockets rockets = new(stage);

    /// <summary>Bombs that a hit of this blast changed without taking them.</summary>
    CellSet changed;

    public IEnumerator<Wait> Blast(float seconds)
    {
        yield return Wait.Run(normalBomb(seconds));
        yield return Wait.Run(crackers.crackerBomb());
    }

    IEnumerator<Wait> normalBomb(float seconds)
    {
        // Nuclear bombs take their rows first; the others of the blast follow.
        for (var i = 0; i < bombs.Current.Count; i++)
        {
            if (bombs.KindAt(bombs.Current[i]) == EN_DOL.NUCLEAR)
                yield return Wait.Run(nuclear.NuclearBurstRoutine(bombs.Current[i]));
        }
        if (!SetOff())
            yield break;
        yield return Wait.Seconds(MarkSeconds);
        Mark();
        yield return Wait.Seconds(seconds);
        if (rockets.SecondsToLanding is > 0 and var left)
            yield return Wait.Seconds(left);
        stage.View.BlastHits(bombs.mBurstSplashPos);
        foreach (var pos in bombs.mBurstSplashPos)
            stage.towers.SetBackTowerTile(pos);
        burstCustomList();
    }

    /// <summary>Gathers the cells that the bombs hit. Returns whether there was a bomb with an area or a rocket.</summary>
    bool SetOff()
    {
        var any = false;
        for (var i = 0; i < bombs.Current.Count; i++)
        {
            var at = bombs.Current[i];
            var kind = bombs.KindAt(at);
            if (kind == EN_DOL.FIRECRACKER)
                bombs.AddSplash(rockets.ProcessFlyFireCracker(at));
            else if (EffectOf(kind) is { } effect)
                stage.View.Effect(effect, at);
            else
                continue;
            any = true;
            if (kind == EN_DOL.BOMB_CUBE)
                stage.statistics.CollectBlackBomb++;
            if (EnumUtility.isBlackRedBombDol(kind))
                stage.statistics.CollectBlackRedBomb++;
            patterns.Splash(at, kind);
        }
        return any;
    }

    internal static string? EffectOf(EN_DOL kind) => kind switch
    {
        EN_DOL.BOMB_HARDEN => "Item_Gumbomb",
        EN_DOL.BOMB_CUBE => "Item_Cubebomb",
        EN_DOL.BOMB_VERT => "Item_bluelinebomb",
        EN_DOL.BOMB_HORZ => "Item_redlinebomb",
        EN_DOL.BOMB_SUPER => "Item_Superbomb",
        EN_DOL.BOMB_THREEVERT => "Item_threevertbomb",
        _ => null,
    };

    void Mark()
    {
        foreach (var pos in bombs.mBurstSplashPos)
        {
            if (stage.board.cells[pos].block is { paperBoxStat: 0, dolKind: not EN_DOL.GHOST } block)
                block.setBlockAnimation(BlockAnimationState.BORN);
        }
        stage.View.BlastMarked(bombs.mBurstSplashPos);
    }

    /// <summary>Bursts the cells of the blast in their order.</summary>
    void burstCustomList()
    {
        changed.Clear();
        // A hit may add cells to the list.
        for (var i = 0; i < bombs.mBurstSplashPos.Count; i++)
            Hit(stage.board.cells[bombs.mBurstSplashPos[i]]);
        stage.View.BoardShaken();
    }

    void Hit(CellInfo cell)
    {
        if (cell.block is { isCapsulaState: false, dolKind: EN_DOL.CRACKER_RED or EN_DOL.CRACKER_BLUE } cracker)
        {
            // It bursts in the wave of its colour.
            cracker.dealDamage(3);
            bombs.addBomb(cell.Pos, cracker.dolKind);
        }
        else if (cell.block is { } block && Bombs.Chains(block.dolKind))
        {
            HitBomb(cell, block);
        }
        else
        {
            stage.bursts.BurstGem(cell.x, cell.y, EN_BSTSQ.SPLASH);
        }
    }

    /// <summary>A bomb whose cap took an earlier hit of this blast is hit once more, until a hit changes nothing.</summary>
    void HitBomb(CellInfo cell, Block bomb)
    {
        if (changed.Contains(cell.Pos))
            bombs.AddSplash(cell.Pos);
        var cap = bomb.dolCap;
        stage.bursts.BurstGem(cell.x, cell.y, EN_BSTSQ.SPLASH);
        if (cell.block == bomb && bomb.dolCap == cap)
            changed.Remove(cell.Pos);
        else
            changed.Add(cell.Pos);
    }
}
