using System.Collections.Concurrent;
using Xunit.Abstractions;

namespace Zuno.Game.Tests;

/// <summary>Nobody gets stuck, however bad the line is and whatever is pressed.</summary>
public class BadLineTests(ITestOutputHelper output)
{
    const int Players = 6, Minutes = 10, LongMinutes = 30;

    /// <summary>An hour of play, the same each time. ZUNO_HOURS plays as many new ones and tells where they led.
    /// A failure tells its seed: ZUNO_SEED plays that one again.</summary>
    [Fact]
    public void RestlessPlayersAlwaysFindAWayOn()
    {
        var (seeds, minutes) = (Setting("ZUNO_SEED"), Setting("ZUNO_HOURS")) switch
        {
            ({ } seed, _) => (Enumerable.Range(seed, 1), LongMinutes),
            (_, { } hours) => (Enumerable.Range(Random.Shared.Next(1_000_000), hours * 60 / LongMinutes), LongMinutes),
            _ => (Enumerable.Range(1, Players), Minutes),
        };
        var stuck = new ConcurrentBag<string>();
        var log = new WalkLog();
        Parallel.ForEach(seeds, new ParallelOptions { MaxDegreeOfParallelism = Players }, seed =>
        {
            if (Play(seed, minutes, log) is { } story)
                stuck.Add(story);
        });
        output.WriteLine(log.ToString());
        Assert.True(stuck.IsEmpty, string.Join("\n\n", stuck));
    }

    /// <returns>What led to a failure; null when all went well.</returns>
    static string? Play(int seed, int minutes, WalkLog log)
    {
        using var journey = new Journey(seed);
        var player = new RestlessPlayer(journey, seed, log);
        try
        {
            player.Play(minutes);
            return null;
        }
        catch (Exception error)
        {
            return $"ZUNO_SEED={seed}\n{player.Story}\n{journey.Situation}\n{error}";
        }
    }

    static int? Setting(string name) => int.TryParse(Environment.GetEnvironmentVariable(name), out var value) ? value : null;
}
