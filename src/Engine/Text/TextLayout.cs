using System.Numerics;
using System.Runtime.InteropServices;

namespace Zuno.Engine;

/// <summary>Lays a text out in an area and draws it. Works only when something has changed.</summary>
public sealed class TextLayout : ICopied
{
    /// <summary>The distance of two lines and the place of the baseline below a line's middle, in shares of the text size.</summary>
    const float LinePitch = 1.3f;
    const float BaselineDrop = 0.35f;

    /// <summary>One line may shrink to this share before it breaks.</summary>
    const float LeastUnbroken = 0.8f;
    const float LeastSize = 0.2f;
    const float ShrinkStep = 0.02f;
    const float Slant = 0.2f;

    readonly TextMarks marks = new();
    readonly List<TextLetter> letters = [];
    readonly List<string> links = [];
    readonly List<TextLine> lines = [];
    readonly List<TextLine> balanced = [];
    readonly List<PlacedGlyph> glyphs = [];
    readonly TextPainter painter = new();
    bool changed = true;
    Rect printed;
    float printedSize;

    /// <summary>May hold the marks [b] [/b] [i] [/i] [url=…] [/url] [rrggbb] [-].</summary>
    public string Text { get; set => Set(ref field, value); } = "";

    public required Font Font { get; set => Set(ref field, value); }

    /// <summary>The size of the letters in design units, before the area makes them shrink.</summary>
    public float Size { get; set => Set(ref field, value); } = 27;

    /// <summary>Where the text lies, in the space of the transform that it is drawn with.</summary>
    public Rect Area { get; set => Set(ref field, value); }

    public TextOverflow Overflow { get; set => Set(ref field, value); }

    public TextAlign Align { get; set => Set(ref field, value); } = TextAlign.Center;

    public TextLevel Level { get; set => Set(ref field, value); } = TextLevel.Middle;

    /// <summary>Added between letters, in design units.</summary>
    public float LetterSpacing { get; set => Set(ref field, value); }

    /// <summary>Added between lines, in design units.</summary>
    public float LineSpacing { get; set => Set(ref field, value); }

    /// <summary>The most lines that are shown; 0 is any number.</summary>
    public int MaxLines { get; set => Set(ref field, value); }

    /// <summary>False shows marks as they are written, as for texts that players type.</summary>
    public bool ReadsMarks { get; set => Set(ref field, value); } = true;

    /// <summary>Letters that show so far, for a text that is typed out; the others keep their places free. Changing it lays nothing out anew.</summary>
    public int ShownLetters { get; set => Show(ref field, value); } = int.MaxValue;

    /// <summary>Changing it lays nothing out anew.</summary>
    public TextStyle Style { get; set => Show(ref field, value); } = new(Color.White);

    /// <summary>Grows with each change of what is drawn.</summary>
    public int Changes { get; private set; }

    /// <summary>The room that the printed text takes, inside <see cref="Area"/> or around it.</summary>
    public Rect Printed { get { Update(); return printed; } }

    /// <summary>The size of the letters after shrinking.</summary>
    public float PrintedSize { get { Update(); return printedSize; } }

    /// <summary>All letters of the text, with its spaces.</summary>
    public int LetterCount { get { Update(); return letters.Count; } }

    public int LineCount { get { Update(); return lines.Count; } }

    /// <summary>Words that begin in one line and go on in the next.</summary>
    public int TornWords { get { Update(); return field; } private set; }

    /// <summary>Whether a letter is a space or ends its line.</summary>
    public bool IsBlank(int letter)
    {
        Update();
        return letters[letter] is { IsSpace: true } or { IsBreak: true };
    }

    /// <summary>The last line of a short text looks forgotten.</summary>
    bool EndsInOneWord => lines.Count <= 3 && lines[^1].Width < 0.3f * Widest();

    ReadOnlySpan<TextLetter> Letters => CollectionsMarshal.AsSpan(letters);

    TextPart Whole => new(0, letters.Count);

    /// <summary>From the middle of a line down to its baseline.</summary>
    float Drop => BaselineDrop * Font.Scale * printedSize;

