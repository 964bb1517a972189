namespace Zuno.ContentBuilder.Art;

/// <summary>Puts rectangles side by side on pages, each as low as it fits on what lies there already.</summary>
sealed class PagePacker(int pageSize)
{
    readonly List<List<(int X, int Y, int Width)>> skylines = [];

    /// <summary>The used size of each page.</summary>
    public List<(int Width, int Height)> Pages { get; } = [];

    /// <summary>Packs best when the highest rectangles come first.</summary>
    public (int Page, int X, int Y) Place(int width, int height)
    {
        if (width > pageSize || height > pageSize)
            throw new ArgumentException($"{width} x {height} pixels don't fit on a page of {pageSize}");
        for (var page = 0; ; page++)
        {
            if (page == skylines.Count)
            {
                skylines.Add([(0, 0, pageSize)]);
                Pages.Add((0, 0));
            }
            if (FindLowest(skylines[page], width, height) is not { } place)
                continue;
            Raise(skylines[page], place.X, place.Y + height, width);
            Pages[page] = (Math.Max(Pages[page].Width, place.X + width), Math.Max(Pages[page].Height, place.Y + height));
            return (page, place.X, place.Y);
        }
    }

    (int X, int Y)? FindLowest(List<(int X, int Y, int Width)> skyline, int width, int height)
    {
        (int X, int Y)? best = null;
        for (var first = 0; first < skyline.Count; first++)
        {
            var x = skyline[first].X;
            if (x + width > pageSize)
                break;
            var y = 0;
            for (var i = first; i < skyline.Count && skyline[i].X < x + width; i++)
                y = Math.Max(y, skyline[i].Y);
            if (y + height <= pageSize && (best is null || y < best.Value.Y))
                best = (x, y);
        }
        return best;
    }

    static void Raise(List<(int X, int Y, int Width)> skyline, int x, int y, int width)
    {
        var first = skyline.FindIndex(part => part.X == x);
        skyline.Insert(first, (x, y, width));
        for (var next = first + 1; next < skyline.Count && skyline[next].X < x + width;)
        {
            var (left, top, wide) = skyline[next];
            var rest = left + wide - (x + width);
            skyline.RemoveAt(next);
            if (rest > 0)
            {
                skyline.Insert(next, (x + width, top, rest));
                break;
            }
        }
    }
}
