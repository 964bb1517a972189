using System.Text;

namespace Zuno.Engine;

/// <summary>A line of a text: the letters from Start to before End, without the blanks at its end.</summary>
readonly record struct TextLine(int Start, int End, float Width);

/// <summary>The letters from Start to before End: a whole text, or what lies between two breaks made by hand.</summary>
readonly record struct TextPart(int Start, int End);

/// <summary>Breaks a text into lines: at blanks, and between Japanese and Chinese signs where their rules allow it.</summary>
static class LineBreaker
{
    /// <summary>What a cut word counts; a Japanese phrase that goes on in the next line counts 1.</summary>
    public const int CutWord = 1000;

    /// <summary>A line that would be emptier than this rather ends inside a phrase.</summary>
    const float EmptiestLine = 0.35f;

    const string NeverFirst = "、。，．,.!?！？：；:;」』）】〉》〕］｝)]}・ー～…‥々ゝゞぁぃぅぇぉっゃゅょゎァィゥェォッャュョヮヵヶ％%”’";
    const string ClauseEnds = "，。！？；：、～…,.!?;:~";
    const string SentenceEnds = ".!?…。！？~";
    const string NeverLast = "「『（【〈《〔［｛([{“‘＄$￥¥";

    /// <param name="room">The width of a line in shares of the text size.</param>
    /// <param name="spacing">Between letters, in the same shares.</param>
    /// <returns>How hard the lines are to read: 0 when all end between words.</returns>
    public static int Break(ReadOnlySpan<TextLetter> letters, TextPart part, float room, float spacing, List<TextLine> lines) =>
        Break(letters, part, room, spacing, lines, IsJapanese(letters) ? LineEnds.Phrases : LineEnds.Words);

    /// <summary>A text reads best when a line ends with a clause, where the clauses are of a length for that.</summary>
    /// <returns>False when some line ends elsewhere.</returns>
    public static bool BreakBehindClauses(ReadOnlySpan<TextLetter> letters, TextPart part, float room, float spacing, List<TextLine> lines) =>
        Break(letters, part, room, spacing, lines, LineEnds.Clauses) == 0;

    static bool IsJapanese(ReadOnlySpan<TextLetter> letters)
    {
        foreach (ref readonly var letter in letters)
        {
            if (JapanesePhrases.IsKana(letter.Character.Value))
                return true;
        }
        return false;
    }

    static int Break(ReadOnlySpan<TextLetter> letters, TextPart part, float room, float spacing, List<TextLine> lines, LineEnds ends)
    {
        lines.Clear();
        var cuts = 0;
        for (var next = part.Start; next <= part.End;)
        {
            var start = next;
            lines.Add(Trim(letters, start, LineEnd(letters, start, part.End, room, spacing, ends, out next, ref cuts), spacing));
        }
        return cuts;
    }

    /// <summary>Parts a text of two lines where a sentence ends, if both lines have room then.</summary>
    public static bool BreakBetweenSentences(ReadOnlySpan<TextLetter> letters, TextPart part, float room, float spacing, List<TextLine> lines)
    {
        var widest = room;
        for (var i = part.Start + 1; i < part.End; i++)
        {
            if (letters[i].IsBreak)
                return false;
            if (!MayBreak(letters[i - 1], letters[i]) || !EndsIn(SentenceEnds, letters, i))
                continue;
            var (first, second) = (Trim(letters, part.Start, i, spacing), Trim(letters, i, part.End, spacing));
            if (MathF.Max(first.Width, second.Width) > widest)
                continue;
            widest = MathF.Max(first.Width, second.Width);
            lines.Clear();
            lines.AddRange([first, second]);
        }
        return widest < room;
    }

    /// <summary>Finds where the line ends and where the next one starts; after the last line that is behind the end of the part.</summary>
    static int LineEnd(ReadOnlySpan<TextLetter> letters, int start, int last, float room, float spacing, LineEnds ends, out int next, ref int cuts)
    {
        var width = 0f;
        var possible = -1;
        var good = -1;
        for (var i = start; i < last; i++)
        {
            ref readonly var letter = ref letters[i];
            if (letter.IsBreak)
            {
                next = i + 1;
                return i;
            }
            if (i > start && MayBreak(letters[i - 1], letter))
            {
                possible = i;
                if (ends == LineEnds.Words || width >= room * EmptiestLine && (ends == LineEnds.Phrases
                    ? JapanesePhrases.BeginsAt(letters, i) : EndsIn(ClauseEnds, letters, i)))
                    good = i;
            }
            width += letter.Glyph.Advance + (i > start ? spacing : 0);
            if (width <= room + 0.001f || letter.IsSpace || i == start)
                continue;
            next = good >= 0 ? good : possible >= 0 ? possible : i;
            cuts += good >= 0 ? 0 : possible >= 0 ? 1 : CutWord;
            return next;
        }
        next = last + 1;
        return last;
    }

    public static bool EndsSentence(ReadOnlySpan<TextLetter> letters) => letters.Length > 0 && SentenceEnds.Contains((char)letters[^1].Character.Value);

    /// <summary>A number goes on with a short word, as in "No. 3".</summary>
    static bool EndsIn(string ends, ReadOnlySpan<TextLetter> letters, int next)
    {
        var last = next - 1;
        while (last > 0 && letters[last].IsSpace)
            last--;
        var end = (char)letters[last].Character.Value;
        return ends.Contains(end) && !(end == '.' && Rune.IsDigit(letters[next].Character));
    }

    static bool MayBreak(in TextLetter last, in TextLetter first)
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

    /// <summary>Where lines should end. A Chinese sign counts as a word.</summary>
    enum LineEnds { Words, Phrases, Clauses }

    static TextLine Trim(ReadOnlySpan<TextLetter> letters, int start, int end, float spacing)
    {
        while (end > start && letters[end - 1].IsSpace)
            end--;
        var width = 0f;
        for (var i = start; i < end; i++)
            width += letters[i].Glyph.Advance + (i > start ? spacing : 0);
        return new(start, end, width);
    }
}
