namespace Zuno.Puzzle;

/// <summary>The speed steps of a timed stage: how fast blocks fall and new rows come in.</summary>
public sealed class TimeMission
{
    const int Steps = 7;
    const int DefaultFallingMilliseconds = 800;
    const int DefaultSupplyMilliseconds = 3000;

    readonly float[] fallingTimes = new float[Steps];
    readonly float[] supplyTimes = new float[Steps];
    bool speedChanged = true;

    public TimeMission(StageStart start)
    {
        var mode = start.IsCheerUpStage ? "CU" : "TB";
        for (var i = 0; i < Steps; i++)
        {
            fallingTimes[i] = Seconds($"{mode}_FALLING_SPD_{i + 1:D2}", DefaultFallingMilliseconds);
            supplyTimes[i] = Seconds($"{mode}_SUPPLY_SPD_{i + 1:D2}", DefaultSupplyMilliseconds);
        }

        // Without a time the board would move for ever within one moment.
        float Seconds(string name, int usual) => (start.ModeValue(name) is > 0 and var set ? set : usual) / 1000f;
    }

    public int speedIdx { get; private set; }

    public float getFallingTime => fallingTimes[speedIdx];

    public float getSupplyTime => supplyTimes[speedIdx];

    /// <summary>True once after each change, and at the start.</summary>
    public bool GameSpeedChanged()
    {
        var changed = speedChanged;
        speedChanged = false;
        return changed;
    }

    public void incGameSpeed() => SetSpeed(speedIdx + 1);

    public void decGameSpeed() => SetSpeed(speedIdx - 1);

    void SetSpeed(int step)
    {
        if (step is < 0 or >= Steps)
            return;
        speedIdx = step;
        speedChanged = true;
    }
}
