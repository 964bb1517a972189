namespace Zuno.Engine.Tests;

public class TextLayoutTests
{
    static readonly FontBook fonts = new(Path.Combine(AppContext.BaseDirectory, "fonts"));

    static TextLayout Layout(string text, float width, float height, string language = "EN") =>
        new() { Font = fonts.Find(language), Text = text, Size = 30, Area = Rect.Around(new(0, 0), new(width, height)) };

    [Theory]
    [InlineData("START", 400, 30, 1, 30)] // fits
    [InlineData("Next stage", 130, 30, 1, 26)] // one line shrinks a little
    [InlineData("We lost the connection. Try again?", 340, 80, 2, 30)] // breaks at full size
    [InlineData("Tap the next stage.", 240, 80, 2, 30)] // a sentence doesn't even shrink a little
    [InlineData("Here! A surprise!", 200, 80, 2, 30)]
    [InlineData("Incomprehensibility", 150, 90, 1, 15)] // a word is never cut while it can shrink
    public void AnAreaShrinksThenBreaksItsText(string text, float width, float height, int lines, float size)
    {
        var layout = Layout(text, width, height);

        Assert.Equal(lines, layout.LineCount);
        Assert.InRange(layout.PrintedSize, size - 2, size + 2);
        Assert.InRange(layout.Printed.Width, 1, width + 0.1f);
        Assert.InRange(layout.Printed.Height, 1, height + 0.1f);
    }

    [Theory]
    [InlineData("JP", "「ゲーム」を続けますか。はい、もちろんです。", "", "、。」ー")]
    [InlineData("TW", "「謝謝」！請確認網路狀態，然後再試一次。", "", "，。！」")]
    [InlineData("KR", "연결이 끊어졌습니다 다시 시도해 주세요", " ", "")]
    public void LinesBreakAsTheLanguageWants(string language, string text, string onlyAfter, string neverBefore)
    {
        var letters = new List<TextLetter>();
        var lines = new List<TextLine>();
        new TextMarks().Read(text, fonts.Find(language), true, letters, []);
        var broken = 0;
        for (var room = 3; room < 20; room++)
        {
            if (LineBreaker.Break(letters.ToArray(), new(0, letters.Count), room, 0, lines) >= LineBreaker.CutWord)
                continue;
            foreach (var line in lines.Skip(1))
            {
                broken++;
                Assert.DoesNotContain(text[line.Start], neverBefore);
                Assert.NotEqual('「', text[line.Start - 1]);
                Assert.True(onlyAfter == "" || onlyAfter.Contains(text[line.Start - 1]));
            }
        }
        Assert.True(broken > 5);
    }

    [Theory]
    [InlineData("のこるのはベストスコアだけ。何回でもためしましょう。", "のこるのは|ベストスコアだけ。|何回でもためしましょう。")]
    [InlineData("バブルガンが足りないときは、買うこともできます。", "バブルガンが|足りないときは、|買うこともできます。")]
    public void JapaneseWordsStayWhole(string text, string expected)
    {
        var letters = new List<TextLetter>();
        var lines = new List<TextLine>();
        new TextMarks().Read(text, fonts.Find("JP"), true, letters, []);
        Assert.Equal(0, LineBreaker.Break(letters.ToArray(), new(0, letters.Count), 12, 0, lines));
        Assert.Equal(expected, string.Join('|', lines.Select(line => text[line.Start..line.End])));
    }

    [Theory]
    [InlineData("我找到這個！裡面是什麼呀？", "我找到這個！|裡面是什麼呀？")]
    [InlineData("噹！這是我們大家一起準備的！", null)]
    public void ChineseLinesEndWithAClauseWhereTheyCan(string text, string? expected)
    {
        var letters = new List<TextLetter>();
        var lines = new List<TextLine>();
        new TextMarks().Read(text, fonts.Find("TW"), true, letters, []);
        var can = LineBreaker.BreakBehindClauses(letters.ToArray(), new(0, letters.Count), 9, 0, lines);
        Assert.Equal(expected, can ? string.Join('|', lines.Select(line => text[line.Start..line.End])) : null);
    }

