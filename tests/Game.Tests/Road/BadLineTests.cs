using System.Collections.Concurrent;

namespace Zuno.Game.Tests;

/// <summary>Nobody gets stuck, however bad the line is and whatever is pressed.</summary>
public class BadLineTests
{
    const int Players = 6, Minutes = 10;

    /// <summary>An hour of play, the same each time; ZUNO_HOURS plays new ones.
    /// A failure tells its seed: ZUNO_SEED plays that one again, for ZUNO_MINUTES if they are given.</summary>
    [Fact]
    public void RestlessPlayersAlwaysFindAWayOn()
    {
        int[] seeds = Setting("ZUNO_SEED") is { } given ? [given]
            : Setting("ZUNO_HOURS") is { } hours ? [.. Enumerable.Range(Random.Shared.Next(1_000_000), hours * 60 / Minutes)]
            : [.. Enumerable.Range(1, Players)];
        var stuck = new ConcurrentBag<string>();
        Parallel.ForEach(seeds, new ParallelOptions { MaxDegreeOfParallelism = Players }, seed =>
        {
            if (Play(seed, Setting("ZUNO_MINUTES") ?? Minutes) is { } story)
                stuck.Add(story);
        });
        Assert.True(stuck.IsEmpty, string.Join("\n\n", stuck));
    }

    /// <returns>What led to a failure; null when all went well.</returns>
    static string? Play(int seed, int minutes)
    {
        using var journey = new Journey(seed);
        var player = new RestlessPlayer(journey, seed);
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
