using System.Globalization;
using System.Text;
using System.Text.RegularExpressions;
using Zuno.Engine;

namespace Zuno.Game;

/// <summary>Number, time and name formats, and the texts that are needed before the string table is there.</summary>
public static partial class StringHelper
{
    const byte CarriageReturn = 13;
    const byte LineFeed = 10;

    /// <summary>Numbers as in the United States, on every machine: 1,500 and 45%.</summary>
    static readonly CultureInfo culture = new("") { NumberFormat = { PercentPositivePattern = 1, PercentNegativePattern = 1 } };

    public static string toMonetaryString(long number) => number.ToString("N0", culture);

    public static string makeRichString(string text, bool bold, bool italic)
    {
        if (bold)
            text = $"[b]{text}[/b]";
        return italic ? $"[i]{text}[/i]" : text;
    }

    /// <summary>Hides all but the first characters of a player's name.</summary>
    public static string convertUserName(string? userName, int startIndex)
    {
        var letters = new StringInfo(userName ?? "").LengthInTextElements;
        return FirstLetters(userName ?? "", startIndex) + new string('*', Math.Max(0, letters - startIndex));
    }

    public static string limitStringCount(string text, int max)
    {
        var start = FirstLetters(text, max);
        return start.Length == text.Length ? text : start + "..";
    }

    /// <summary>Whether the English font has all of it.</summary>
    public static bool isSpecialAlpha(string text) => Latin().IsMatch(text);

    /// <summary>The two largest units of a time that is left.</summary>
    public static string convertTimeToStrDHMS(MathHelper.CustomTime time) => time switch
    {
        { day: not 0 } => string.Format(culture, "{0:D2}d {1:D2}h", time.day, time.hour),
        { hour: not 0 } => string.Format(culture, "{0:D2}h {1:D2}m", time.hour, time.min),
        { min: not 0 } => string.Format(culture, "{0:D2}m {1:D2}s", time.min, time.sec),
        _ => string.Format(culture, "{0:D2}s", time.sec),
    };

    /// <summary>The same like a clock.</summary>
    public static string convertTimeToStrHMS(MathHelper.CustomTime time)
    {
        var hours = time.day * 24 + time.hour;
        if (hours != 0)
            return string.Format(culture, "{0:D2}:{1:D2}", hours, time.min);
        return time.min != 0 ? string.Format(culture, "{0:D2}:{1:D2}", time.min, time.sec) : time.sec.ToString("D2", culture);
    }

    public static byte[] Base64DecodingToBytes(string text) => Convert.FromBase64String(text);

    public static int findFirstNumericIdx(string text) => FindIndex(text, char.IsNumber);

    public static int findLastNumericIdx(string text)
    {
        var index = text.Length - 1;
        while (index >= 0 && !char.IsNumber(text[index]))
            index--;
        return index;
    }

    /// <summary>The next line of a buffer and the place behind it; null when no line ends from here on.</summary>
    public static string? readLine(byte[] buffer, ref int offset)
    {
        var length = buffer.AsSpan(offset).IndexOf([CarriageReturn, LineFeed]);
        if (length < 0)
            return null;
        var line = Encoding.UTF8.GetString(buffer, offset, length);
        offset += length + 2;
        return line;
    }

    /// <summary>Fills the arguments in. A text that doesn't fit its arguments is shown as it is.</summary>
    public static string Format(string format, params object?[] arguments)
    {
        try
        {
            return string.Format(culture, format, arguments);
        }
        catch (FormatException)
        {
            return format;
        }
    }

    /// <summary>Names the folder of the player's files.</summary>
    public static string GetStringCantSave() => Format(BuiltinTexts.CantSave.Now, World.Current.Services.DataFolder);

    public static string GetStringMaintainance() => BuiltinTexts.Maintenance.Now;

    public static string GetStringMaintainanceClose() => BuiltinTexts.MaintenanceClose.Now;

    public static string GetStringMaintainanceGoNotice() => BuiltinTexts.MaintenanceNotice.Now;

    public static string GetStringNeedAppUpdate() => BuiltinTexts.NeedAppUpdate.Now;

    public static string GetStringUnknownMsg(int errorCode) =>
        Format((errorCode == -4 ? BuiltinTexts.Unstable : BuiltinTexts.Unknown).Now, errorCode);

    public static string getDownloadFailString() => BuiltinTexts.DownloadFailed.Now;

    public static string getNetworkFailString() => BuiltinTexts.NetworkFailed.Now;

    public static string getHashFailString() => BuiltinTexts.HashFailed.Now;

    /// <summary>Letters as one sees them; many signs and accents are made of several characters.</summary>
    static string FirstLetters(string text, int count)
    {
        var end = 0;
        for (; count > 0 && end < text.Length; count--)
            end += StringInfo.GetNextTextElementLength(text, end);
        return text[..end];
    }

    static int FindIndex(string text, Func<char, bool> fits)
    {
        for (var i = 0; i < text.Length; i++)
        {
            if (fits(text[i]))
                return i;
        }
        return -1;
    }

    [GeneratedRegex("^[a-zA-Z]+$")]
    private static partial Regex Letters();

    [GeneratedRegex("^[a-zA-Z0-9]+$")]
    private static partial Regex LettersAndDigits();

    [GeneratedRegex(@"^[\[\]\r\na-zA-Z0-9 _$&%,.~!?()<>+:'/-]+$")]
    private static partial Regex Latin();
}
