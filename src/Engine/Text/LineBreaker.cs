namespace Zuno.Engine;

/// <summary>A line of a text: the letters from Start to before End, without the blanks at its end.</summary>
readonly record struct TextLine(int Start, int End, float Width);

/// <summary>Breaks a text into lines: at blanks, and between Japanese and Chinese signs where their rules allow it.</summary>
static class LineBreaker
{
    const string NeverFirst = "、。，．,.!?！？：；:;」』）】〉》〕］｝)]}・ー～…‥々ゝゞぁぃぅぇぉっゃゅょゎァィゥェォッャュョヮヵヶ％%”’";
    const string NeverLast = "「『（【〈《〔［｛([{“‘＄$￥¥";

    /// <param name="room">The width of a line in shares of the text size.</param>
    /// <param name="spacing">Between letters, in the same shares.</param>
    /// <returns>False when a word had to be cut.</returns>
    public static bool Break(List<TextLetter> letters, float room, float spacing, List<TextLine> lines)
    {
        lines.Clear();
        var wordsWhole = true;
        var start = 0;
        while (start <= letters.Count)
        {
            var end = LineEnd(letters, start, room, spacing, out var next, ref wordsWhole);
            lines.Add(Trim(letters, start, end, spacing));
            if (next > letters.Count)
                break;
            start = next;
        }
        return wordsWhole;
    }

    /// <summary>Finds where the line ends and where the next one starts; after the last line that is behind the end of the text.</summary>
    static int LineEnd(List<TextLetter> letters, int start, float room, float spacing, out int next, ref bool wordsWhole)
    {
        var width = 0f;
        var best = -1;
        for (var i = start; i < letters.Count; i++)
        {
            var letter = letters[i];
            if (letter.IsBreak)
            {
                next = i + 1;
                return i;
            }
            if (i > start && MayBreak(letters[i - 1], letter))
                best = i;
            width += letter.Glyph.Advance + (i > start ? spacing : 0);
            if (width <= room + 0.001f || letter.IsSpace || i == start)
                continue;
            if (best < 0)
                wordsWhole = false;
            next = best < 0 ? i : best;
            return next;
        }
        next = letters.Count + 1;
        return letters.Count;
    }

    static bool MayBreak(TextLetter last, TextLetter first)
    {
        if (first.IsSpace)
            return false;
        if (last.IsSpace)
            return true;
        return (IsIdeographic(last.Character.Value) || IsIdeographic(first.Character.Value))
            && !NeverFirst.Contains((char)first.Character.Value) && !NeverLast.Contains((char)last.Character.Value);
    }

    /// <summary>Kana, Chinese characters and their punctuation; Korean words stay whole.</summary>
    static bool IsIdeographic(int character) =>
        character is >= 0x2E80 and < 0xAC00 and not (>= 0x3130 and < 0x3190) or >= 0xF900 and < 0xFB00 or >= 0xFF00 and < 0xFFEF or >= 0x20000 and < 0x40000;

    static TextLine Trim(List<TextLetter> letters, int start, int end, float spacing)
    {
        while (end > start && letters[end - 1].IsSpace)
            end--;
        var width = 0f;
        for (var i = start; i < end; i++)
            width += letters[i].Glyph.Advance + (i > start ? spacing : 0);
        return new(start, end, width);
    }
}
