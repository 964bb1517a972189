/*
 * Tests the build steps for pictures, layouts and sounds on a small content folder. A test writes
 * files through SmallContent, runs Build with the AddTo of one step, and then looks at the built
 * resources or the list of mistakes. xUnit creates the class anew for each case, so the cases
 * share no SmallContent, and Dispose releases it after each.
 */
using Zuno.ContentBuilder.Art;
using Zuno.Engine;

namespace Zuno.ContentBuilder.Tests;

public sealed class ArtTests : IDisposable
{
    readonly SmallContent content = new();

    public void Dispose() => content.Dispose();

    [Theory]
    [InlineData(true, 32)]
    [InlineData(false, 16)]
    public void PicturesKeepPlaceAndMarginsInBothQualities(bool highQuality, int pixels)
    {
        content.Build(SpriteAtlases.AddTo);
        var sprite = content.Resources(highQuality).FindSprite("things", "blue")!;

        // Trimmed below counts from the middle of these 40 by 20, with y downwards: the edges are
        // at -20 and -10, so 2 inwards gives -18 and -8.
        Assert.Equal(new(40, 20), sprite.Size);
        // The square of 8 is drawn at twice its size, 2 from the upper left corner.
        Assert.Equal(new Rect(-18, -8, 16, 16), sprite.Trimmed);
        // The 16 units of the square take two pixels each in high quality and one in low, while
        // size and place stay the same.
        Assert.Equal((pixels, pixels), (sprite.Source.Width, sprite.Source.Height));
        Assert.Equal(new Margins(2, 4, 6, 8), sprite.Slices);
        Assert.NotNull(content.Resources().FindSprite("things", "white"));
    }

    [Fact]
    public void OnlyWhatChangedIsMadeAgain()
    {
        // Build tells whether it made anything: the first run does, the second finds nothing
        // changed.
        Assert.True(content.Build(SpriteAtlases.AddTo));
        Assert.False(content.Build(SpriteAtlases.AddTo));
        var before = content.WrittenAt("builtin/atlas/things.atlas");

        // The new list has no row for the atlas "other", so there is work to do, but "things" must
        // not be written again.
        content.Write("art/sprites/all.tsv", SmallContent.Head + "things\tred\tblocks/red.svg\t-\t20\t10\t\nthings\tblue\tblocks/red.svg\tswap:FF0000>0000FF\t40\t20\t\n");
        Assert.True(content.Build(SpriteAtlases.AddTo));

        Assert.Null(content.Resources().FindAtlas("other"));
        Assert.Equal(before, content.WrittenAt("builtin/atlas/things.atlas"));
    }

    [Fact]
    public void WhatWasRemovedGoesAlsoAfterABuildWithMistakes()
    {
        content.Build(SpriteAtlases.AddTo);
        // The broken list comes first: its build meets a missing drawing, and after the good build
        // the atlas that neither list names must still be gone.
        foreach (var drawing in new[] { "none", "red" })
        {
            content.Write("art/sprites/all.tsv", SmallContent.Head + $"things\tred\tblocks/{drawing}.svg\t-\t20\t10\t\n");
            content.Build(SpriteAtlases.AddTo);
        }
        Assert.Null(content.Resources().FindAtlas("other"));
    }

    [Theory]
    [InlineData("things\ta\tblocks/none.svg\t-\t20\t10\t", "art/sprites/all.tsv:2: a: there is no drawing 'blocks/none.svg'")]
    [InlineData("things\ta\tblocks/red.svg\tshine:3\t20\t10\t", "art/sprites/all.tsv:2: a: there is no rule 'shine'")]
    [InlineData("things\ta\tblocks/red.svg\t-\twide\t10\t", "art/sprites/all.tsv:2: a picture needs atlas, name, source, rules, width and height")]
    [InlineData("things\ta\tblocks/red.svg\t-\t20\t10\t\nthings\ta\tblocks/red.svg\tgrey\t20\t10\t", "art/sprites/all.tsv:3: the atlas 'things' has another 'a'")]
    [InlineData("things\ta\tblocks/red.svg\tgroup:eyes\t20\t10\t", "art/blocks/red.svg: there is no group 'eyes'")]
    public void MistakesInPicturesAreTold(string rows, string mistake)
    {
        content.Write("art/sprites/all.tsv", SmallContent.Head + rows + "\n");
        content.Build(SpriteAtlases.AddTo);
        Assert.Equal(["content/" + mistake], content.Mistakes);
    }

    /// <summary>
    /// With null no mistake is expected. A text marked table="false" isn't looked up, so 100 passes
    /// while BYE fails.
    /// </summary>
    [Theory]
    [InlineData("""<box text="HELLO"><sprite sprite="things/red"/></box>""", null)]
    [InlineData("""<label text="100" table="false"/>""", null)]
    [InlineData("""<box text="BYE"/>""", "there is no text 'BYE'")]
    [InlineData("""<sprite sprite="things/green"/>""", "there is no picture 'things/green'")]
    [InlineData("""<label style="small"/>""", "there is no style 'small'")]
    [InlineData("""<node layout="item/None"/>""", "there is no layout 'item/None'")]
    public void NamesInLayoutsAreChecked(string element, string? mistake)
    {
        content.Write("layouts/popup/Test.xml", $"<node>\n{element}\n</node>");
        content.Build(LayoutFiles.AddTo);
        Assert.Equal(mistake is null ? [] : [$"content/layouts/popup/Test.xml:2: {mistake}"], content.Mistakes);
    }

    [Fact]
    public void EverySoundIsListedAndThere()
    {
        // One mistake in each direction: "loose" has a file but no row, "tap" a row but no file.
        // Only the second has a line to name.
        content.Write("sounds/loose.ogg", "");
        content.Write("sounds/sounds.tsv", "name\tkind\tsets\twhere\ntap\teffect\tCommon\t\n");
        content.Build(SoundFiles.AddTo);
        Assert.Equal(["content/sounds/sounds.tsv: 'loose' isn't listed", "content/sounds/sounds.tsv:2: 'tap' has no file, or stands here twice"], content.Mistakes);
    }
}
