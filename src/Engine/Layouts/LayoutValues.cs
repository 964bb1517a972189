using System.Globalization;
using System.Numerics;

namespace Zuno.Engine;

/// <summary>Turns the texts of a layout's attributes into the types of the members that they set.</summary>
public sealed class LayoutValues
{
    readonly Dictionary<Type, Func<string, object?>> converters = new()
    {
        [typeof(string)] = text => text.Replace("\\n", "\n"),
        [typeof(bool)] = text => bool.Parse(text),
        [typeof(int)] = text => int.Parse(text, CultureInfo.InvariantCulture),
        [typeof(float)] = text => Number(text),
        [typeof(Vector2)] = text => Pair(text),
        [typeof(Color)] = text => Color.Parse(text),
        [typeof(Margins)] = text => Numbers(text) is [var left, var top, var right, var bottom]
            ? new Margins(left, top, right, bottom) : throw new FormatException("margins are 'left top right bottom'"),
        [typeof(float[])] = Numbers,
        [typeof(string[])] = text => text.Split(' ', StringSplitOptions.RemoveEmptyEntries),
    };

    /// <summary>Adds a type. The converter throws a <see cref="FormatException"/> that tells what is wrong.</summary>
    public void Add<T>(Func<string, T> convert) => converters[typeof(T)] = text => convert(text);

    public object? Convert(string text, Type type)
    {
        type = Nullable.GetUnderlyingType(type) ?? type;
        if (converters.TryGetValue(type, out var convert))
            return convert(text);
        if (type.IsEnum)
            return Enum.TryParse(type, text, ignoreCase: true, out var value) ? value : throw new FormatException($"'{text}' is no {type.Name}");
        throw new FormatException($"a {type.Name} can't be written in a layout");
    }

    /// <summary>"x y", or one number for both.</summary>
    public static Vector2 Pair(string text) => Numbers(text) switch
    {
        [var both] => new(both),
        [var x, var y] => new(x, y),
        _ => throw new FormatException($"'{text}' are not one or two numbers"),
    };

    public static float Number(string text) =>
        float.TryParse(text, CultureInfo.InvariantCulture, out var number) ? number : throw new FormatException($"'{text}' is no number");

    static float[] Numbers(string text) => [.. text.Split([' ', ','], StringSplitOptions.RemoveEmptyEntries).Select(Number)];
}
