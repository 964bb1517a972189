using Zuno.Engine;

namespace Zuno.Puzzle;

/// <summary>One block: its kind, hit points, caps and whether it rests.</summary>
public sealed class Block(Stage stage)
{
    const int REGEN_MAX_COUNT = 3;

    /// <summary>The cell in which the block lies. None while it is only shown, and once it is gone.</summary>
    public CellInfo? Cell { get; internal set; }

    /// <summary>What the screen keeps for this block.</summary>
    public object? Picture;

    public EN_DOL dolKind { get; private set; }

    /// <summary>The remaining and the full hit points.</summary>
    public int vitalStat { get; private set; }
    public int vitalFull { get; private set; } = 10;

    public BlockCap dolCap { get; private set; }

    /// <summary>Cap levels from 0 (no such cap) to 5.</summary>
    public int iceStat { get; private set; }
    public int paperBoxStat { get; private set; }
    public int chainStat { get; private set; }
    public int gelatinStat { get; private set; }

    public FirmType isFirm;

    /// <summary>While set, the block doesn't settle: it is passing a falling pipe.</summary>
    public bool ignoreFirm;

    /// <summary>Counts toward the board's keep limit.</summary>
    public bool isKeepCounter;

    /// <summary>A GIMO block was switched on by a hit.</summary>
    public bool gimoBurst;

    /// <summary>Turns until a regenerating iron block regains a hit point.</summary>
    public int regenCount { get; private set; }

    /// <summary>Bursts by itself at the next match check.</summary>
    public bool autoBurst;

    /// <summary>Broken loose by thunder.</summary>
    public bool fromThunder;

    /// <summary>An eater swallowed a block on its way.</summary>
    public bool eating;

    /// <summary>A delayed burst is pending.</summary>
    public bool isBlockDelayBursting;

    /// <summary>A black hole lay on a burst row, which keeps it from erupting.</summary>
    public bool m_isBurstBlackHoleBlock;

    /// <summary>The black hole erupts: it can't be hit until it is back.</summary>
    public bool m_isActionBlackHoleBlock;

    /// <summary>When the move under way ends.</summary>
    internal double MovingUntil;

    internal Routine? DelayedBurst;
    internal Routine? Passage;

    /// <summary>Seconds until the move under way ends.</summary>
    public float MoveSecondsLeft => Math.Max(0, (float)(MovingUntil - stage.Clock.Time));

    public bool isBlockMoving => MovingUntil > stage.Clock.Time + 1e-4;

    /// <summary>Ice, chain, gelatin or a paper box lies on the block.</summary>
    public bool isCapsulaState => (iceStat | chainStat | gelatinStat | paperBoxStat) != 0;

    /// <summary>A paper box hides the block from row tests.</summary>
    public bool IsCrushException => paperBoxStat > 0;

    /// <summary>A bomb with a fuse.</summary>
    public bool isSparkBlock => dolKind is EN_DOL.BOMB_CUBE or EN_DOL.BOMB_VERT or EN_DOL.BOMB_SUPER or EN_DOL.BOMB_THREEVERT;

    public bool isNormalBubbleBlock => dolKind == EN_DOL.BUBBLE && !isCapsulaState;

    public bool isNormalNeutronBlock => dolKind is EN_DOL.NEUTRON or EN_DOL.BLACKHOLE && !isCapsulaState;

    public void setBlockType(EN_DOL dol, int grade, bool b_GenSound)
    {
        dolKind = dol;
        vitalStat = vitalFull = FullVital(dol, grade);
        if (dol == EN_DOL.REGEN)
            regenCount = REGEN_MAX_COUNT;
        stage.View.BlockChanged(this, b_GenSound);
    }

    /// <summary>The armour of a bacterium comes off; nothing is played until the next animation.</summary>
    public void RemoveArmor(EN_DOL plainKind) => dolKind = plainKind;

    public void setVital(int vital) => vitalStat = vital;

    public void setFullVital()
    {
        vitalStat = vitalFull;
        stage.View.BlockCounted(this);
    }

    public void setBlockAnimation(BlockAnimationState state, bool placeQ = false) =>
        stage.View.BlockAnimated(this, state, placeQ);

