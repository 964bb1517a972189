namespace Zuno.Puzzle;

/// <summary>What bombs and the gimmicks of the board show.</summary>
public interface IGimmickView
{
    /// <summary>Bombs go off: the screen dims behind them until they are over.</summary>
    void BombsGoOff() { }

    void BombsOver() { }

    /// <summary>The cells that a blast is about to hit stand out; a cell may be listed twice. The list is reused.</summary>
    void BlastMarked(List<CellPos> cells) { }

    /// <summary>The marked cells go back to their place and burst.</summary>
    void BlastHits(List<CellPos> cells) { }

    /// <summary>A nuclear bomb takes these rows. The list is reused.</summary>
    void NuclearStrikes(CellPos at, List<int> rows) { }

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
}
