namespace Zuno.Engine;

/// <summary>A seeded random source: the same seed gives the same draws on every machine.</summary>
public sealed class RandomSource(ulong seed)
{
    ulong state = seed;

    /// <summary>A whole number from 0 up to <paramref name="count"/> - 1; 0 when the count is 0 or less.</summary>
    public int Next(int count) => count <= 1 ? 0 : (int)((Draw() >> 32) * (ulong)count >> 32);

    /// <summary>A whole number from <paramref name="from"/> up to <paramref name="below"/> - 1.</summary>
    public int Next(int from, int below) => from + Next(below - from);

    /// <summary>A number from 0 up to, but never, 1.</summary>
    public float Value() => (Draw() >> 40) * (1f / (1 << 24));

    /// <summary>True with this chance (0 to 1).</summary>
    public bool Chance(float chance) => Value() < chance;

    ulong Draw()
    {
        state += 0x9E3779B97F4A7C15;
        var mixed = state;
        mixed = (mixed ^ (mixed >> 30)) * 0xBF58476D1CE4E5B9;
        mixed = (mixed ^ (mixed >> 27)) * 0x94D049BB133111EB;
        return mixed ^ (mixed >> 31);
    }
}
