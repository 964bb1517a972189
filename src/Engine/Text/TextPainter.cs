using System.Numerics;
using System.Runtime.InteropServices;

namespace Zuno.Engine;

/// <summary>A letter of a laid-out text: where its baseline begins, its own colour, how far it leans, and the how manieth of the text it is.</summary>
readonly record struct PlacedGlyph(Font.Glyph Face, Vector2 Origin, Color? Color, float Slant, int Link, int Letter);

/// <summary>Draws laid-out letters from the glyph atlas of the window, made for the pixels that they cover.</summary>
sealed class TextPainter
{
    /// <summary>The vertical gradient ends this far above and below the baseline, in shares of the text size.</summary>
    const float GradientTop = 0.66f;
    const float GradientBottom = -0.06f;

    /// <summary>A text that is growing or shrinking keeps its masks within these factors, and gets new ones when it rests.</summary>
    const float MostGrowth = 1.5f;
    const float MostShrinking = 0.6f;
    const float LargestMask = 256;

    /// <summary>Sizes in pixels are told apart this finely.</summary>
    const float SizeSteps = 64;

    readonly List<Stamp> stamps = [];
    GlyphAtlas? madeIn;
    int madeVersion;
    float madeSize;
    TextStyle madeStyle;
    Matrix3x2 lastTransform;

    /// <summary>A mask and the place of its upper left corner from the text's first baseline, in pixels of the mask, y up.</summary>
    readonly record struct Stamp(GlyphAtlas.Mask Mask, float X, float Y);

    /// <summary>The letters have changed.</summary>
    public void Forget() => madeIn = null;

    /// <summary>Makes the masks of all letters: for each layer, those of the whole text.</summary>
    public void Prepare(Canvas canvas, in Matrix3x2 transform, List<PlacedGlyph> glyphs, float size, in TextStyle style)
    {
        if (canvas.Glyphs is not { } atlas)
            return;
        var pixels = size * canvas.PixelsPerUnit * MathF.Sqrt(MathF.Abs(transform.GetDeterminant()));
        var wanted = Math.Clamp(MathF.Round(pixels * SizeSteps) / SizeSteps, 1, LargestMask);
        var fits = madeIn == atlas && madeVersion == atlas.Version && SameRings(style)
            && (wanted == madeSize || transform != lastTransform && pixels > madeSize * MostShrinking && pixels < madeSize * MostGrowth);
        if (fits)
            return;
        (madeIn, madeVersion, madeSize, madeStyle) = (atlas, atlas.Version, wanted, style);
        stamps.Clear();
        for (var ring = 0; ring < Rings(style); ring++)
            AddLayer(glyphs, size, MathF.Max(0.5f, MathF.Round(2 * style.Rings[ring].Width * madeSize) / 2));
        AddLayer(glyphs, size, 0);
    }

    /// <param name="shown">Only this many of the glyphs are drawn.</param>
    public void Draw(Canvas canvas, in Matrix3x2 transform, List<PlacedGlyph> glyphs, int shown, float size, in TextStyle style, Color tint)
    {
        if (shown == 0 || canvas.Glyphs == null)
            return;
        Prepare(canvas, transform, glyphs, size, style);
        var toCanvas = Matrix3x2.CreateScale(size / madeSize) * Matrix3x2.CreateTranslation(glyphs[0].Origin) * transform;
        if (transform == lastTransform)
            toCanvas = OnWholePixels(toCanvas, canvas.PixelsPerUnit);
        lastTransform = transform;

        var rings = Rings(style);
        if (style.Shadow is { } shadow)
            DrawLayer(canvas, Matrix3x2.CreateTranslation(0, -MathF.Round(shadow.Lower * madeSize)) * toCanvas, glyphs, shown, WidestRing(style), shadow.Color * tint);
        for (var ring = 0; ring < rings; ring++)
            DrawLayer(canvas, toCanvas, glyphs, shown, ring, style.Rings[ring].Color * tint);
        DrawFill(canvas, toCanvas, glyphs, shown, rings, style, tint);
    }

