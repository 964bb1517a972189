using System.Globalization;

namespace Zuno.Game;

/// <summary>What goods cost before a discount, told like the price of the store: "₩5,000" at half the price was "₩ 10,000", "4,99 €" was "9.98 €".</summary>
static class OldPrice
{
    /// <summary>More digits than these behind a point or comma are thousands.</summary>
    const int MostDecimals = 2;

    /// <param name="discount">In percent.</param>
    /// <returns>Null when the price can't be read, and for what costs nothing.</returns>
    public static string? Of(string price, int discount)
    {
        var (first, last) = (StringHelper.findFirstNumericIdx(price), StringHelper.findLastNumericIdx(price));
        var isNumberLast = last == price.Length - 1;
        if (first < 0 || discount >= 100 || first > 0 && !isNumberLast)
            return null;
        var number = price[first..(last + 1)];
        var point = number.LastIndexOfAny(['.', ',']);
        var hasDecimals = point >= 0 && number.Length - 1 - point <= MostDecimals;
        var digits = string.Concat(number.Select((sign, index) => char.IsAsciiDigit(sign) ? $"{sign}" : hasDecimals && index == point ? "." : ""));
        if (!decimal.TryParse(digits, CultureInfo.InvariantCulture, out var now))
            return null;
        var before = now * 100 / (100 - discount);
        var text = hasDecimals ? before.ToString("#,0.##", CultureInfo.InvariantCulture) : StringHelper.toMonetaryString((long)before);
        return isNumberLast ? $"{price[..first].Trim()} {text}" : $"{text} {price[(last + 1)..].Trim()}";
    }
}
