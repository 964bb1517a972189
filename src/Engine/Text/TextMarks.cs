using System.Text;

namespace Zuno.Engine;

/// <summary>One letter of a text with what the marks around it say.</summary>
/// <param name="Color">Null leaves the colours of the style.</param>
/// <param name="Link">The place of its address in the list of links; -1 when it belongs to none.</param>
readonly record struct TextLetter(Rune Character, Font.Glyph Glyph, Color? Color, bool Italic, int Link)
{
    public bool IsBreak => Character.Value == '\n';

    public bool IsSpace => Character.Value is ' ' or '\u3000' or '\t';
}

/// <summary>Reads the marks [b] [i] [url=…] [rrggbb] [-] out of a text. Other brackets are letters.</summary>
sealed class TextMarks
{
    /// <summary>In shares of the text size. Korean letters end in a stroke beside which "!" looks like one more: "더!" reads "데!".</summary>
    const float BeforeExclamation = 0.09f;

    readonly Stack<Color> colors = [];
    bool bold;
    bool italic;
    int link;

    public void Read(string text, Font font, bool readsMarks, List<TextLetter> letters, List<string> links)
    {
        letters.Clear();
        links.Clear();
        colors.Clear();
        (bold, italic, link) = (false, false, -1);
        var rest = text.AsSpan();
        while (!rest.IsEmpty)
        {
            if (readsMarks && rest[0] == '[' && rest.IndexOf(']') is > 0 and var end && Apply(rest[1..end], links))
            {
                rest = rest[(end + 1)..];
                continue;
            }
            Rune.DecodeFromUtf16(rest, out var character, out var length);
            rest = rest[length..];
            if (character.Value == '\r')
                continue;
            if (character.Value == '!' && letters.Count > 0 && letters[^1] is { Character.Value: >= '가' and <= '힣' } before)
                letters[^1] = before with { Glyph = before.Glyph with { Advance = before.Glyph.Advance + BeforeExclamation } };
            var face = bold ? font.Bold ?? font : font;
            letters.Add(new(character, character.Value == '\n' ? default : face.Find(character),
                colors.TryPeek(out var color) ? color : null, italic, link));
        }
    }

    bool Apply(ReadOnlySpan<char> mark, List<string> links)
    {
        switch (mark)
        {
            case "b" or "/b":
                bold = mark[0] != '/';
                return true;
            case "i" or "/i":
                italic = mark[0] != '/';
                return true;
            case "-":
                colors.TryPop(out _);
                return true;
            case "/url":
                link = -1;
                return true;
        }
        if (mark.StartsWith("url="))
        {
            link = links.Count;
            links.Add(mark[4..].ToString());
            return true;
        }
        if (mark.StartsWith('#') || !Color.TryParse(mark, out var color))
            return false;
        colors.Push(color);
        return true;
    }
}
