using Zuno.Engine;
using Zuno.Tables;

namespace Zuno.Game;

/// <summary>The bar of one character while it moves, with the labels of its level and its percentage.</summary>
sealed class ExperienceBar(ProgressBar bar, ZNLabel levelLabel, ZNLabel percentLabel, bool showsCap, int tier, int breaks)
{
    const string MaxText = "BUDDY_LEVEL_MAX2";

    readonly int possibleBreaks = MasterData.instance.GetCharGradeData(tier)?.limitcount ?? 0;
    string written = "";

    /// <summary>The highest level that the character can reach now.</summary>
    public int Cap { get; } = MasterData.instance.getMaxLv(tier, breaks);

    /// <summary>The highest one after all limit breaks.</summary>
    public int HighestCap => MasterData.instance.getMaxLv(tier, possibleBreaks);

    public bool IsWhollyBroken => breaks == possibleBreaks;

    /// <summary>The share of the level that shows.</summary>
    public float Value { get => bar.Value; set => bar.Value = value; }

    /// <summary>How much of its level an experience fills; it may lie beyond the table.</summary>
    public float ShareOf(int experience) => Math.Clamp(MasterData.instance.getCurrentExpRatio(experience, tier), 0, 1);

    /// <summary>Moves on by a frame. True when it has arrived.</summary>
    public bool Fill(float target, float secondsForWhole)
    {
        bar.Value = Math.Min(target, bar.Value + World.Current.Time.Step / secondsForWhole);
        return bar.Value == target;
    }

    /// <summary>Moves back by a frame. True when it has arrived.</summary>
    public bool Drain(float target, float secondsForWhole)
    {
        bar.Value = Math.Max(target, bar.Value - World.Current.Time.Step / secondsForWhole);
        return bar.Value == target;
    }

    /// <summary>Writes the nearest whole percentage, as long as levels pass by.</summary>
    public void ShowRatio() => Write($"{MathF.Round(bar.Value * 100)}%");

    /// <summary>Writes the percentage that is wholly reached.</summary>
    public void ShowPercent() => Write($"{MathF.Floor(bar.Value * 100)}%");

    public void ShowLevel(int level) => levelLabel.Format("COM_LV", showsCap ? $"{level} / {Cap}" : level);

    public void ShowMax()
    {
        levelLabel.FormatKey("COM_LV", MaxText);
        percentLabel.usingStrTable = true;
        percentLabel.text = written = MaxText;
    }

    void Write(string percentage)
    {
        if (percentage != written)
            percentLabel.SetLiteral(written = percentage);
    }
}
