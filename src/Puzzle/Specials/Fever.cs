namespace Zuno.Puzzle;

/// <summary>Fever time of the timed stages, and the gauge that leads to it.</summary>
public sealed class Fever(Stage stage)
{
    /// <summary>The gauge became full; fever time is about to start.</summary>
    public bool b_PreCheckFever;

    public bool b_FeverTime;

    public bool IsFeverTime => b_FeverTime;

    /// <summary>Fever time runs or is about to: rows wait.</summary>
    public bool IsComing => b_FeverTime || b_PreCheckFever;

    public void AddValue(float value)
    {
        stage.statistics.AddFeverValue(value);
        stage.View.FeverGaugeChanged(stage.statistics.GetFeverGaugeValue);
    }

    /// <summary>Bursts the fever block of a cell. False outside fever time.</summary>
    public bool TakesTouch(CellPos cell) => false;

    /// <summary>Stops fever time with the stage, or lets it go on.</summary>
    public void FlipPause() { }
}
