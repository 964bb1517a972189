namespace Zuno.Engine;

/// <summary>How a value gets to a key; smooth unless the key says otherwise.</summary>
public enum KeyEase : byte { Smooth, Lin, In, Out, Back, Wob, Step }

/// <summary>A value over time that runs through its keys.</summary>
public readonly struct Curve
{
    public readonly record struct Key(float Time, float Value, KeyEase Ease = KeyEase.Smooth)
    {
        internal float Slope { get; init; }
    }

    readonly Key[] keys;
    readonly float period;

    /// <param name="period">The length of a loop, in which the last key leads on to the first; 0 for a curve that ends.</param>
    public Curve(Key[] keys, float period = 0)
    {
        this.keys = keys;
        this.period = period;
        for (var i = 0; i < keys.Length; i++)
            keys[i] = keys[i] with { Slope = SlopeAt(i) };
    }

    public float At(float time)
    {
        var next = 0;
        while (next < keys.Length && keys[next].Time <= time)
            next++;
        if (next > 0 && next < keys.Length)
            return Between(next - 1, next, keys[next - 1].Time, keys[next].Time, time);
        if (period == 0 || keys.Length == 1)
            return keys[next == 0 ? 0 : ^1].Value;
        return next == 0
            ? Between(keys.Length - 1, 0, keys[^1].Time - period, keys[0].Time, time)
            : Between(keys.Length - 1, 0, keys[^1].Time, keys[0].Time + period, time);
    }

    float Between(int from, int to, float start, float end, float time)
    {
        float a = keys[from].Value, b = keys[to].Value, length = end - start;
        if (length <= 0)
            return b;
        var u = (time - start) / length;
        if (keys[to].Ease == KeyEase.Smooth)
        {
            float u2 = u * u, u3 = u2 * u;
            return (2 * u3 - 3 * u2 + 1) * a + (3 * u2 - 2 * u3) * b
                + ((u3 - 2 * u2 + u) * keys[from].Slope + (u3 - u2) * keys[to].Slope) * length;
        }
        return a + (b - a) * Ease(keys[to].Ease, u);
    }

    static float Ease(KeyEase ease, float u) => ease switch
    {
        KeyEase.In => u * u,
        KeyEase.Out => 1 - (1 - u) * (1 - u),
        KeyEase.Back => 1 + 2.7f * (u - 1) * (u - 1) * (u - 1) + 1.7f * (u - 1) * (u - 1),
        KeyEase.Wob => 1 - MathF.Cos(5 * MathF.PI * u) * (1 - u) * (1 - u),
        KeyEase.Step => 0,
        _ => u,
    };

    // The harmonic mean of the straight slopes on both sides keeps the curve from overshooting its keys.
    float SlopeAt(int key)
    {
        if (period == 0 && (key == 0 || key == keys.Length - 1))
            return 0;
        float before = StraightSlope((key + keys.Length - 1) % keys.Length, key), after = StraightSlope(key, (key + 1) % keys.Length);
        return before * after <= 0 ? 0 : 2 * before * after / (before + after);
    }

    float StraightSlope(int from, int to)
    {
        var length = keys[to].Time - keys[from].Time + (to <= from ? period : 0);
        return length <= 0 || keys[to].Ease != KeyEase.Smooth ? 0 : (keys[to].Value - keys[from].Value) / length;
    }
}
