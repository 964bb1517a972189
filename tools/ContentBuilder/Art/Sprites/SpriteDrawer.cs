using SkiaSharp;

namespace Zuno.ContentBuilder.Art;

/// <summary>Draws one picture of the sprite tables, following its rules.</summary>
sealed class SpriteDrawer(BuildStep step, SpriteRow row, float scale)
{
    /// <summary>Parts of a face that count as visible when a head is cut out.</summary>
    const byte VisibleAlpha = 20;

    readonly SKRect whole = SKRect.Create(row.Width, row.Height);

    public AtlasPicture Draw()
    {
        var source = SvgSource.Open(step, $"art/{row.Source}", row.Find("swap")?.Split(','));
        using var drawing = MakeDrawing(source);
        var picture = new PixelPicture((int)(row.Width * scale), (int)(row.Height * scale));
        picture.Canvas.Scale(scale);
        if (row.Find("on") is { } ground)
        {
            using var below = Drawing.Of(SvgSource.Open(step, $"art/{ground}"));
            Place(picture.Canvas, below, whole);
        }
        if (row.Find("nine") is { } margins)
            DrawNine(picture.Canvas, drawing, [.. margins.Split(',').Select(PixelRules.Number)]);
        else if (row.Find("cells") is { } cells)
            DrawCells(picture.Canvas, drawing, cells.Split('/'));
        else
            DrawOnce(picture.Canvas, drawing);
        foreach (var rule in row.Rules)
            picture = ChangePixels(picture, source, drawing, SpriteRow.RuleName(rule), SpriteRow.Arguments(rule));
        return new(row.Name, picture, row.Width, row.Height, Slices(source));
    }

    Drawing MakeDrawing(SvgSource source)
    {
        var head = row.Find("head") is not null;
        var drawing = row.Find("figure")?.Split(',') is [var set, var eyes, var mouth]
                ? FigureComposer.Compose(step, source.Path, set, [$"eyes_{eyes}", $"mouth_{mouth}"], head)
            : head ? FigureComposer.Compose(step, source.Path, "001", [], head)
            : row.Find("group") is { } groups ? Drawing.Of(source.Only(groups.Split(',')))
            : Drawing.Of(source.Without("motif"));
        if (head)
            drawing.Box = drawing.VisibleBounds(VisibleAlpha);
        if (row.Find("crop")?.Split(',').Select(PixelRules.Number).ToArray() is [var x, var y, var width, var height])
            drawing.Box = SKRect.Create(x, y, width, height);
        return drawing;
    }

    void DrawOnce(SKCanvas canvas, Drawing drawing)
    {
        var area = whole;
        if (row.Find("fit") is { } fit && PixelRules.Number(fit) is var size)
            area = SKRect.Create(whole.MidX - size / 2, whole.MidY - size / 2, size, size);
        canvas.Save();
        if (row.Find("turn") is { } degrees)
            canvas.RotateDegrees(PixelRules.Number(degrees), whole.MidX, whole.MidY);
        Place(canvas, drawing, area);
        canvas.Restore();
    }

    /// <summary>Fits a drawing into the middle of an area, with its proportions, cut at its box.</summary>
    static void Place(SKCanvas canvas, Drawing drawing, SKRect area)
    {
        var (box, fit) = (drawing.Box, MathF.Min(area.Width / drawing.Box.Width, area.Height / drawing.Box.Height));
        Stretch(canvas, drawing, box, SKRect.Create(area.MidX - box.Width * fit / 2, area.MidY - box.Height * fit / 2, box.Width * fit, box.Height * fit));
    }

    static void Stretch(SKCanvas canvas, Drawing drawing, SKRect from, SKRect to)
    {
        if (from.Width <= 0 || from.Height <= 0 || to.Width <= 0 || to.Height <= 0)
            return;
        canvas.Save();
        canvas.ClipRect(to, SKClipOperation.Intersect, true);
        canvas.Translate(to.Left, to.Top);
        canvas.Scale(to.Width / from.Width, to.Height / from.Height);
        canvas.Translate(-from.Left, -from.Top);
        drawing.Draw(canvas);
        canvas.Restore();
    }

