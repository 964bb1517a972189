namespace Zuno.Puzzle;

/// <summary>The points of burst blocks, caps and rows. Rows also fill the gauge of the modes that have one.</summary>
public sealed class Scoring(Stage stage)
{
    /// <summary>Team battles and cheer-up stages multiply their points.</summary>
    readonly int multiplier = stage.start.StageType switch
    {
        STAGETYPE.TEAMBATTLE => 10,
        STAGETYPE.CHEERUP => stage.start.ModeValue("CU_BLOCK_POINT_MULTIPLE", 1),
        _ => 1,
    };

    /// <summary>What the blocks of a cheer-up cycle scored: shown together with its rows.</summary>
    public int m_cheerUpScore;

    public int Multiplier => multiplier;

    /// <summary>Scores one burst block.</summary>
    public int computeDolScore(EN_DOL kind)
    {
        if (stage.noRoom.b_ProcessingNoSpace)
            return 0;
        return Add(kind is EN_DOL.FEVER or EN_DOL.KAVUMASK ? stage.feverBlockPoint : BasePoints(kind) * multiplier);
    }

    /// <summary>Scores a cap that broke. Strong caps score nothing.</summary>
    public int computeCapsuleScore(BlockCap cap)
    {
        if (stage.goal == EN_CND.SUPERSCORE)
            return 0;
        return Add(multiplier * cap switch
        {
            >= BlockCap.IceCap1 and <= BlockCap.IceCap3 => 5,
            >= BlockCap.PaperBox1 and <= BlockCap.PaperBox3 => 8,
            >= BlockCap.ChainCap1 and <= BlockCap.ChainCap3 => 10,
            _ => 0,
        });
    }

    int Add(int points)
    {
        stage.statistics.addScoreByBurstBlock(points);
        m_cheerUpScore += points;
        stage.View.ScoreChanged();
        return points;
    }

    /// <summary>Scores the rows of a cycle.</summary>
    public void computeScoreByLineCount(int rows)
    {
        if (rows == 0)
            return;
        var points = multiplier * rows switch { 1 => 20, 2 => 100, _ => 100 * rows - 50 };
        stage.statistics.addScoreByLineBurst(points);
        stage.View.ScoreChanged();
        if (stage.start.IsCheerUpStage)
        {
            stage.fever.AddValue(6 * Math.Min(rows, 8) - 2);
            stage.View.CheerUpScored(m_cheerUpScore + points);
            m_cheerUpScore = 0;
        }
        else if (stage.start.IsTeambattleStage)
        {
            stage.fever.AddValue(stage.start.ModeValue($"TB_FEVER_LC_PT_{Math.Min(rows, 10):00}"));
        }
        else if (stage.waveGauge.IsActive)
        {
            stage.waveGauge.AddPoints(rows * stage.start.WaveDecoPoint);
        }
    }

    static int BasePoints(EN_DOL kind) => kind switch
    {
        EN_DOL.METEOR or EN_DOL.NUCLEAR => 0,
        EN_DOL.ELECTRON => 1,
        EN_DOL.COIN_BOX => 30,
        EN_DOL.BOMB_CUBE or EN_DOL.BOMB_VERT or EN_DOL.BOMB_HORZ or EN_DOL.JUNK or EN_DOL.MUSICNOTE
            or EN_DOL.FIRECRACKER => 50,
        EN_DOL.GHOST => 80,
        EN_DOL.BOMB_SUPER or EN_DOL.BONUS or EN_DOL.THUNDER or EN_DOL.TITANIUM or EN_DOL.SNOWBALL
            or EN_DOL.CHAINBUNCH or EN_DOL.PRODUCING or EN_DOL.EATER or EN_DOL.COAL or EN_DOL.REGEN => 100,
        EN_DOL.NEUTRON => 150,
        EN_DOL.BOMB_THREEVERT or EN_DOL.GIMO => 200,
        EN_DOL.URANIUM or EN_DOL.DIAMOND or EN_DOL.BLACKHOLE => 500,
        _ => 10,
    };
}
