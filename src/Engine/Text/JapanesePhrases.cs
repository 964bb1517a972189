namespace Zuno.Engine;

/// <summary>Finds the places where a Japanese text can go on in a new line without a word being torn apart.
/// Words have no blanks between them, but most begin where the script changes.</summary>
static class JapanesePhrases
{
    /// <summary>They end a phrase when they stand right behind a noun, unless the word goes on as in 上がります.</summary>
    const string Particles = "はがにのへ";
    const string WordEndings = "らりるれろっ";

    enum Script { Other, Hiragana, Katakana, Han }

    public static bool IsKana(int character) => ScriptOf(character) is Script.Hiragana or Script.Katakana;

    /// <summary>Whether a phrase may begin at this place, which isn't the first.</summary>
    public static bool BeginsAt(ReadOnlySpan<TextLetter> letters, int place)
    {
        var (last, first) = (letters[place - 1].Character.Value, letters[place].Character.Value);
        var (before, behind) = (ScriptOf(last), ScriptOf(first));
        return before switch
        {
            Script.Hiragana when behind == Script.Hiragana => last == 'を' || Particles.Contains((char)last) && !WordEndings.Contains((char)first)
                && place > 1 && ScriptOf(letters[place - 2].Character.Value) is Script.Katakana or Script.Han,
            // These two belong to the word behind them.
            Script.Hiragana => last is not ('お' or 'ご'),
            Script.Katakana or Script.Han => behind != Script.Hiragana && behind != before,
            _ => !char.IsLetterOrDigit((char)last),
        };
    }

    static Script ScriptOf(int character) => character switch
    {
        >= 0x3041 and <= 0x3096 => Script.Hiragana,
        >= 0x30A1 and <= 0x30FA or 'ー' => Script.Katakana,
        >= 0x3400 and <= 0x9FFF or '々' => Script.Han,
        _ => Script.Other,
    };
}
