/*
 * Decides by kind and by the sort of hit whether a block survives. Resist is the entry: true
 * leaves the block to stand or means that it has been dealt with here, false lets it go. Kinds
 * with strength pass the hit to the block's own damage methods, while others change kind, register
 * a bomb or give something through Give. Bombs, thunder, gifts and gains are only noted on the
 * stage's other objects, which act on them later in the cascade.
 */
namespace Zuno.Puzzle;

/// <summary>What each kind of block does when it is hit: hold out, turn into something else, or give something.</summary>
public sealed class KindHits(Stage stage)
{
    readonly RandomBoxes randomBoxes = new(stage);

    /// <summary>Applies the rule of the block's kind. Returns whether the block stays.</summary>
    public bool Resist(CellInfo cell, Block block, EN_BSTSQ seq)
    {
        // Kept in a local because some branches change the cell's kind.
        var kind = cell.dolKind;
        var splash = seq == EN_BSTSQ.SPLASH;
        var nuclear = stage.bombs.flagNuclearBurst;
        switch (kind)
        {
            case EN_DOL.JUNK or EN_DOL.MUSICNOTE or EN_DOL.TITANIUM or EN_DOL.EATER or EN_DOL.GIMO or EN_DOL.REGEN
                or EN_DOL.GHOST:
                if (nuclear || seq == EN_BSTSQ.KILL)
                    return Crack(cell, block, seq);
                // A splash takes these outright, without counting damage. Other hits take one
                // point, and dealDamage returns true while the block holds.
                return !splash && (kind == EN_DOL.GHOST ? block.dealGhostDamage(1) : block.dealDamage(1));

            case EN_DOL.CRACKER_RED or EN_DOL.CRACKER_BLUE:
                // During fever any hit takes a cracker at once, without damage and without adding
                // its bomb.
                return !stage.fever.IsFeverTime && HitCracker(cell, block, seq, nuclear);

            case >= EN_DOL.BOSS1 and <= EN_DOL.BOSS6:
                // A wave takes 5, a splash 10 and any other hit 1; only a nuclear burst breaks a
                // boss regardless of its strength.
                return nuclear ? Crack(cell, block, seq)
                    : block.dealDamage(seq == EN_BSTSQ.WAVE ? 5 : splash ? 10 : 1);

            case >= EN_DOL.BAC1 and <= EN_DOL.BAC_PD:
                return nuclear ? Crack(cell, block, seq)
                    : !splash && block.dealDamage(seq == EN_BSTSQ.WAVE ? 2 : 1);

            case >= EN_DOL.BAC1_ARM and <= EN_DOL.BAC_PD_ARM:
                // A splash strips any armour, a wave only that of kinds up to BAC5_ARM. Other hits
                // do nothing, and the block stays in every case.
                if (splash || (seq == EN_BSTSQ.WAVE && kind <= EN_DOL.BAC5_ARM))
                {
                    // Shifts the kind by the distance between the two ranges, which must list
                    // their kinds in the same order: BAC1_ARM becomes BAC1, and the kind after it
                    // becomes the one after BAC1.
                    cell.dolKind = kind - (EN_DOL.BAC1_ARM - EN_DOL.BAC1);
                    block.RemoveArmor(cell.dolKind);
                }
                return true;

            case EN_DOL.NEUTRON:
                return seq is not (EN_BSTSQ.KILL or EN_BSTSQ.BLACKHOLE);

            case EN_DOL.BLACKHOLE:
                // A splash takes a black hole only if its cell isn't listed in mBurstSplashPos.
                return seq is not (EN_BSTSQ.KILL or EN_BSTSQ.BLACKHOLE)
                    && !(splash && !stage.bombs.mBurstSplashPos.Contains(cell.Pos));

            case EN_DOL.URANIUM:
                return seq is not (EN_BSTSQ.SPLASH or EN_BSTSQ.KILL);

            case EN_DOL.COAL:
                if (seq == EN_BSTSQ.KILL)
                    return Crack(cell, block, seq);
                if (splash)
                    TurnIntoDiamond(cell, block);
                return true;

            case EN_DOL.METEOR:
                // The block bursts and its cell is emptied right here, so true tells the caller
                // that nothing is left to remove.
                block.Burst();
                cell.makeEmptyBlock();
                return true;

            case EN_DOL.RANDOMBOX:
                return randomBoxes.Open(cell);

            default:
                // Kinds without a rule of their own go at the first hit, whether or not Give has
                // something for them.
                Give(cell, kind);
                return false;
        }
    }

