using System.Diagnostics;
using Zuno.Puzzle;

namespace Zuno.Bench;

/// <summary>Plays the snake game without a window, as fast as one core can.</summary>
static class SnakeBench
{
    const int Steps = 200_000;

    public static void Run()
    {
        Play(Steps / 5, seed: 1);
        var watch = Stopwatch.StartNew();
        Play(Steps, seed: 1000);
        Figures.AtLeast("headless steps a second, snake run", Steps / watch.Elapsed.TotalSeconds, 100_000);
    }

    static void Play(int steps, ulong seed)
    {
        var balance = new SnakeBalance
        {
            StepSeconds = 0.32f, ShortestStepSeconds = 0.16f, SpeedUp = 0.007f, Milk = new(4, 8, 10, 0.25f), Spooky = new(2, 12, 0, 0.25f),
        };
        while (steps > 0)
        {
            var run = new SnakeRun(balance, new("36,42", "146,152"), seed++);
            run.Start();
            steps -= new SnakeBot(run, seed).Play(steps);
        }
    }
}
