using System.Globalization;
using Zuno.Engine;

namespace Zuno.Game;

/// <summary>A number that is moved by a random offset in memory; it comes back a little rounded. Each result has an offset of its own.</summary>
public struct SafeFloat
{
    const float LargestOffset = 100_000;

    float bitmask;
    float value;

    public SafeFloat(float plain)
    {
        bitmask = (World.Current.LooksRandom.NextSingle() * 2 - 1) * LargestOffset;
        value = bitmask + plain;
    }

    /// <param name="text">One that is no number counts as 0.</param>
    public SafeFloat(string text) : this(float.TryParse(text, CultureInfo.InvariantCulture, out var plain) ? plain : 0) { }

    public readonly float GetValue() => value - bitmask;

    public void Dispose() => bitmask = value = 0;

    public override readonly string ToString() => GetValue().ToString(CultureInfo.InvariantCulture);

    public static SafeFloat operator +(SafeFloat a, SafeFloat b) => new(a.GetValue() + b.GetValue());

    public static SafeFloat operator -(SafeFloat a, SafeFloat b) => new(a.GetValue() - b.GetValue());

    public static SafeFloat operator *(SafeFloat a, SafeFloat b) => new(a.GetValue() * b.GetValue());
}