    /// <summary>Takes hit points. Returns whether some remain.</summary>
    public bool dealDamage(int dm)
    {
        vitalStat -= dm;
        if (dolKind is >= EN_DOL.BAC1 and <= EN_DOL.BAC5 && vitalStat == 1)
            vitalStat = 0;
        if (dolKind == EN_DOL.REGEN)
            regenCount = REGEN_MAX_COUNT;
        if (dolKind == EN_DOL.GIMO)
            gimoBurst = true;
        stage.View.BlockDamaged(this, dm);
        return vitalStat > 0;
    }

    /// <summary>Takes hit points of a ghost. Returns whether some remain.</summary>
    public bool dealGhostDamage(int dm)
    {
        vitalStat -= dm;
        stage.View.BlockDamaged(this, dm);
        return vitalStat > 0;
    }

    /// <summary>Splits a cap code into the levels of the four cap kinds.</summary>
    public void setupCapsuleStat(BlockCap cap)
    {
        dolCap = cap;
        var level = (int)cap % 10;
        var kind = (int)cap / 10;
        iceStat = kind == 0 ? level : 0;
        paperBoxStat = kind == 1 ? level : 0;
        chainStat = kind == 2 ? level : 0;
        gelatinStat = kind == 3 ? level : 0;
    }

    /// <summary>Shows the cap that the block carries.</summary>
    public void setupCapsule(bool b_GenSound) => stage.View.CapChanged(this, b_GenSound);

    /// <summary>Takes levels of the ice, paper box or chain; gelatin stays. Returns whether a cap is left.</summary>
    public bool dealDamageCapsule(int damage, int x, int y)
    {
        var before = dolCap;
        if (before == BlockCap.None || gelatinStat > 0)
            return true;
        var levelBefore = (int)before % 10;
        var level = Math.Max(levelBefore - damage, 0);
        setupCapsuleStat(level == 0 ? BlockCap.None : before - levelBefore + level);
        stage.View.CapDamaged(this, before);
        if (level > 0)
            return true;
        stage.missionCount.computeMissionCountByCapsuleBurst(before, x, y);
        stage.statistics.AddCollectCapsule(before);
        return false;
    }

    /// <summary>Starts the countdown of a regenerating iron block again; healing gives a hit point back.</summary>
    public void SetFullRegenCount(bool isRegen)
    {
        regenCount = REGEN_MAX_COUNT;
        if (!isRegen)
        {
            stage.View.BlockCounted(this);
            return;
        }
        vitalStat = Math.Min(vitalStat + 1, vitalFull);
        stage.View.BlockRegenerated(this);
    }

    /// <summary>One turn less until a damaged iron block heals.</summary>
    public void SetRegenCountDown()
    {
        if (vitalStat == vitalFull)
            return;
        regenCount = Math.Max(regenCount - 1, 0);
        stage.View.BlockCounted(this);
    }

    public void SetFirm(FirmType firm)
    {
        if (ignoreFirm)
            return;
        isFirm = firm;
        if (firm == FirmType.firm)
            stage.View.BlockSettled(this);
    }

    /// <summary>The block leaves the game. Its cell is emptied by the caller.</summary>
    public void Burst()
    {
        if (isKeepCounter)
            stage.generation.statKeepCount--;
        isKeepCounter = false;
        isFirm = FirmType.none;
        Passage?.Stop();
        DelayedBurst?.Stop();
        stage.View.BlockGone(this);
    }

    static int FullVital(EN_DOL dol, int grade) => dol switch
    {
        >= EN_DOL.BOSS1 and <= EN_DOL.BOSS6 => 100,
        >= EN_DOL.BAC1 and <= EN_DOL.BAC5 => 2 * (dol - EN_DOL.BAC1 + 1),
        >= EN_DOL.BAC1_ARM and <= EN_DOL.BAC5_ARM => 2 * (dol - EN_DOL.BAC1_ARM + 1),
        EN_DOL.BAC_MV or EN_DOL.BAC_MV_ARM => 3,
        EN_DOL.BAC_PD or EN_DOL.BAC_PD_ARM => 5,
        EN_DOL.GHOST or EN_DOL.EATER or EN_DOL.GIMO => 2,
        EN_DOL.TITANIUM or EN_DOL.REGEN => 5,
        EN_DOL.BLACKHOLE or (>= EN_DOL.CRACKER_RED and <= EN_DOL.CRACKER_THUNDER) => grade,
        EN_DOL.MUSICNOTE => Math.Max(grade, 1),
        EN_DOL.JUNK => grade == 1 ? 1 : 2,
        _ => 10,
    };
}