    /// <summary>The address or name in the [url=…] mark of the letters at this point; null when there is none.</summary>
    public string? LinkAt(Vector2 point)
    {
        Update();
        foreach (var glyph in glyphs)
        {
            var middle = glyph.Origin.Y + Drop;
            if (glyph.Link >= 0 && point.X >= glyph.Origin.X && point.X <= glyph.Origin.X + glyph.Face.Advance * printedSize
                && MathF.Abs(point.Y - middle) <= LinePitch / 2 * printedSize)
                return links[glyph.Link];
        }
        return null;
    }

    /// <summary>Makes the letters that this text needs, so that drawing it later takes no time.</summary>
    public void Prepare(Canvas canvas, in Matrix3x2 transform)
    {
        Update();
        painter.Prepare(canvas, transform, glyphs, printedSize, Style);
    }

    public void Draw(Canvas canvas, in Matrix3x2 transform, Color tint)
    {
        Update();
        painter.Draw(canvas, transform, glyphs, ShownGlyphs(), printedSize, Style, tint);
    }

    object ICopied.Copy(Copier copier) => new TextLayout
    {
        Text = Text, Font = Font, Size = Size, Area = Area, Overflow = Overflow, Align = Align, Level = Level,
        LetterSpacing = LetterSpacing, LineSpacing = LineSpacing, MaxLines = MaxLines, ReadsMarks = ReadsMarks, ShownLetters = ShownLetters, Style = Style,
    };

    void Set<T>(ref T field, T value)
    {
        if (EqualityComparer<T>.Default.Equals(field, value))
            return;
        field = value;
        changed = true;
        Changes++;
    }

    void Show<T>(ref T field, T value)
    {
        field = value;
        Changes++;
    }

    void Update()
    {
        if (!changed)
            return;
        changed = false;
        TornWords = 0;
        marks.Read(Text, Font, ReadsMarks, letters, links);
        printedSize = Size;
        switch (Overflow)
        {
            case TextOverflow.Shrink:
                Shrink();
                break;
            case TextOverflow.Clamp:
                Break(Area.Width, Size);
                KeepLines(1 + (int)((Area.Height - Size * 0.99f) / Pitch(Size)));
                break;
            case TextOverflow.ResizeHeight:
                Break(Area.Width, Size);
                break;
            default:
                Break(float.PositiveInfinity, Size);
                break;
        }
        if (MaxLines > 0 && lines.Count > MaxLines)
            KeepLines(MaxLines);
        else if (lines.Count > 1 && Overflow is TextOverflow.Shrink or TextOverflow.ResizeHeight)
            Balance();
        Place();
    }

    void Shrink()
    {
        Break(float.PositiveInfinity, Size);
        var unbroken = MathF.Min(1, MathF.Min(Area.Width / (Widest() * Size), Area.Height / Height(Size)));
        if (unbroken is < 1 and >= LeastUnbroken && TakesMoreLines())
            return;
        if (unbroken < LeastUnbroken && MaxLines != 1)
        {
            for (var share = 1f; share > MathF.Max(unbroken, LeastSize); share -= ShrinkStep)
            {
                var size = Size * share;
                if (Break(Area.Width, size) >= LineBreaker.CutWord || Height(size) > Area.Height + 0.01f || MaxLines > 0 && lines.Count > MaxLines)
                    continue;
                printedSize = size;
                return;
            }
            Break(float.PositiveInfinity, Size);
        }
        printedSize = Size * MathF.Max(unbroken, LeastSize);
    }

    /// <summary>A sentence in the middle rather takes more lines than to shrink, where there is room for them.</summary>
    bool TakesMoreLines()
    {
        if (Align != TextAlign.Center || MaxLines == 1 || Size + Pitch(Size) > Area.Height + 0.01f || !LineBreaker.EndsSentence(Letters))
            return false;
        if (LineBreaker.BreakBetweenSentences(Letters, Whole, Area.Width / Size, LetterSpacing / Size, lines)
            || Break(Area.Width, Size) == 0 && Height(Size) <= Area.Height + 0.01f && (MaxLines == 0 || lines.Count <= MaxLines))
            return true;
        Break(float.PositiveInfinity, Size);
        return false;
    }

