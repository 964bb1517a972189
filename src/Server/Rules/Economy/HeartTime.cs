namespace Zuno.Server;

/// <summary>How long unlimited hearts last, by reward code.</summary>
static class HeartTime
{
    public static int Seconds(string code) => code.Replace("_APPLY", "") switch
    {
        "HEART_30M" or "HEART_30M_WAVE" or "HEART_30M_WAVE2" => 1800,
        "HEART_1H" => 3600,
        "HEART_2H" => 7200,
        "HEART_3H" => 10_800,
        "HEART_6H" => 21_600,
        _ => throw new ArgumentException($"{code} names no time", nameof(code)),
    };
}
