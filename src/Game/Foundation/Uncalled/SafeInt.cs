using Zuno.Engine;

namespace Zuno.Game;

/// <summary>A whole number that never stands plainly in memory. Each result has a mask of its own.</summary>
public struct SafeInt
{
    int bitmask;
    int value;

    public SafeInt(int plain)
    {
        bitmask = World.Current.LooksRandom.Next(int.MinValue, int.MaxValue);
        value = plain ^ bitmask;
    }

    /// <param name="text">One that is no number counts as 0.</param>
    public SafeInt(string text) : this(int.TryParse(text, out var plain) ? plain : 0) { }

    public readonly int GetValue() => bitmask ^ value;

    public void Dispose() => bitmask = value = 0;

    public override readonly string ToString() => GetValue().ToString();

    public static implicit operator SafeInt(int plain) => new(plain);

    public static SafeInt operator +(SafeInt a, SafeInt b) => new(unchecked(a.GetValue() + b.GetValue()));

    public static SafeInt operator -(SafeInt a, SafeInt b) => new(unchecked(a.GetValue() - b.GetValue()));

    public static SafeInt operator *(SafeInt a, SafeInt b) => new(unchecked(a.GetValue() * b.GetValue()));

    /// <summary>Division by 0 gives 0.</summary>
    public static SafeInt operator /(SafeInt a, SafeInt b) => b.GetValue() switch
    {
        0 => new(0),
        // The lowest number has no positive counterpart.
        -1 => new(unchecked(-a.GetValue())),
        var divisor => new(a.GetValue() / divisor),
    };
}
