namespace Zuno.Puzzle;

public class SameGameTests
{
    /// <summary>The bot's moves, made again at the same moments while every tick runs as in the window, lead to the same boards.</summary>
    [Fact]
    public void TheWindowPlaysTheSameGameAsTheHeadlessRun() => Parallel.For(0, 100, seed =>
    {
        var headless = RandomStages.Make(seed);
        headless.opening.Start();
        var moves = new List<(double Time, CellPos[] Route, string After)>();
        var bot = new StageBot(headless, seed: 1)
        {
            Touched = route => moves.Add((headless.Clock.Time, route, Drawn.Blocks(headless))),
        };
        while (moves.Count < 30 && headless.Clock.Time < 200 && bot.PlayTurn())
        {
        }

        var window = RandomStages.Make(seed);
        window.opening.Start();
        foreach (var (time, route, after) in moves)
        {
            while (window.Clock.Time < time - 1e-6)
                window.Clock.Pass(1.0 / StageClock.TicksPerSecond);
            StageBot.Trace(window, route);
            Assert.Equal((seed, after), (seed, Drawn.Blocks(window)));
        }
    });
}