    int Break(float width, float size) => Break(Whole, width, size);

    int Break(TextPart part, float width, float size) => LineBreaker.Break(Letters, part, width / size, LetterSpacing / Size, lines);

    /// <summary>Each part of a text that was broken by hand is balanced by itself.</summary>
    void Balance()
    {
        balanced.Clear();
        for (var start = 0; start <= letters.Count;)
        {
            var end = letters.FindIndex(start, static letter => letter.IsBreak);
            var part = new TextPart(start, end < 0 ? letters.Count : end);
            var cuts = Balance(part);
            TornWords += cuts / LineBreaker.CutWord + cuts % LineBreaker.CutWord;
            balanced.AddRange(lines);
            start = part.End + 1;
        }
        lines.Clear();
        lines.AddRange(balanced);
    }

    /// <summary>Gives each sentence or clause a line, or makes the lines about equally long, so that no word stands alone in the last one.</summary>
    /// <returns>How hard its lines are to read.</returns>
    int Balance(TextPart part)
    {
        var (wide, spacing) = (Area.Width, LetterSpacing / Size);
        var cuts = Break(part, wide, printedSize);
        var count = lines.Count;
        if (count == 1)
            return cuts;
        var isUneven = Align == TextAlign.Center || EndsInOneWord;
        if (count == 2 && LineBreaker.BreakBetweenSentences(Letters, part, wide / printedSize, spacing, lines)
            || LineBreaker.BreakBehindClauses(Letters, part, wide / printedSize, spacing, lines) && lines.Count == count && !(EndsInOneWord && letters[lines[^1].Start - 1].IsSpace))
            return 0;
        if (!isUneven)
            return Break(part, wide, printedSize);
        var narrow = wide / 2;
        while (wide - narrow > 0.1f * printedSize)
        {
            var width = (wide + narrow) / 2;
            if (Break(part, width, printedSize) <= cuts && lines.Count == count)
                wide = width;
            else
                narrow = width;
        }
        return Break(part, wide, printedSize);
    }

    void KeepLines(int count)
    {
        count = Math.Max(1, count);
        if (lines.Count > count)
            lines.RemoveRange(count, lines.Count - count);
    }

    float Widest()
    {
        var widest = 0.001f;
        foreach (var line in lines)
            widest = MathF.Max(widest, line.Width);
        return widest;
    }

    float Pitch(float size) => size * (LinePitch + LineSpacing / Size);

    float Height(float size) => size + (lines.Count - 1) * Pitch(size);

    void Place()
    {
        glyphs.Clear();
        painter.Forget();
        var size = new Vector2(letters.Count == 0 ? 0 : Widest() * printedSize, Height(printedSize));
        printed = new(
            Aligned(size.X),
            Level switch
            {
                TextLevel.Top => Area.Top - size.Y,
                TextLevel.Bottom => Area.Y,
                _ => Area.Center.Y - size.Y / 2,
            }, size.X, size.Y);
        var baseline = printed.Top - printedSize / 2 - Drop;
        foreach (var line in lines)
        {
            var x = Aligned(line.Width * printedSize);
            for (var i = line.Start; i < line.End; i++)
            {
                ref readonly var letter = ref Letters[i];
                if (!letter.IsSpace || letter.Link >= 0)
                    glyphs.Add(new(letter.Glyph, new(x, baseline), letter.Color, letter.Italic ? Slant : 0, letter.Link, i));
                x += letter.Glyph.Advance * printedSize + LetterSpacing * printedSize / Size;
            }
            baseline -= Pitch(printedSize);
        }
    }

    int ShownGlyphs()
    {
        var shown = glyphs.Count;
        while (shown > 0 && glyphs[shown - 1].Letter >= ShownLetters)
            shown--;
        return shown;
    }

    float Aligned(float width) => Align switch
    {
        TextAlign.Left => Area.X,
        TextAlign.Right => Area.Right - width,
        _ => Area.Center.X - width / 2,
    };
}
