using Microsoft.Xna.Framework.Graphics;
using SkiaSharp;

namespace Zuno.Engine;

/// <summary>The letters that a window has drawn, as masks that are tinted when drawn: the fill, and each width of outline.</summary>
sealed class GlyphAtlas(GraphicsDevice device) : IDisposable
{
    const int PageSize = 2048;
    const int MostPages = 3;
    const int Gap = 1;

    readonly Dictionary<(Font, float, float), Masks> masks = [];
    readonly List<Texture> pages = [];
    readonly List<Shelf> shelves = [];
    readonly SKPaint paint = new() { Color = SKColors.White, IsAntialias = true, StrokeJoin = SKStrokeJoin.Round };
    readonly Dictionary<(Font, float), SKFont> fonts = [];
    SKBitmap drawing = new(new SKImageInfo(128, 128, SKColorType.Alpha8));
    byte[] pixels = [];

    /// <summary>A picture of a letter: its place in a page, and where its upper left corner lies from the start of the baseline, in pixels, y up.</summary>
    public readonly record struct Mask(Texture? Page, int X, int Y, int Width, int Height, int Left, int Top);

    record struct Shelf(int Page, int Y, int Height, int Right);

    /// <summary>Grows when the atlas was emptied: masks found before are gone then.</summary>
    public int Version { get; private set; }

    /// <summary>Empties an atlas that has grown too large. Only between frames, for a frame's quads refer to the pages.</summary>
    public void BeginFrame()
    {
        if (pages.Count <= MostPages)
            return;
        Version++;
        masks.Clear();
        shelves.Clear();
        Unload();
    }

    /// <param name="size">Of the text, in pixels.</param>
    /// <param name="ring">Width of the outline in pixels; 0 is the letter itself.</param>
    public Masks MasksOf(Font font, float size, float ring)
    {
        if (!masks.TryGetValue((font, size, ring), out var found))
            masks[(font, size, ring)] = found = new(this, font, size, ring);
        return found;
    }

    public void Dispose()
    {
        Unload();
        paint.Dispose();
        drawing.Dispose();
        foreach (var font in fonts.Values)
            font.Dispose();
    }

    Mask Make(Font typeface, ushort id, float size, float ring, float shift)
    {
        size *= typeface.Scale;
        if (!fonts.TryGetValue((typeface, size), out var font))
            fonts[(typeface, size)] = font = typeface.MakeFont(size);
        using var path = font.GetGlyphPath(id);
        if (path == null || path.IsEmpty)
            return default;
        path.Transform(SKMatrix.CreateTranslation(shift, 0));
        var bounds = path.TightBounds;
        bounds.Inflate(ring, ring);
        var (left, top) = ((int)MathF.Floor(bounds.Left) - Gap, (int)MathF.Floor(bounds.Top) - Gap);
        var (width, height) = ((int)MathF.Ceiling(bounds.Right) + Gap - left, (int)MathF.Ceiling(bounds.Bottom) + Gap - top);
        Draw(path, ring, left, top, width, height);
        var (page, x, y) = Place(width, height);
        page.Device!.SetData(0, new(x, y, width, height), pixels, 0, width * height);
        return new(page, x, y, width, height, left, -top);
    }

    void Draw(SKPath path, float ring, int left, int top, int width, int height)
    {
        if (drawing.Width < width || drawing.Height < height)
        {
            drawing.Dispose();
            drawing = new(new SKImageInfo(2 * width, 2 * height, SKColorType.Alpha8));
        }
        using (var canvas = new SKCanvas(drawing))
        {
            canvas.Clear();
            canvas.Translate(-left, -top);
            paint.Style = ring > 0 ? SKPaintStyle.StrokeAndFill : SKPaintStyle.Fill;
            paint.StrokeWidth = 2 * ring;
            canvas.DrawPath(path, paint);
        }
        if (pixels.Length < width * height)
            pixels = new byte[2 * width * height];
        var rows = drawing.GetPixelSpan();
        for (var y = 0; y < height; y++)
            rows.Slice(y * drawing.RowBytes, width).CopyTo(pixels.AsSpan(width * y));
    }

    /// <summary>Finds room on a shelf of about that height, else begins a new shelf or page.</summary>
    (Texture Page, int X, int Y) Place(int width, int height)
    {
        for (var i = 0; i < shelves.Count; i++)
        {
            var shelf = shelves[i];
            if (shelf.Height < height || shelf.Height > height + 4 + height / 4 || shelf.Right + width > PageSize)
                continue;
            shelves[i] = shelf with { Right = shelf.Right + width };
            return (pages[shelf.Page], shelf.Right, shelf.Y);
        }
        var y = shelves.Count == 0 ? 0 : shelves[^1].Y + shelves[^1].Height;
        if (pages.Count == 0 || y + height > PageSize)
        {
            AddPage();
            y = 0;
        }
        shelves.Add(new(pages.Count - 1, y, height, width));
        return (pages[^1], 0, y);
    }

    void AddPage() =>
        pages.Add(new Texture("letters", PageSize, PageSize, () => SKData.Empty) { IsMask = true, Device = new Texture2D(device, PageSize, PageSize, false, SurfaceFormat.Alpha8) });

    void Unload()
    {
        foreach (var page in pages)
            page.Unload();
        pages.Clear();
    }

    /// <summary>The letters of a font in one size, or their outlines of one width.</summary>
    public sealed class Masks(GlyphAtlas atlas, Font font, float size, float ring)
    {
        /// <summary>A letter is made for so many places within a pixel.</summary>
        const int Shifts = 4;

        readonly Dictionary<int, Mask> made = [];

        public Font Font => font;

        /// <param name="shift">The part of a pixel by which the letter lies further right, in quarters.</param>
        public Mask Find(ushort id, float shift)
        {
            var key = Shifts * id + (int)(Shifts * shift);
            if (!made.TryGetValue(key, out var mask))
                made[key] = mask = atlas.Make(font, id, size, ring, shift);
            return mask;
        }
    }
}
