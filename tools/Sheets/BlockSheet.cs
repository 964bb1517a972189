/*
 * Draws the board's sprites in a grid, once in their colours and once in black, then recolours the
 * first picture for each kind of sight in eyes. "all.png" must therefore be taken before SeeWith
 * runs. The paths are relative, so the working directory has to be the repository root.
 */
using System.Numerics;
using SkiaSharp;
using Zuno.Engine;

namespace Zuno.Sheets;

/// <summary>Draws everything that stands on a board at half its size: as it is, as black shapes, and as people see it who lack a colour.</summary>
static class BlockSheet
{
    const int Size = 40, Gap = 8, Columns = 13;
    const string Folder = "build/pictures/blocks";

    static readonly Color board = Color.Parse("56407B");

    /// <summary>Red, green and blue of what is seen, each from red, green and blue of the picture.</summary>
    static readonly (string Name, float[] Colors)[] eyes =
    [
        ("without_green", [0.37f, 0.86f, -0.23f, 0.28f, 0.67f, 0.05f, -0.01f, 0.04f, 0.97f]),
        ("without_red", [0.15f, 1.05f, -0.2f, 0.11f, 0.79f, 0.1f, 0, -0.05f, 1.05f]),
        ("without_colors", [0.21f, 0.72f, 0.07f, 0.21f, 0.72f, 0.07f, 0.21f, 0.72f, 0.07f]),
    ];

    public static void Make(BuiltinResources resources)
    {
        // Only rows of the board's atlas with "64" in both the fifth and sixth cells are taken;
        // the second cell is the sprite's name, which the atlas must have.
        var blocks = File.ReadLines("content/art/sprites/stage.tsv").Select(static line => line.Split('\t'))
            .Where(static row => row is ["ingameboard", _, _, _, "64", "64", ..]).Select(row => resources.FindSprite("ingameboard", row[1])!).ToList();
        var white = resources.FindSprite("ingameboard", "white")!;
        using var camera = new PictureCamera();
        camera.Take(canvas => Draw(canvas, white, blocks, Color.White), $"{Folder}/all.png");
        camera.Take(canvas => Draw(canvas, white, blocks, Color.Black), $"{Folder}/shapes.png");
        foreach (var (name, colors) in eyes)
            SeeWith(colors, $"{Folder}/all.png", $"{Folder}/{name}.png");
    }

    static void Draw(Canvas canvas, Sprite white, List<Sprite> blocks, Color tint)
    {
        // The white sprite, stretched over the whole screen and tinted, makes the background.
        canvas.Draw(white, Rect.Around(Vector2.Zero, Sheet.Screen), Matrix3x2.Identity, board);
        for (var i = 0; i < blocks.Count; i++)
        {
            // The grid is centred sideways: columns run from -6 to 6 in steps of 48. Sprite 14 is
            // in column 1 of row 1, which gives (-5, 10) * 48 = (-240, 480).
            var at = new Vector2(i % Columns - (Columns - 1) / 2f, 11 - i / Columns) * (Size + Gap);
            canvas.Draw(blocks[i], Rect.Around(at, new(Size, Size)), Matrix3x2.Identity, tint);
        }
    }

    /// <summary>
    /// Each three numbers in colors add up to 1, so white, black and greys stay as they are and
    /// only colours shift. For "without_green", red is 0.37 + 0.86 - 0.23 = 1.
    /// </summary>
    static void SeeWith(float[] colors, string from, string to)
    {
        using var picture = SKBitmap.Decode(from);
        using var seen = new SKBitmap(picture.Info);
        using var canvas = new SKCanvas(seen);
        using var paint = new SKPaint();
        // The filter wants four rows of five: shares of red, green, blue and alpha, then a
        // constant. The last row keeps alpha as it was.
        paint.ColorFilter = SKColorFilter.CreateColorMatrix(
        [
            colors[0], colors[1], colors[2], 0, 0,
            colors[3], colors[4], colors[5], 0, 0,
            colors[6], colors[7], colors[8], 0, 0,
            0, 0, 0, 1, 0,
        ]);
        canvas.DrawBitmap(picture, 0, 0, SKSamplingOptions.Default, paint);
        canvas.Flush();
        File.WriteAllBytes(to, seen.Encode(SKEncodedImageFormat.Png, 100).ToArray());
    }
}
