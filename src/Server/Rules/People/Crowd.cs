namespace Zuno.Server;

/// <summary>The simulated people of a contest. Their scores follow a curve and rise until the contest ends.</summary>
/// <param name="count">How many they are.</param>
/// <param name="median">What half of them reach in the end, <paramref name="good"/> one in ten, <paramref name="best"/> the first.</param>
sealed class Crowd(int count, int median, int good, int best)
{
    /// <summary>What part of their last score they have at the start.</summary>
    const double Start = 0.4;

    readonly (double Above, double Score)[] curve = [(1, 0), (0.5, median), (0.1, good), (1.0 / count, best), (0, best * 1.01)];

    public int Count => count;

    /// <param name="progress">How much of the contest is over, from 0 to 1.</param>
    /// <returns>The place of a score among them, from 1.</returns>
    public int Rank(int score, double progress)
    {
        var final = score / Growth(progress);
        var next = Array.FindIndex(curve, point => point.Score > final);
        if (next < 0)
            return 1;
        var (low, high) = (curve[next - 1], curve[next]);
        var above = low.Above + (high.Above - low.Above) * (final - low.Score) / (high.Score - low.Score);
        return 1 + (int)Math.Round(count * above);
    }

    /// <summary>What the person at a place has now.</summary>
    /// <param name="place">From 1.</param>
    public int Score(int place, double progress)
    {
        var above = place / (double)count;
        var next = Array.FindIndex(curve, 1, point => point.Above <= above);
        var (low, high) = (curve[next - 1], curve[next]);
        var final = low.Score + (high.Score - low.Score) * (low.Above - above) / (low.Above - high.Above);
        return (int)(final * Growth(progress));
    }

    /// <summary>What the one in the middle has now.</summary>
    public double Median(double progress) => median * Growth(progress);

    static double Growth(double progress) => Start + (1 - Start) * progress;
}
