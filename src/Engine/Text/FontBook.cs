namespace Zuno.Engine;

/// <summary>The fonts of the five languages.</summary>
public sealed class FontBook
{
    readonly Dictionary<string, Font> titles;
    readonly Dictionary<string, Font> sentences;

    /// <param name="folder">Holds the font files.</param>
    public FontBook(string folder)
    {
        var latin = Load("Baloo2_800ExtraBold");
        var latinSentences = Load("Baloo2_700Bold", bold: latin);
        var korean = Load("Jua_400Regular", 1.18f);
        var japanese = Load("MPLUSRounded1c_900Black");
        var chinese = Load("NotoSansTC_900Black", 0.9f);
        titles = new() { ["EN"] = latin, ["ES"] = latin, ["KR"] = korean, ["JP"] = japanese, ["TW"] = chinese };
        sentences = new(titles) { ["EN"] = latinSentences, ["ES"] = latinSentences };
        foreach (var font in new[] { latin, latinSentences, korean, japanese, chinese })
            font.StandIns = [.. new[] { latin, korean, japanese, chinese }.Where(other => other != font)];

        Font Load(string name, float scale = 1, Font? bold = null) =>
            new(name, Path.Combine(folder, name + ".ttf"), scale) { Bold = bold };
    }

    /// <param name="language">KR, EN, JP, TW or ES.</param>
    /// <param name="sentence">Takes the lighter weight for whole sentences, where a language has one.</param>
    public Font Find(string language, bool sentence = false) => (sentence ? sentences : titles)[language];
}
