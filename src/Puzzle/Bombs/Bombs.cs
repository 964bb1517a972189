using Zuno.Engine;

namespace Zuno.Puzzle;

/// <summary>The bombs of a burst: each is registered once and goes off in a blast; what it hits goes off in the next.</summary>
public sealed class Bombs
{
    public const float bombWaitTime = 0.1f;
    public const float bombWaitEndTime = 0.428f;
    const float ChainBlastSeconds = 0.7f;

    readonly Stage stage;
    readonly Blasts blasts;
    readonly Func<bool> splashShown;

    /// <summary>Every bomb of the burst with its kind; a cell goes off at most once.</summary>
    internal readonly Dictionary<CellPos, EN_DOL> mBombHash = [];

    /// <summary>The bombs of the blast under way, and those that it hit.</summary>
    List<CellPos> mBombCurrPos = [], mBombNextPos = [];

    /// <summary>The cells that the blast under way hits, in order. A cell that two bombs reach is hit twice.</summary>
    public readonly List<CellPos> mBurstSplashPos = new(IngameDefines.xSize * IngameDefines.ySize);

    /// <summary>A nuclear burst runs: blocks resist less, and no cascade starts.</summary>
    public bool flagNuclearBurst;

    /// <summary>The cells that the nuclear burst took.</summary>
    public readonly CellList list_NuclearSplashPos = new();

    internal Bombs(Stage stage)
    {
        this.stage = stage;
        blasts = new Blasts(stage, this);
        splashShown = () => !stage.bursts.b_Splashing;
    }

    public IReadOnlyList<CellPos> Current => mBombCurrPos;

    /// <summary>Kinds that go off when their row bursts.</summary>
    public static bool GoesOff(EN_DOL kind) => kind == EN_DOL.BOMB_HARDEN || Chains(kind);

    /// <summary>Bombs that a blast sets off. A harden bomb only bursts.</summary>
    public static bool Chains(EN_DOL kind) =>
        kind is (>= EN_DOL.BOMB_CUBE and <= EN_DOL.BOMB_THREEVERT) or EN_DOL.NUCLEAR or EN_DOL.FIRECRACKER;

    public void clearBomb()
    {
        mBombHash.Clear();
        mBombCurrPos.Clear();
        mBombNextPos.Clear();
        mBurstSplashPos.Clear();
    }

    /// <summary>Registers a bomb for the blast under way.</summary>
    public void addBomb(CellPos pos, EN_DOL kind)
    {
        if (!ignoreAddBomb(stage.board.cells[pos]) && mBombHash.TryAdd(pos, kind))
            mBombCurrPos.Add(pos);
    }

    /// <summary>Ice and chains take the hit for their bomb; a tower always fires.</summary>
    static bool ignoreAddBomb(CellInfo cell) =>
        cell.tileKind != EN_TILE.FCRACKERTOWER && cell.block is not { iceStat: 0, chainStat: 0 };

    /// <summary>Registers a bomb for the next blast. False when its cell went off before.</summary>
    public bool AddNextBomb(CellPos pos, EN_DOL kind)
    {
        if (!mBombHash.TryAdd(pos, kind))
            return false;
        mBombNextPos.Add(pos);
        return true;
    }

    /// <summary>The blast under way hits this cell; a bomb in it goes off in the next one.</summary>
    public void AddSplash(CellPos pos)
    {
        if (!Board.ValidIndex(pos))
            return;
        mBurstSplashPos.Add(pos);
        if (stage.board.cells[pos].block is { isCapsulaState: false } block
            && (Chains(block.dolKind) || block.dolKind is EN_DOL.CRACKER_RED or EN_DOL.CRACKER_BLUE))
            AddNextBomb(pos, block.dolKind);
    }

    /// <summary>The kind as which a cell of this burst was registered.</summary>
    public EN_DOL KindAt(CellPos pos) => mBombHash.GetValueOrDefault(pos);

    /// <summary>Sets off all registered bombs and, blast after blast, those that they hit.</summary>
    public IEnumerator<Wait> processBomb(float burstDelay, float waitTimePerBomb)
    {
        if (mBombCurrPos.Count == 0)
            yield break;
        yield return Wait.Seconds(burstDelay);
        if (!stage.lastBonus.lastBonusCoinTime)
            stage.View.BombsGoOff();
        yield return Wait.Run(blasts.Blast(waitTimePerBomb));
        if (mBombNextPos.Count > 0)
            yield return Wait.Seconds(burstDelay);
        while (mBombNextPos.Count > 0)
        {
            (mBombCurrPos, mBombNextPos) = (mBombNextPos, mBombCurrPos);
            mBombNextPos.Clear();
            mBurstSplashPos.Clear();
            yield return Wait.Run(blasts.Blast(ChainBlastSeconds));
        }
        list_NuclearSplashPos.Clear();

        if (stage.gameState != GameState.GS_LVLUP && !splashShown())
            yield return Wait.Until(splashShown);
        stage.View.BombsOver();
        if (stage.gameState != GameState.GS_LVLUP)
            yield return Wait.Run(stage.towers.ResetFireCrackerTower());
    }

    /// <summary>Makes the bomb for rows that burst together: the player draws it after the current piece, without using a turn.</summary>
    public IEnumerator<Wait> processBombGen(int lineCount)
    {
        const float shownSeconds = 1, moveSeconds = 0.3f, storedSeconds = 0.2f;
        var bomb = lineCount switch
        {
            2 => EN_CNST.BOMB_CUBE,
            3 => EN_CNST.BOMB_SUPER,
            _ => EN_CNST.BOMB_THREEVERT,
        };
        stage.View.Sound("game_bomb_use");
        stage.View.BombMade(bomb, shownSeconds, moveSeconds);
        stage.View.Sound("game_block_change", shownSeconds);
        yield return Wait.Seconds(shownSeconds + storedSeconds);
        if (stage.gameState != GameState.GS_LVLUP && !stage.fever.IsFeverTime)
            stage.shapeManager.NextNextBlockSet(bomb);
    }
}
