using Zuno.Engine;

namespace Zuno.Puzzle;

/// <summary>The bombs of fever time and of the last bonus: what they reach bursts group by group, and each bomb among it adds groups of its own.</summary>
public sealed class BlastWaves(Stage stage)
{
    const float WaveSeconds = 0.2f;
    const float TapSeconds = 0.3f;

    /// <summary>The size of the largest group of the last bonus bomb.</summary>
    public int mostTopCount { get; private set; }

    /// <summary>A bonus bomb lands: it takes the cells around it too.</summary>
    public void ProcessLastBonusBomb(CellPos at)
    {
        var waves = new List<List<CellPos>>();
        LastBonusSplashCube(waves, [at], at);
        mostTopCount = 0;
        foreach (var wave in waves)
            mostTopCount = Math.Max(mostTopCount, wave.Count);
        stage.View.BonusBombLands(at);
        stage.Clock.Start(Burst(waves, EN_BSTSQ.KILL));
    }

    /// <summary>A bomb was tapped in fever time.</summary>
    public IEnumerator<Wait> ProcessFeverBomb(CellPos at, EN_DOL kind)
    {
        List<CellPos> first = [];
        if (kind == EN_DOL.NUCLEAR)
            AddOnBoard(first, at, [new(0, 1), new(0, 2), new(0, -1), new(0, -2)]);
        else if (kind == EN_DOL.BOMB_THREEVERT)
            AddOnBoard(first, at, [new(-1, 0), new(1, 0)]);
        first.Add(at);
        List<List<CellPos>> waves = [first];
        LastBonusAddSplash(waves, [], at, kind);
        yield return Wait.Seconds(TapSeconds);
        yield return Wait.Run(Burst(waves, EN_BSTSQ.FEVERSPLASH));
    }

    IEnumerator<Wait> Burst(List<List<CellPos>> waves, EN_BSTSQ seq)
    {
        foreach (var wave in waves)
        {
            if (wave.Count == 0)
                continue;
            foreach (var pos in wave)
            {
                var kind = stage.board.cells[pos].dolKind;
                if ((kind == EN_DOL.NUCLEAR ? "Item_Nuclearbomb" : Blasts.EffectOf(kind)) is { } effect)
                    stage.View.Effect(effect, pos);
            }
            foreach (var (x, y) in wave)
                stage.bursts.BurstGem(x, y, seq);
            if (seq == EN_BSTSQ.KILL)
                stage.View.BoardShaken();
            yield return Wait.Seconds(WaveSeconds);
        }
    }

    /// <summary>Adds what the bomb of a cell reaches.</summary>
    void LastBonusAddSplash(List<List<CellPos>> waves, List<CellPos> wave, CellPos at, EN_DOL kind)
    {
        switch (kind)
        {
            case EN_DOL.BOMB_CUBE:
                LastBonusSplashCube(waves, wave, at);
                break;
            case EN_DOL.BOMB_VERT:
                LastBonusSplashVert(waves, wave, at);
                break;
            case EN_DOL.BOMB_HORZ:
                LastBonusSplashHorz(waves, wave, at);
                break;
            case EN_DOL.BOMB_SUPER:
                LastBonusSplashCube(waves, wave, at);
                LastBonusSplashVert(waves, wave, at);
                break;
            case EN_DOL.BOMB_THREEVERT:
                for (var dx = -1; dx <= 1; dx++)
                    LastBonusSplashVert(waves, wave, at + new CellPos(dx, 0));
                break;
            case EN_DOL.NUCLEAR:
                for (var dy = -2; dy <= 2; dy++)
                    LastBonusSplashHorz(waves, wave, at + new CellPos(0, dy));
                break;
        }
    }

    void LastBonusSplashCube(List<List<CellPos>> waves, List<CellPos> wave, CellPos at)
    {
        foreach (var step in CellPos.Around)
            AddLastBonusBombList(waves, wave, at + step);
        Close(waves, wave);
    }

    void LastBonusSplashVert(List<List<CellPos>> waves, List<CellPos> wave, CellPos at)
    {
        for (var y = 0; y <= Board.yMax; y++)
        {
            if (y != at.Y)
                AddLastBonusBombList(waves, wave, at with { Y = y });
        }
        Close(waves, wave);
    }

    void LastBonusSplashHorz(List<List<CellPos>> waves, List<CellPos> wave, CellPos at)
    {
        for (var x = 0; x <= Board.xMax; x++)
        {
            if (x != at.X)
                AddLastBonusBombList(waves, wave, at with { X = x });
        }
        Close(waves, wave);
    }

    /// <summary>The group is due; the bombs in it follow with groups of their own. A group that grew after it was due bursts once more.</summary>
    void Close(List<List<CellPos>> waves, List<CellPos> wave)
    {
        waves.Add(wave);
        for (var i = 0; i < wave.Count; i++)
            LastBonusAddSplash(waves, [], wave[i], stage.board.cells[wave[i]].dolKind);
    }

    /// <summary>Adds a cell that holds a block, unless an earlier group has it.</summary>
    void AddLastBonusBombList(List<List<CellPos>> waves, List<CellPos> wave, CellPos pos)
    {
        if (stage.board.getBlock(pos.X, pos.Y) != null && !waves.Exists(earlier => earlier.Contains(pos)))
            wave.Add(pos);
    }

    static void AddOnBoard(List<CellPos> wave, CellPos at, ReadOnlySpan<CellPos> steps)
    {
        foreach (var step in steps)
        {
            if (Board.ValidIndex(at + step))
                wave.Add(at + step);
        }
    }
}
