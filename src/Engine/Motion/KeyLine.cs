using System.Globalization;

namespace Zuno.Engine;

/// <summary>What a key can set. Those up to Lean add up over several lines, the others multiply.</summary>
public enum Sign : byte { X, Y, Turn, Lean, Stretch, Width, Height, Size, Alpha, Light, Part, Red, Green, Blue }

/// <summary>When a line of keys has an effect, and the length of its loop; 0 for none.</summary>
public readonly record struct KeySpan(float From, float To, float Period)
{
    public bool Loops => Period > 0;

    /// <summary>Turns a time into that of the line's curves. False when the line has no effect then.</summary>
    public bool TryLocal(ref float time)
    {
        if (time < From || time >= To)
            return false;
        if (Period > 0)
            time = (time - From) % Period;
        return true;
    }
}

/// <summary>
/// Motion in the notation of the figures and effects: "0 x5 a1, .3 x0 out" or "every .5 from 1 to 3: 0 r-4, .25 r4".
/// Each sign is a curve of its own through the keys that name it; words say which picture shows from then on.
/// </summary>
public sealed class KeyLine
{
    const string Letters = "xyrkswhzalf";

    readonly List<Curve.Key>?[] keys = new List<Curve.Key>?[Enum.GetValues<Sign>().Length];
    readonly Curve?[] curves;

    /// <param name="loop">The length of the loop that the line lies in; 0 for none.</param>
    /// <param name="unit">Seconds for each unit of time in the text.</param>
    public KeyLine(string text, float loop = 0, float unit = 1)
    {
        var (from, to, period) = (0f, float.PositiveInfinity, loop);
        var body = text;
        if (text.StartsWith("every ", StringComparison.Ordinal))
        {
            var colon = text.IndexOf(':');
            var head = text[..Math.Max(colon, 0)].Split(' ', StringSplitOptions.RemoveEmptyEntries);
            if (head.Length is not (2 or 4 or 6) || head.Length > 2 && head[2] != "from" || head.Length > 4 && head[4] != "to")
                throw new FormatException($"'{text}' doesn't begin like 'every 1 from 2 to 3:'");
            period = Number(head[1]) * unit;
            from = head.Length > 2 ? Number(head[3]) * unit : 0;
            to = head.Length > 4 ? Number(head[5]) * unit : to;
            body = text[(colon + 1)..];
        }
        foreach (var key in body.Split(',', StringSplitOptions.TrimEntries))
            Read(key.Split(' ', StringSplitOptions.RemoveEmptyEntries), unit, text);
        Span = new(from, to, period);
        curves = [.. keys.Select(list => list == null ? default(Curve?) : new Curve([.. list], period))];
    }

    public KeySpan Span { get; }

    /// <summary>The words of the line, each with its time.</summary>
    public List<(float Time, string Word)> Words { get; } = [];

    public Curve? this[Sign sign] => curves[(int)sign];

    public static bool Adds(Sign sign) => sign <= Sign.Lean;

    /// <summary>The place in <see cref="Words"/> of the word that holds at a time of the line's curves.</summary>
    public static int WordAt(float[] times, float time, bool loops)
    {
        var next = 0;
        while (next < times.Length && times[next] <= time)
            next++;
        return next > 0 ? next - 1 : loops ? times.Length - 1 : 0;
    }

    void Read(string[] tokens, float unit, string text)
    {
        if (tokens.Length == 0)
            throw new FormatException($"'{text}' has an empty key");
        var time = Number(tokens[0]) * unit;
        var ease = KeyEase.Smooth;
        foreach (var token in tokens)
        {
            if (char.IsAsciiLetterLower(token[0]) && Enum.TryParse<KeyEase>(token, true, out var named))
                ease = named;
        }
        foreach (var token in tokens.AsSpan(1))
        {
            var sign = Letters.IndexOf(token[0]);
            if (token[0] == '#')
            {
                var color = Color.Parse(token);
                Add(Sign.Red, color.R);
                Add(Sign.Green, color.G);
                Add(Sign.Blue, color.B);
            }
            else if (sign >= 0 && float.TryParse(token.AsSpan(1), NumberStyles.Float, CultureInfo.InvariantCulture, out var value))
                Add((Sign)sign, value);
            else if (!Enum.TryParse<KeyEase>(token, true, out _))
                Words.Add((time, token));
        }

        void Add(Sign sign, float value) => (keys[(int)sign] ??= []).Add(new(time, value, ease));
    }

    static float Number(string text) =>
        float.TryParse(text, NumberStyles.Float, CultureInfo.InvariantCulture, out var value)
            ? value : throw new FormatException($"'{text}' is no time");
}