    [Theory]
    [InlineData("Press, slide, let go. Fill that gap!", "Press, slide, let go.")]
    [InlineData("두 줄을 한 번에! 객석이 난리입니다!", "두 줄을 한 번에!")]
    [InlineData("이 조각부터 그리면 되지~ 천천히 해~", "이 조각부터 그리면 되지~")]
    [InlineData("一次消除兩排！全場沸騰！大家一起來！", "一次消除兩排！")]
    [InlineData("You are No. 3 of all the many players", "You are No. 3 of all")]
    [InlineData("Oh! This sentence is too long for one line", "Oh! This sentence is")]
    [InlineData("One set has ten rounds, each with another friend", "One set has ten rounds,")]
    [InlineData("つづけてまた消すと、のびます。", "つづけてまた消すと、")]
    [InlineData("What you did in your last run counts, too", "What you did in your")]
    public void TwoLinesPartWhereASentenceOrClauseEnds(string text, string first)
    {
        var layout = Layout(text, 340, 80);
        var widths = new[] { first, text[first.Length..].Trim() }.Select(line => Layout(line, 1000, 80).Printed.Width);
        Assert.Equal(2, layout.LineCount);
        Assert.Equal(widths.Max(), layout.Printed.Width, 1);
    }

    [Fact]
    public void NoWordStandsAloneInTheLastLine()
    {
        var layout = Layout("You get a new free battle every day", 400, 80);
        layout.Align = TextAlign.Left;
        layout.Overflow = TextOverflow.ResizeFreely;
        var whole = layout.Printed.Width;

        layout.Overflow = TextOverflow.ResizeHeight;
        layout.Area = Rect.Around(new(0, 0), new(0.95f * whole, 80));

        Assert.Equal(2, layout.LineCount);
        Assert.InRange(layout.Printed.Width, 0.5f * whole, 0.7f * whole);
    }

    [Fact]
    public void EachPartOfATextThatWasBrokenByHandIsBalanced()
    {
        var layout = Layout("Here it is.\nYou get a new free battle every day", 300, 150);
        var longPart = Layout("You get a new free battle every day", 1000, 30).Printed.Width;
        Assert.Equal(3, layout.LineCount);
        Assert.InRange(layout.Printed.Width, 0.5f * longPart, 0.7f * longPart);
    }

    [Fact]
    public void MarksColourAndLinkButTakeNoRoom()
    {
        var plain = Layout("Read the terms now", 600, 30);
        var marked = Layout("Read the [url=terms][2F9CF2]terms[-][/url] [i]now[/i]", 600, 30);

        Assert.Equal(plain.Printed.Width, marked.Printed.Width, 3);
        Assert.Null(marked.LinkAt(new(marked.Printed.X + 5, 0)));
        Assert.Equal("terms", marked.LinkAt(new(marked.Printed.X + marked.Printed.Width * 0.65f, 0)));
        Assert.True(Layout("[TEAM] [12]", 600, 30).Printed.Width > plain.Printed.Width * 0.4f); // other brackets are letters
    }

    [Fact]
    public void ATypedTextKeepsTheLinesOfTheWhole()
    {
        using var host = new HeadlessHost();
        var label = host.World.Create("Speech").Add(new Label { Printed = "We lost the connection. Try again?", FontSize = 30, Size = new(340, 80) });
        var whole = label.PrintedArea;
        Assert.Equal(2, label.LineCount);
        label.ShownLetters = 3;
        Assert.Equal((2, whole, 34), (label.LineCount, label.PrintedArea, label.LetterCount));
    }

    [Fact]
    public void ACharacterThatAFontLacksComesFromAnother()
    {
        var glyph = fonts.Find("EN").Find(new System.Text.Rune('한'));

        Assert.Same(fonts.Find("KR"), glyph.Font);
        Assert.NotEqual(0, glyph.Id);
    }

    /// <summary>Players call themselves whatever they want.</summary>
    [Theory]
    [InlineData("Ann🍓", "Ann★")]
    [InlineData("👩🏽‍🚀", "★★")]
    [InlineData("❤\uFE0F", "★")]
    public void WhatNoFontHasShowsAsAStar(string name, string shown)
    {
        var font = fonts.Find("EN");
        Assert.Equal(Width(shown), Width(name), 0.001f);

        float Width(string text) => text.EnumerateRunes().Sum(letter => font.Find(letter).Advance);
    }

    [Fact]
    public void NoTextOfTheGameHasALetterThatAllFontsLack()
    {
        var gaps = new SortedSet<string>();
        foreach (var file in Directory.GetFiles(Path.Combine(BuiltinResources.FindFolder(), "../../../content/strings"), "*.tsv"))
        {
            var rows = File.ReadLines(file).Select(line => line.Split('\t')).ToList();
            foreach (var language in new[] { "KR", "EN", "JP", "TW", "ES" })
            {
                var column = Array.IndexOf(rows[0], language);
                foreach (var row in rows.Skip(1).Where(row => row.Length > column))
                    gaps.UnionWith(row[column].EnumerateRunes().Where(letter => !fonts.Find(language).Has(letter)).Select(letter => $"{language} {letter} in {row[0]}"));
            }
        }
        Assert.Equal([], gaps);
    }
}
