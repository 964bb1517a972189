using System.Globalization;

namespace Zuno.Engine;

/// <summary>How far a tween has come at each share of its time.</summary>
public sealed class Ease
{
    const float BackShare = 1.70158f;

    static readonly Dictionary<string, Ease> byName = new(StringComparer.OrdinalIgnoreCase);

    readonly Func<float, float> curve;

    Ease(Func<float, float> curve) => this.curve = curve;

    public static readonly Ease Linear = Named(nameof(Linear), u => u);

    public static readonly Ease InSine = In(nameof(InSine), u => 1 - MathF.Cos(u * MathF.PI / 2));
    public static readonly Ease InQuad = In(nameof(InQuad), u => u * u);
    public static readonly Ease InCubic = In(nameof(InCubic), u => u * u * u);
    public static readonly Ease InQuart = In(nameof(InQuart), u => u * u * u * u);
    public static readonly Ease InQuint = In(nameof(InQuint), u => u * u * u * u * u);
    public static readonly Ease InExpo = In(nameof(InExpo), u => u <= 0 ? 0 : u >= 1 ? 1 : MathF.Pow(2, 10 * (u - 1)));
    public static readonly Ease InCirc = In(nameof(InCirc), u => 1 - MathF.Sqrt(Math.Max(0, 1 - u * u)));
    public static readonly Ease InBack = In(nameof(InBack), u => u * u * ((BackShare + 1) * u - BackShare));

    public static readonly Ease OutSine = byName[nameof(OutSine)];
    public static readonly Ease OutQuad = byName[nameof(OutQuad)];
    public static readonly Ease OutCubic = byName[nameof(OutCubic)];
    public static readonly Ease OutQuart = byName[nameof(OutQuart)];
    public static readonly Ease OutQuint = byName[nameof(OutQuint)];
    public static readonly Ease OutExpo = byName[nameof(OutExpo)];
    public static readonly Ease OutCirc = byName[nameof(OutCirc)];
    public static readonly Ease OutBack = byName[nameof(OutBack)];

    public static readonly Ease InOutSine = byName[nameof(InOutSine)];
    public static readonly Ease InOutQuad = byName[nameof(InOutQuad)];
    public static readonly Ease InOutCubic = byName[nameof(InOutCubic)];
    public static readonly Ease InOutQuart = byName[nameof(InOutQuart)];
    public static readonly Ease InOutQuint = byName[nameof(InOutQuint)];
    public static readonly Ease InOutExpo = byName[nameof(InOutExpo)];
    public static readonly Ease InOutCirc = byName[nameof(InOutCirc)];
    public static readonly Ease InOutBack = byName[nameof(InOutBack)];

    /// <summary>Swings out and settles where it began.</summary>
    public static readonly Ease Punch = Named(nameof(Punch), u => u >= 1 ? 0 : MathF.Pow(2, -10 * u) * MathF.Sin(u * MathF.Tau / 0.3f));

    /// <summary>Goes there and comes back like a thrown ball.</summary>
    public static readonly Ease Jump = Named(nameof(Jump), u => 4 * u * (1 - u));

    /// <summary>The seven that only begin slowly, from the gentlest to the steepest.</summary>
    public static readonly IReadOnlyList<Ease> SlowStarts = [InSine, InQuad, InCubic, InQuart, InQuint, InExpo, InCirc];

    /// <summary>All that have a name.</summary>
    public static IReadOnlyCollection<Ease> All => byName.Values;

    public float At(float share) => curve(share);

    /// <summary>A name such as "outBack", or a curve of its own through times and values: "0 0, .4 1.2, 1 1".</summary>
    public static Ease Parse(string text)
    {
        if (byName.TryGetValue(text, out var known))
            return known;
        var keys = new List<Curve.Key>();
        foreach (var point in text.Split(',', StringSplitOptions.TrimEntries))
        {
            if (point.Split(' ') is not [var time, var value]
                || !float.TryParse(time, CultureInfo.InvariantCulture, out var at) || !float.TryParse(value, CultureInfo.InvariantCulture, out var there))
                throw new FormatException($"'{text}' is no curve");
            keys.Add(new(at, there));
        }
        return new(new Curve([.. keys]).At);
    }

    /// <summary>Makes the ease with its two mirrored forms.</summary>
    static Ease In(string name, Func<float, float> curve)
    {
        var family = name[2..];
        Named("Out" + family, u => 1 - curve(1 - u));
        Named("InOut" + family, u => u < 0.5f ? curve(2 * u) / 2 : 1 - curve(2 - 2 * u) / 2);
        return Named(name, curve);
    }

    static Ease Named(string name, Func<float, float> curve) => byName[name] = new(curve);
}