    /// <summary>Letters lie on whole pixels vertically and on parts of them horizontally, so that a resting text is sharp.</summary>
    void AddLayer(List<PlacedGlyph> glyphs, float size, float ring)
    {
        var steps = madeSize < 32 ? 4 : 2;
        GlyphAtlas.Masks? masks = null;
        foreach (ref readonly var glyph in CollectionsMarshal.AsSpan(glyphs))
        {
            // A character that the font lacks comes from another one.
            if (masks?.Font != glyph.Face.Font)
                masks = madeIn!.MasksOf(glyph.Face.Font, madeSize, ring);
            var place = (glyph.Origin - glyphs[0].Origin) * (madeSize / size);
            var x = MathF.Round(place.X * steps) / steps;
            var whole = MathF.Floor(x);
            var mask = masks.Find(glyph.Face.Id, x - whole);
            stamps.Add(new(mask, whole + mask.Left, MathF.Round(place.Y) + mask.Top));
        }
    }

    /// <summary>Moves an upright text by less than a pixel.</summary>
    static Matrix3x2 OnWholePixels(in Matrix3x2 transform, float pixelsPerUnit)
    {
        if (transform.M12 != 0 || transform.M21 != 0)
            return transform;
        var corner = new Vector2(-Letterbox.Width, Letterbox.Height) / 2;
        var pixel = (transform.Translation - corner) * pixelsPerUnit;
        return transform with { Translation = corner + new Vector2(MathF.Round(pixel.X), MathF.Round(pixel.Y)) / pixelsPerUnit };
    }

    void DrawLayer(Canvas canvas, in Matrix3x2 toCanvas, List<PlacedGlyph> glyphs, int shown, int layer, Color color)
    {
        if (color.A <= 0)
            return;
        for (var i = 0; i < shown; i++)
            Draw(canvas, toCanvas, stamps[layer * glyphs.Count + i], glyphs[i], color, color);
    }

    void DrawFill(Canvas canvas, in Matrix3x2 toCanvas, List<PlacedGlyph> glyphs, int shown, int layer, in TextStyle style, Color tint)
    {
        var (top, bottom) = (style.Top * tint, style.Bottom * tint);
        for (var i = 0; i < shown; i++)
        {
            var stamp = stamps[layer * glyphs.Count + i];
            if (glyphs[i].Color is { } own)
                Draw(canvas, toCanvas, stamp, glyphs[i], own * tint, own * tint);
            else if (top == bottom)
                Draw(canvas, toCanvas, stamp, glyphs[i], top, top);
            else
                Draw(canvas, toCanvas, stamp, glyphs[i], Shade(stamp.Mask.Top), Shade(stamp.Mask.Top - stamp.Mask.Height));
        }

        Color Shade(int height) =>
            Color.Lerp(top, bottom, Math.Clamp((GradientTop - height / madeSize) / (GradientTop - GradientBottom), 0, 1));
    }

    static void Draw(Canvas canvas, in Matrix3x2 toCanvas, in Stamp stamp, in PlacedGlyph glyph, Color top, Color bottom)
    {
        var mask = stamp.Mask;
        if (mask.Page == null)
            return;
        var (left, right) = (stamp.X, stamp.X + mask.Width);
        var (high, low) = (stamp.Y, stamp.Y - mask.Height);
        var (leanHigh, leanLow) = (glyph.Slant * mask.Top, glyph.Slant * (mask.Top - mask.Height));
        canvas.Quad(mask.Page, (mask.X, mask.Y, mask.Width, mask.Height),
            Vector2.Transform(new(left + leanHigh, high), toCanvas), Vector2.Transform(new(right + leanHigh, high), toCanvas),
            Vector2.Transform(new(right + leanLow, low), toCanvas), Vector2.Transform(new(left + leanLow, low), toCanvas), top, bottom);
    }

    /// <summary>The outline that a shadow repeats; without any, the layer of the letters themselves.</summary>
    static int WidestRing(in TextStyle style)
    {
        var widest = 0;
        for (var ring = 1; ring < Rings(style); ring++)
        {
            if (style.Rings[ring].Width > style.Rings[widest].Width)
                widest = ring;
        }
        return widest;
    }

    static int Rings(in TextStyle style) => style.Rings?.Count ?? 0;

    bool SameRings(in TextStyle style)
    {
        if (ReferenceEquals(style.Rings, madeStyle.Rings))
            return true;
        if (Rings(style) != Rings(madeStyle))
            return false;
        for (var ring = 0; ring < Rings(style); ring++)
        {
            if (style.Rings[ring].Width != madeStyle.Rings[ring].Width)
                return false;
        }
        return true;
    }
}
