using System.Diagnostics;
using Zuno.Puzzle;
using Zuno.Tables;

namespace Zuno.Bench;

/// <summary>Plays the snake game without a window, as fast as one core can, and tells whether good runs meet all that there is.</summary>
static class SnakeBench
{
    const int Steps = 200_000;
    const int Runs = 1000;

    /// <summary>Half of the runs of a careful player take less.</summary>
    const double GoodRunSeconds = 60;
    const float Carelessness = 0.01f;

    public static void Run(string content)
    {
        var table = MasterTables.FromFolder(Path.Combine(content, "server")).miniGameBalanceData.ToDictionary(static row => row.mg_bal_key, static row => row.mg_bal_value);
        var balance = SnakeBalance.Read(table.GetValueOrDefault);
        Play(balance, Steps / 5, seed: 1);
        var watch = Stopwatch.StartNew();
        Play(balance, Steps, seed: 1000);
        Figures.AtLeast("headless steps a second, snake run", Steps / watch.Elapsed.TotalSeconds, 100_000);
        var good = Enumerable.Range(0, Runs).Select(seed => Meet(balance, (ulong)seed)).Where(static run => run.Seconds >= GoodRunSeconds).ToList();
        Figures.AtLeast("good snake runs that meet milk and spooky, percent", good.Average(static run => run.MetAll ? 100.0 : 0), 90);
    }

    static void Play(SnakeBalance balance, int steps, ulong seed)
    {
        while (steps > 0)
        {
            var run = Begin(balance, seed++);
            steps -= new SnakeBot(run, seed).Play(steps);
        }
    }

    static (double Seconds, bool MetAll) Meet(SnakeBalance balance, ulong seed)
    {
        var met = new Encounters();
        var run = Begin(balance, seed, met);
        new SnakeBot(run, seed) { Carelessness = Carelessness }.Play(Steps);
        return (run.Clock.Time, met is { Milk: true, Spooky: true });
    }

    static SnakeRun Begin(SnakeBalance balance, ulong seed, ISnakeView? view = null)
    {
        var run = new SnakeRun(balance, new("36,42", "146,152"), seed, view);
        run.Start();
        return run;
    }

    sealed class Encounters : ISnakeView
    {
        public bool Milk { get; private set; }

        public bool Spooky { get; private set; }

        public void HazardCame(SnakeHazard hazard)
        {
            Spooky |= hazard.IsSpooky;
            Milk |= !hazard.IsSpooky;
        }
    }
}