    /// <summary>The block shows the hit and then goes.</summary>
    bool Crack(CellInfo cell, Block block, EN_BSTSQ seq)
    {
        stage.bursts.processBurstEffect(block, cell.Pos, seq, -1);
        return false;
    }

    /// <summary>A broken cracker doesn't go by itself: it bursts in the wave of its colour.</summary>
    bool HitCracker(CellInfo cell, Block block, EN_BSTSQ seq, bool nuclear)
    {
        // In a nuclear burst strength doesn't matter: a splash takes the cracker, and any other
        // hit adds its bomb and leaves it standing.
        if (nuclear)
        {
            if (seq != EN_BSTSQ.SPLASH)
                stage.bombs.addBomb(cell.Pos, cell.dolKind);
            return seq != EN_BSTSQ.SPLASH;
        }
        // A row's hit (SINGLE) that breaks the cracker adds its bomb and still returns true, so it
        // stands until that bomb goes off. A wave that breaks it returns false, and it goes
        // without a bomb.
        var holds = block.dealDamage(1);
        if (seq == EN_BSTSQ.KILL)
            return false;
        if (holds)
            stage.bursts.processBurstEffect(block, cell.Pos, seq, -1);
        else if (seq == EN_BSTSQ.SINGLE)
            stage.bombs.addBomb(cell.Pos, cell.dolKind);
        return holds || seq == EN_BSTSQ.SINGLE;
    }

    void TurnIntoDiamond(CellInfo cell, Block block)
    {
        stage.View.Sound("game_block_coal");
        stage.bursts.processBurstEffect(block, cell.Pos, EN_BSTSQ.SPLASH, -1);
        stage.scoring.computeDolScore(EN_DOL.COAL);
        // Saved before the change of kind and put back after it, so that the diamond keeps the
        // coal's value.
        var vital = block.vitalStat;
        cell.setBlockType(EN_DOL.DIAMOND, 0, playSound: false);
        block.setVital(vital);
        // A resting block with ignoreFirm set would keep its row from counting as complete in
        // TestBurstOneLine.
        if (block.isFirm == FirmType.firm)
            block.ignoreFirm = false;
        stage.finder.list_FireCrackerTargetPos.Remove(cell.Pos);
    }

    void Give(CellInfo cell, EN_DOL kind)
    {
        // A kind whose condition fails gives nothing, but the block still goes.
        switch (kind)
        {
            case EN_DOL.THUNDER when !stage.fever.IsFeverTime:
                stage.thunder.mThunderBlocks.Add(cell.Pos);
                break;
            case EN_DOL.SNOWBALL when !stage.fever.IsFeverTime:
                stage.capGifts.list_SnowBallPos.Add(cell.Pos);
                break;
            case EN_DOL.CHAINBUNCH when !stage.fever.IsFeverTime:
                stage.capGifts.list_ChainBunchPos.Add(cell.Pos);
                break;
            case EN_DOL.PRODUCING:
                // Read by the supply later in the same cycle; PrepareBurst resets it.
                stage.rows.producingCnt++;
                break;
            case EN_DOL.COIN_BOX:
                stage.gains.AddCoins(cell.Pos, stage.start.StartValue("coinblock_value"));
                break;
            case EN_DOL.KEYBOX:
                stage.statistics.addGainKeyBoxCount(1);
                break;
            case EN_DOL.CHURROS:
                stage.statistics.AddGainChurrosCount(1);
                break;
            case EN_DOL.TIME:
                stage.gains.AddTime(cell.Pos, stage.start.TimedValue("TIMEBLOCK_SEC"));
                break;
            case EN_DOL.TURN when !stage.lastBonus.b_LastBonusProcessing:
                stage.gains.AddTurns(cell.Pos, GainFlights.TurnBlockTurns, fromBox: false);
                break;
            // The condition does the counting itself; the mask is shown only if the call returns
            // true.
            case EN_DOL.KAVUMASK when stage.statistics.AddGainKavuMaskCount(1):
                stage.View.Gained(Gain.Mask, 1, cell.Pos);
                break;
        }
    }
}
