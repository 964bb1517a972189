using System.Text.RegularExpressions;
using Zuno.Puzzle;

namespace Zuno.Bench;

/// <summary>Sets the turns of a stage so that the bot wins a wanted share of its plays, and its stars after their scores.</summary>
static partial class StageTuning
{
    const int FewestTurns = 3, MostTurns = 60;
    const double WinsWithFewerStars = 2 / 3.0;
    const int RoundStars = 500;

    /// <param name="number">Which stage of the file, from 1.</param>
    /// <param name="percent">How many of a hundred plays should be won.</param>
    public static void Run(string content, string episode, int number, int percent)
    {
        var path = Path.Combine(content, "episodes", $"{episode}.txt");
        var text = File.ReadAllText(path);
        var level = StageText.Read(text).levels[number - 1];
        var modes = new ModeTables(content, episode);
        var (best, plays) = (0, new List<Stage>());
        for (int low = FewestTurns, high = MostTurns; low <= high;)
        {
            level.turnCount = (byte)((low + high) / 2);
            var now = StagePlays.PlayAll(level, modes);
            if (plays.Count == 0 || Distance(now) < Distance(plays))
                (best, plays) = (level.turnCount, now);
            if (Won(now) < percent)
                low = level.turnCount + 1;
            else
                high = level.turnCount - 1;
        }

        var scores = plays.Where(static stage => stage.finish.IsWon).Select(static stage => stage.statistics.lastScore).Order().ToList();
        var stars = scores.Count == 0 ? 0 : (int)Math.Round(scores[(int)(scores.Count * WinsWithFewerStars)] / (double)RoundStars) * RoundStars;
        var start = StageLine().Matches(text)[number - 1].Index;
        text = text[..start] + StarsLine().Replace(TurnsLine().Replace(text[start..], $"turns   {best}", 1), $"stars   {stars}", 1);
        File.WriteAllText(path, text);
        Console.WriteLine($"{episode} {number}: {best} turns, {stars} points for three stars; {Won(plays):0} % are won");

        double Distance(List<Stage> stages) => Math.Abs(Won(stages) - percent);
    }

    static double Won(List<Stage> plays) => 100.0 * plays.Count(static stage => stage.finish.IsWon) / plays.Count;

    [GeneratedRegex("^stage ", RegexOptions.Multiline)]
    private static partial Regex StageLine();

    [GeneratedRegex(@"^turns +\d+", RegexOptions.Multiline)]
    private static partial Regex TurnsLine();

    [GeneratedRegex(@"^stars +\d+", RegexOptions.Multiline)]
    private static partial Regex StarsLine();
}
