using System.Globalization;
using System.Text;
using SkiaSharp;

namespace Zuno.ContentBuilder.Art;

/// <summary>One picture on its way into an atlas. Size and slice margins are in units; there may be more than one pixel per unit.</summary>
sealed record AtlasPicture(string Name, PixelPicture Pixels, float Width, float Height, string Slices = "");

/// <summary>Cuts the empty edges off pictures, packs them on pages and writes pages and index. The format is told in README.md.</summary>
/// <param name="place">The path of the atlas in the output, without ending.</param>
sealed class AtlasWriter(BuildStep step, string place, float scale)
{
    const int PageSize = 2048;

    /// <summary>From so many pixels on, a page is also there half as wide and high: a small window reads that in a quarter of the time.</summary>
    const int LargePage = 2_000_000;

    /// <summary>Pixels kept free on each side of a picture; even, so that they hold in the page of half the size.</summary>
    const int Border = 4;

    readonly StringBuilder index = new($"scale\t{Number(scale)}\n");

    /// <summary>Packs all pictures on common pages, in both qualities. Those that share their pixels share their place.</summary>
    public void WritePacked(IReadOnlyCollection<AtlasPicture> pictures)
    {
        var packer = new PagePacker(PageSize);
        var white = packer.Place(2 + 2 * Border, 2 + 2 * Border);
        var places = pictures.GroupBy(picture => picture.Pixels)
            .Select(same => (Pixels: same.Key, Cut: same.Key.EvenBounds(), Pictures: same.ToList()))
            .OrderByDescending(item => item.Cut.Height).ThenBy(item => item.Pictures[0].Name, StringComparer.Ordinal)
            .Select(item => (item.Pixels, item.Cut, item.Pictures, Place: packer.Place(item.Cut.Width + 2 * Border, item.Cut.Height + 2 * Border)))
            .ToList();

        for (var page = 0; page < packer.Pages.Count; page++)
        {
            var (width, height) = packer.Pages[page];
            using var pixels = new PixelPicture(width + width % 2, height + height % 2);
            if (page == white.Page)
                pixels.Canvas.DrawRect(white.X, white.Y, 2 + 2 * Border, 2 + 2 * Border, new SKPaint { Color = SKColors.White });
            foreach (var item in places.Where(item => item.Place.Page == page))
                Copy(item.Pixels, item.Cut, pixels, item.Place.X, item.Place.Y);
            WritePage(pixels, $"{place}.{page}", exact: true);
        }

        Add(new("white", null!, 2 / scale, 2 / scale), white, new(0, 0, 2, 2));
        foreach (var item in places)
            foreach (var picture in item.Pictures)
                Add(picture, item.Place, item.Cut);
        step.Write($"{place}.atlas", index.ToString());
    }

    /// <summary>Writes each picture as a page of its own, uncut and in one quality only.</summary>
    public void WriteSingle(IReadOnlyCollection<AtlasPicture> pictures)
    {
        var pages = pictures.GroupBy(picture => picture.Pixels).ToList();
        foreach (var page in pages)
            WritePage(page.Key, $"{place}/{page.First().Name}", exact: false);
        for (var page = 0; page < pages.Count; page++)
            foreach (var picture in pages[page])
                Add(picture, (page, -Border, -Border), SKRectI.Create(picture.Pixels.Width, picture.Pixels.Height));
        step.Write($"{place}.atlas", index.ToString());
    }

    /// <param name="exact">Keeps every byte, and lets the game take it in low quality too.</param>
    void WritePage(PixelPicture page, string path, bool exact)
    {
        Write(page, ".webp");
        if (page.Width * page.Height >= LargePage || path.StartsWith("bundles/", StringComparison.Ordinal))
        {
            using var half = page.Half();
            Write(half, BundleContent.HalfPage);
        }
        index.Append($"page\t{path[(place.LastIndexOf('/') + 1)..]}\t{page.Width}\t{page.Height}\t{(exact ? 2 : 1)}\n");

        void Write(PixelPicture pixels, string ending) => step.Write(path + ending, exact ? pixels.ToExactFile() : pixels.ToSmallFile());
    }

    void Add(AtlasPicture picture, (int Page, int X, int Y) at, SKRectI cut)
    {
        index.Append(picture.Name);
        foreach (var number in (ReadOnlySpan<int>)[at.Page, at.X + Border, at.Y + Border, cut.Width, cut.Height, cut.Left, cut.Top])
            index.Append('\t').Append(number);
        index.Append('\t').Append(Number(picture.Width)).Append('\t').Append(Number(picture.Height));
        if (picture.Slices.Length > 0)
            index.Append('\t').Append(picture.Slices);
        index.Append('\n');
    }

    /// <summary>Where a picture reaches its own edge, its last pixels are repeated, so that it meets a neighbour without a seam.</summary>
    static void Copy(PixelPicture from, SKRectI cut, PixelPicture to, int left, int top)
    {
        var source = from.Pixels;
        var target = to.Pixels;
        for (var y = -Border; y < cut.Height + Border; y++)
            for (var x = -Border; x < cut.Width + Border; x++)
            {
                var (fromX, fromY) = (Math.Clamp(cut.Left + x, 0, from.Width - 1), Math.Clamp(cut.Top + y, 0, from.Height - 1));
                target[(top + Border + y) * to.Width + left + Border + x] = source[fromY * from.Width + fromX];
            }
    }

    public static string Number(float number) => number.ToString(CultureInfo.InvariantCulture);
}
