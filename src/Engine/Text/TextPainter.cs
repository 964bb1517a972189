using System.Numerics;

namespace Zuno.Engine;

/// <summary>A letter of a laid-out text: where its baseline begins, its own colour, and how far it leans.</summary>
readonly record struct PlacedGlyph(Font.Glyph Face, Vector2 Origin, Color? Color, float Slant, int Link);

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

    readonly List<GlyphAtlas.Mask> masks = [];
    GlyphAtlas? madeIn;
    int madeVersion;
    float madeSize;
    TextStyle madeStyle;
    float lastSize;

    /// <summary>The letters have changed.</summary>
    public void Forget() => madeIn = null;

    /// <summary>Makes the masks of all letters: for each layer, those of the whole text.</summary>
    public void Prepare(Canvas canvas, in Matrix3x2 transform, List<PlacedGlyph> glyphs, float size, in TextStyle style)
    {
        if (canvas.Glyphs is not { } atlas)
            return;
        var pixels = MathF.Min(LargestMask, MathF.Max(1, size * canvas.PixelsPerUnit * MathF.Sqrt(MathF.Abs(transform.GetDeterminant()))));
        var rests = MathF.Abs(pixels - lastSize) < 0.01f;
        lastSize = pixels;
        var wanted = pixels < 32 ? MathF.Round(2 * pixels) / 2 : MathF.Round(pixels);
        var fits = madeIn == atlas && madeVersion == atlas.Version && SameRings(style)
            && (wanted == madeSize || !rests && pixels > madeSize * MostShrinking && pixels < madeSize * MostGrowth);
        if (fits)
            return;
        (madeIn, madeVersion, madeSize, madeStyle) = (atlas, atlas.Version, wanted, style);
        masks.Clear();
        for (var ring = 0; ring < Rings(style); ring++)
            Add(glyphs, RingPixels(style, ring));
        Add(glyphs, 0);
    }

    public void Draw(Canvas canvas, in Matrix3x2 transform, List<PlacedGlyph> glyphs, float size, in TextStyle style, Color tint)
    {
        Prepare(canvas, transform, glyphs, size, style);
        if (madeIn == null || canvas.Glyphs == null)
            return;
        var rings = Rings(style);
        if (style.Shadow is { } shadow)
            DrawLayer(canvas, transform, glyphs, WidestRing(style), size, shadow.Color * tint, shadow.Lower * size);
        for (var ring = 0; ring < rings; ring++)
            DrawLayer(canvas, transform, glyphs, ring, size, style.Rings[ring].Color * tint, 0);
        DrawFill(canvas, transform, glyphs, rings, size, style, tint);
    }

    void Add(List<PlacedGlyph> glyphs, float ring)
    {
        foreach (var glyph in glyphs)
            masks.Add(madeIn!.Find(glyph.Face, madeSize, ring));
    }

    void DrawLayer(Canvas canvas, in Matrix3x2 transform, List<PlacedGlyph> glyphs, int layer, float size, Color color, float lower)
    {
        if (color.A <= 0)
            return;
        for (var i = 0; i < glyphs.Count; i++)
            DrawMask(canvas, transform, glyphs[i], masks[layer * glyphs.Count + i], size, color, color, lower);
    }

    void DrawFill(Canvas canvas, in Matrix3x2 transform, List<PlacedGlyph> glyphs, int layer, float size, in TextStyle style, Color tint)
    {
        var (top, bottom) = (style.Top * tint, style.Bottom * tint);
        for (var i = 0; i < glyphs.Count; i++)
        {
            var mask = masks[layer * glyphs.Count + i];
            if (glyphs[i].Color is { } own)
                DrawMask(canvas, transform, glyphs[i], mask, size, own * tint, own * tint, 0);
            else if (top == bottom)
                DrawMask(canvas, transform, glyphs[i], mask, size, top, top, 0);
            else
                DrawMask(canvas, transform, glyphs[i], mask, size, Shade(mask.Top), Shade(mask.Top - mask.Height), 0);
        }

        Color Shade(int height) =>
            Color.Lerp(top, bottom, Math.Clamp((GradientTop - height / madeSize) / (GradientTop - GradientBottom), 0, 1));
    }

    void DrawMask(Canvas canvas, in Matrix3x2 transform, in PlacedGlyph glyph, in GlyphAtlas.Mask mask, float size, Color top, Color bottom, float lower)
    {
        if (mask.Page == null)
            return;
        var unit = size / madeSize;
        var left = glyph.Origin.X + mask.Left * unit;
        var right = left + mask.Width * unit;
        var high = mask.Top * unit;
        var low = high - mask.Height * unit;
        var baseline = glyph.Origin.Y - lower;
        canvas.Quad(mask.Page, (mask.X, mask.Y, mask.Width, mask.Height),
            Vector2.Transform(new(left + glyph.Slant * high, baseline + high), transform), Vector2.Transform(new(right + glyph.Slant * high, baseline + high), transform),
            Vector2.Transform(new(right + glyph.Slant * low, baseline + low), transform), Vector2.Transform(new(left + glyph.Slant * low, baseline + low), transform),
            top, bottom);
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

    /// <summary>Half pixels are fine enough, and let texts share their masks.</summary>
    float RingPixels(in TextStyle style, int ring) => MathF.Max(0.5f, MathF.Round(2 * style.Rings[ring].Width * madeSize) / 2);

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
