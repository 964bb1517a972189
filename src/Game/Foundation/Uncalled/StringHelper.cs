using System.Text;

namespace Zuno.Game;

/// <summary>More about texts.</summary>
public static partial class StringHelper
{
    public static bool IsAlpha(string text) => Letters().IsMatch(text);

    public static bool IsAlphaNumeric(string text) => LettersAndDigits().IsMatch(text);

    public static string convertSecToMSstr(int seconds) => string.Format(culture, "{0}:{1:D2}", seconds / 60, seconds % 60);

    public static string Base64Encoding(string text, Encoding? encoding = null) => Convert.ToBase64String((encoding ?? Encoding.UTF8).GetBytes(text));

    public static string Base64Decoding(string text, Encoding? encoding = null) => (encoding ?? Encoding.UTF8).GetString(Base64DecodingToBytes(text));

    public static int ToUnixTimestamp(DateTime time) => (int)new DateTimeOffset(time.ToUniversalTime()).ToUnixTimeSeconds();

    public static int UnixTimestamp() => (int)GOHelper.GetUnixTimeAtNow();

    public static int findNoneNumericIdx(string text) => FindIndex(text, static letter => !char.IsNumber(letter));

    public static string getTimeOutString() => BuiltinTexts.TimedOut.Now;
}
