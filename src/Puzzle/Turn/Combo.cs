namespace Zuno.Puzzle;

/// <summary>Burst cycles in a row score more and more. Every burst row gives a turn.</summary>
public sealed class Combo(Stage stage)
{
    const int NuclearTurns = 3;

    /// <summary>The cycles in a row; the combo shown is one less.</summary>
    public int comboCount { get; private set; }

    /// <summary>The combo booster: drawings that burst nothing don't end the combo.</summary>
    public bool m_isNoBreakCombo;

    /// <summary>Counts a cycle.</summary>
    public void processCombo(int rows)
    {
        if (rows == 0)
            return;
        comboCount++;
        if (stage.bombs.flagNuclearBurst)
            stage.statistics.addRemainTurnCount(NuclearTurns);
        if (comboCount > 1)
        {
            var score = Math.Min(Score(comboCount), stage.statistics.MaximumScoreByCombo) * stage.scoring.Multiplier;
            stage.statistics.addComboCount(comboCount - 1);
            stage.statistics.addScoreByCombo(score);
            stage.View.ComboShown(comboCount - 1, score);
            stage.View.ScoreChanged();
        }
        stage.View.LinesCleared(rows);
        stage.statistics.addRemainTurnCount(rows);
    }

    /// <summary>A drawing came to rest and burst nothing.</summary>
    public void resetCombo()
    {
        if (m_isNoBreakCombo || comboCount == 0)
            return;
        stage.View.QuestCombo(comboCount - 1);
        comboCount = 0;
        stage.statistics.CurrentComboCount = 0;
        stage.View.ComboEnded();
    }

    static int Score(int cycles) => cycles < 10 ? 50 * cycles - 50 : 100 * cycles - 500;
}
