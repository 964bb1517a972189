using System.Globalization;

namespace Zuno.Puzzle;

/// <summary>The numbers of the snake game that designers change.</summary>
public sealed class SnakeBalance
{
    /// <summary>Seconds between the first steps, and the fewest that there can be.</summary>
    public float StepSeconds, ShortestStepSeconds;

    /// <summary>By how much each medal quickens the steps.</summary>
    public float SpeedUp;

    public HazardBalance Milk, Spooky;

    /// <param name="value">Gives the text of a key, or null.</param>
    public static SnakeBalance Read(Func<string, string?> value) => new()
    {
        StepSeconds = Number(value("SNAKE_SPEED")),
        ShortestStepSeconds = Number(value("SNAKE_SPEED_MAX")),
        SpeedUp = Number(value("SNAKE_SPEED_VALUE")),
        Milk = ReadHazard(value, "SNAKE_MILK"),
        Spooky = ReadHazard(value, "SNAKE_SPOOKY"),
    };

    /// <summary>The seconds of a step with this many medals.</summary>
    public float StepWith(int medals) => Math.Max(StepSeconds * (1 - medals * StepSeconds * SpeedUp), ShortestStepSeconds);

    static HazardBalance ReadHazard(Func<string, string?> value, string key) =>
        new((int)Number(value(key + "_MAX")), Number(value(key + "_COOLTIME")), Number(value(key + "_PER")), Number(value(key + "_VALUE")));

    static float Number(string? text) =>
        float.TryParse(text, NumberStyles.Float, CultureInfo.InvariantCulture, out var number) && float.IsFinite(number) ? number : 0;
}

/// <summary>How many of a hazard can stand at once, the seconds between two draws, and the chance of a draw in percent, which each medal raises.</summary>
public readonly record struct HazardBalance(int Most, float PauseSeconds, float Chance, float ChancePerMedal)
{
    public float ChanceWith(int medals) => Chance + medals * ChancePerMedal;
}
