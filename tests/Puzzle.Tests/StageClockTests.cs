using Zuno.Engine;

namespace Zuno.Puzzle;

public class StageClockTests
{
    /// <summary>Waits of all kinds, and a condition that another routine makes true, give the same order in the window and headless.</summary>
    [Fact]
    public void JumpingGivesTheSameGameAsEveryTick()
    {
        var played = new List<string>();
        var everyTick = Play(clock => clock.Pass(1.0 / 60), played);
        var jumped = new List<string>();
        var jumps = Play(clock => clock.Jump(), jumped);
        Assert.Equal(played, jumped);
        Assert.True(jumps < everyTick / 4, $"{jumps} steps for {everyTick} ticks");
    }

    static int Play(Action<StageClock> step, List<string> log)
    {
        var clock = new StageClock();
        var open = false;
        clock.Start(Waiter());
        clock.Start(Opener());
        clock.After(0.5f, () => log.Add($"half {clock.Time:F3}"));
        var steps = 0;
        while (log.Count < 8)
        {
            step(clock);
            steps++;
        }
        return steps;

        IEnumerator<Wait> Waiter()
        {
            for (var i = 0; i < 3; i++)
            {
                yield return Wait.Until(() => open);
                open = false;
                log.Add($"through {clock.Time:F3}");
            }
        }

        IEnumerator<Wait> Opener()
        {
            foreach (var seconds in (float[])[0.2f, 0.3f, 0.85f, 1.5f])
            {
                yield return Wait.Seconds(seconds);
                open = true;
                log.Add($"opened {clock.Time:F3}");
            }
        }
    }
}
