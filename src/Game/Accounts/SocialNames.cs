using System.Globalization;
using System.Text;

namespace Zuno.Game;

/// <summary>Names from outside services.</summary>
static class SocialNames
{
    /// <summary>Chooses the look of the sign before it; the fonts have one look.</summary>
    const int FirstVariation = 0xFE00, LastVariation = 0xFE0F;

    /// <summary>The name as the game shows it: without blanks, and with a star for each sign that its fonts lack, such as an emoji.</summary>
    public static string ChangeAsterisk(string name) =>
        string.Concat(Whole(name).EnumerateRunes().Select(static letter => !letter.IsBmp ? "*" : IsShown(letter) ? letter.ToString() : ""));

    /// <summary>Without halves of letters.</summary>
    public static string Whole(string name) => string.Concat(name.EnumerateRunes().Where(static letter => letter != Rune.ReplacementChar));

    /// <summary>Accents may be signs of their own.</summary>
    static bool IsShown(Rune letter) => letter.Value is < FirstVariation or > LastVariation
        && (Rune.IsLetterOrDigit(letter) || Rune.IsNumber(letter) || Rune.IsSymbol(letter) || Rune.IsPunctuation(letter)
            || Rune.GetUnicodeCategory(letter) is UnicodeCategory.NonSpacingMark or UnicodeCategory.SpacingCombiningMark);
}