    /// <summary>Fills the sprite; the margins keep their size.</summary>
    void DrawNine(SKCanvas canvas, Drawing drawing, float[] margins)
    {
        var (left, top, right, bottom) = (margins[0], margins[1], margins[2], margins[3]);
        var box = drawing.Box;
        float[] fromX = [box.Left, box.Left + left, box.Right - right, box.Right], fromY = [box.Top, box.Top + top, box.Bottom - bottom, box.Bottom];
        float[] toX = [0, left, whole.Right - right, whole.Right], toY = [0, top, whole.Bottom - bottom, whole.Bottom];
        for (var row = 0; row < 3; row++)
            for (var column = 0; column < 3; column++)
                Stretch(canvas, drawing, new(fromX[column], fromY[row], fromX[column + 1], fromY[row + 1]), new(toX[column], toY[row], toX[column + 1], toY[row + 1]));
    }

    /// <summary>Repeats the drawing in a grid with gaps of 1, wherever the pattern has an x.</summary>
    void DrawCells(SKCanvas canvas, Drawing drawing, string[] pattern)
    {
        var size = (whole.Width + 1) / pattern[0].Length - 1;
        for (var y = 0; y < pattern.Length; y++)
            for (var x = 0; x < pattern[y].Length; x++)
                if (pattern[y][x] == 'x')
                    Place(canvas, drawing, SKRect.Create(x * (size + 1), y * (size + 1), size, size));
    }

    PixelPicture ChangePixels(PixelPicture picture, SvgSource source, Drawing drawing, string rule, string arguments)
    {
        switch (rule)
        {
            case "grey":
                PixelRules.Grey(picture);
                return picture;
            case "ramp":
                PixelRules.Ramp(picture, [.. arguments.Split(',').Select(PixelRules.Colour)]);
                return picture;
            case "veil":
                PixelRules.Veil(picture, PixelRules.Colour(arguments.Split(',')[0]), PixelRules.Number(arguments.Split(',')[1]));
                return picture;
            case "motif":
                DrawMotifs(picture.Canvas, source, drawing, arguments.Split(','));
                return picture;
            case "shape":
                using (picture)
                    return PixelRules.Shape(picture, PixelRules.Number(arguments) * scale);
            case "edge":
                using (picture)
                    return LayOver(picture, PixelRules.Shape(picture, PixelRules.Number(arguments) * scale));
            case "swap" or "group" or "figure" or "head" or "crop" or "fit" or "turn" or "on" or "nine" or "cells" or "slices":
                return picture;
            default:
                throw row.Mistake($"there is no rule '{rule}'");
        }
    }

    static PixelPicture LayOver(PixelPicture picture, PixelPicture ground)
    {
        picture.DrawOn(ground.Canvas);
        return ground;
    }

    /// <summary>Puts drawings, in turn, on the rectangles that the source keeps for them.</summary>
    void DrawMotifs(SKCanvas canvas, SvgSource source, Drawing drawing, string[] motifs)
    {
        var (box, fit) = (drawing.Box, MathF.Min(whole.Width / drawing.Box.Width, whole.Height / drawing.Box.Height));
        canvas.Save();
        canvas.Translate(whole.MidX - box.MidX * fit, whole.MidY - box.MidY * fit);
        canvas.Scale(fit);
        var next = 0;
        foreach (var place in source.Rectangles("motif"))
            foreach (var file in motifs[next++ % motifs.Length].Split('+'))
            {
                using var motif = Drawing.Of(SvgSource.Open(step, $"art/{file}"));
                Place(canvas, motif, place);
            }
        canvas.Restore();
    }

    /// <summary>The margins that keep their size: those of the rule, else those of the drawing in the size of this picture.</summary>
    string Slices(SvgSource source)
    {
        if (row.Find("slices") is { } own)
            return own.Replace(',', '\t');
        if (source.Attribute("data-slices") is not { } margins)
            return "";
        var fit = row.Find("nine") is null ? MathF.Min(whole.Width / source.Box.Width, whole.Height / source.Box.Height) : 1;
        return string.Join('\t', margins.Split(' ').Select(margin => AtlasWriter.Number(PixelRules.Number(margin) * fit)));
    }
}
