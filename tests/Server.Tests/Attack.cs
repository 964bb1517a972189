using System.Collections.Concurrent;

namespace Zuno.Server.Tests;

/// <summary>Repeats an attack with chance from seeds: a few times with every test, ZUNO_ATTACKS=200 times in a long round. A failure tells its seed; ZUNO_SEED=7 plays that one again.</summary>
static class Attack
{
    const int AtOnce = 4;

    /// <param name="few">How often in a short round.</param>
    /// <param name="kinds">How many targets there are. A long round hits each of them so often.</param>
    public static void Repeat(int few, Action<int> attack, int kinds = 1)
    {
        var seeds = Setting("ZUNO_SEED") is { } seed ? [seed] : Enumerable.Range(0, Setting("ZUNO_ATTACKS") * kinds ?? few);
        var failures = new ConcurrentBag<string>();
        Parallel.ForEach(seeds, new ParallelOptions { MaxDegreeOfParallelism = AtOnce }, seed =>
        {
            try
            {
                attack(seed);
            }
            catch (Exception failure)
            {
                failures.Add($"ZUNO_SEED={seed}: {failure}");
            }
        });
        Assert.True(failures.IsEmpty, string.Join("\n\n", failures));
    }

    static int? Setting(string name) => int.TryParse(Environment.GetEnvironmentVariable(name), out var value) ? value : null;
}
