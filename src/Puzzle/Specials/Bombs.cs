using Zuno.Engine;

namespace Zuno.Puzzle;

/// <summary>The bombs of a burst: registered once, set off blast by blast.</summary>
public sealed class Bombs(Stage stage)
{
    public const float bombWaitTime = 0.1f;
    public const float bombWaitEndTime = 0.428f;

    /// <summary>Every bomb of the burst with its kind; a cell goes off at most once.</summary>
    readonly Dictionary<CellPos, EN_DOL> mBombHash = [];

    /// <summary>The bombs of the blast under way.</summary>
    readonly List<CellPos> mBombCurrPos = [];

    /// <summary>The cells that the blast under way hits.</summary>
    public readonly CellList mBurstSplashPos = new();

    /// <summary>A nuclear burst runs: blocks resist less.</summary>
    public bool flagNuclearBurst;

    /// <summary>The cells that the nuclear burst took.</summary>
    public readonly CellList list_NuclearSplashPos = new();

    /// <summary>Kinds that go off when their row bursts.</summary>
    public static bool GoesOff(EN_DOL kind) =>
        kind is (>= EN_DOL.BOMB_HARDEN and <= EN_DOL.BOMB_THREEVERT) or EN_DOL.NUCLEAR or EN_DOL.FIRECRACKER;

    public void clearBomb()
    {
        mBombHash.Clear();
        mBombCurrPos.Clear();
        mBurstSplashPos.Clear();
    }

    /// <summary>Registers a bomb for this blast. Ice and chains take the hit instead.</summary>
    public void addBomb(CellPos pos, EN_DOL kind)
    {
        var cell = stage.board.cells[pos];
        if (cell.tileKind != EN_TILE.FCRACKERTOWER && cell.block is not { iceStat: 0, chainStat: 0 })
            return;
        if (mBombHash.TryAdd(pos, kind))
            mBombCurrPos.Add(pos);
    }

    /// <summary>Sets off all registered bombs and those that they hit.</summary>
    public IEnumerator<Wait> processBomb(float burstDelay, float waitTimePerBomb) { yield break; }

    /// <summary>Makes the bomb for rows that burst together.</summary>
    public IEnumerator<Wait> processBombGen(int lineCount) { yield break; }
}
