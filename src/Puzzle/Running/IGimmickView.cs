namespace Zuno.Puzzle;

/// <summary>What bombs and the gimmicks of the board show.</summary>
public interface IGimmickView
{
    /// <summary>Bombs go off, or thunder strikes: the screen dims behind them until they are over.</summary>
    void BombsGoOff() { }

    void BombsOver() { }

    /// <summary>The cells that a blast is about to hit stand out; a cell may be listed twice. The list is reused.</summary>
    void BlastMarked(List<CellPos> cells) { }

    /// <summary>The marked cells go back to their place and burst.</summary>
    void BlastHits(List<CellPos> cells) { }

    /// <summary>A nuclear bomb takes these rows. The list is reused.</summary>
    void NuclearStrikes(List<int> rows) { }

    /// <summary>The blocks that a wave of crackers will burst stand out above the dimmed screen; they go back with an empty list.</summary>
    void CrackersMarked(List<CellPos> cells) { }

    /// <summary>Rows that burst together made a bomb: it is shown, and then moves to the piece after the current one.</summary>
    void BombMade(EN_CNST bomb, float shownSeconds, float moveSeconds) { }

    /// <summary>A rocket flies on the way that <see cref="FlyFireCracker"/> tells, and explodes at its end.</summary>
    void RocketLaunched(CellPos from, CellPos to) { }

    /// <summary>A fire-cracker tower fired its cracker, or shows a new one.</summary>
    void TowerLoaded(Tile tower, bool loaded) { }

    /// <summary>A thunder tower was hit; it strikes at the end of the cascade.</summary>
    void ThunderTowerCharged(Tile tower) { }

    /// <summary>A snowball or a chain bunch shoots a cap at a block. The cap shows when it arrives.</summary>
    void CapShot(BlockCap cap, CellPos from, CellPos to, float seconds) { }

    /// <summary>A black-hole block opens, and is back after these seconds.</summary>
    void BlackHoleErupts(Block hole, float seconds) { }

    /// <summary>A black-hole block swallows a neighbour, which has left its cell.</summary>
    void BlockInhaled(Block block, CellPos from, CellPos into, float seconds) { }

    /// <summary>Key boxes were collected; the grade (0 to 4) tells which mystery box they open.</summary>
    void KeyBoxesCollected(int grade, int count) { }

    void ChurrosCollected(string atlas, int count) { }

    /// <summary>The gauge of the wave-decoration event rises or falls to this share in these seconds.</summary>
    void WaveGaugeMoves(float to, float seconds) { }

    /// <summary>The points with which the gauge begins in the next stage of the run. The client keeps them.</summary>
    void WavePointsKept(float points) { }

    /// <summary>The single block of the wave-decoration event is ready, or was used.</summary>
    void WaveItemReady(bool ready) { }

    /// <summary>Another super block counts now.</summary>
    void SuperBlockChanged(MISSION_SUPERBLOCK block) { }

    /// <summary>The super block was hit: it counts once more for every block from now on.</summary>
    void SuperBlockHit(int multiplier) { }
}
