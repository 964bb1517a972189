/*
 * Packs the PNG files of a folder into JPEG sheets of thirty, each picture marked with its time in
 * the film. The sheets are saved beside the folder, under its name with the second behind it.
 */
using SkiaSharp;

namespace Zuno.Sheets;

/// <summary>Lays the pictures of a film side by side: a sheet for each second, ten pictures in a row.</summary>
static class FilmSheets
{
    const int PicturesASecond = 30;
    const int Columns = 10;
    const int Width = 200, Height = 355;

    public static void Make(string folder)
    {
        // Pictures follow the order of their names, so numbers need leading zeros: "10" would come
        // before "2".
        var pictures = Directory.GetFiles(folder, "*.png").Order().Chunk(PicturesASecond).ToList();
        using var paint = new SKPaint();
        paint.Color = SKColors.White;
        using var font = new SKFont(SKTypeface.Default, 18);
        for (var second = 0; second < pictures.Count; second++)
        {
            // Each sheet has three full rows; a last second with fewer pictures leaves cells
            // empty.
            using var sheet = new SKBitmap(Columns * Width, PicturesASecond / Columns * Height);
            using var canvas = new SKCanvas(sheet);
            for (var i = 0; i < pictures[second].Length; i++)
            {
                using var picture = SKImage.FromEncodedData(pictures[second][i]);
                // Picture 23 goes to column 3 of row 2, at (600, 710).
                var (x, y) = (i % Columns * Width, i / Columns * Height);
                canvas.DrawImage(picture, new SKRect(x, y, x + Width - 2, y + Height - 2), new SKSamplingOptions(SKFilterMode.Linear, SKMipmapMode.Linear));
                // Picture 15 of second 1 is marked 1.50.
                canvas.DrawText($"{second + i / (float)PicturesASecond:0.00}", x + 4, y + 18, SKTextAlign.Left, font, paint);
            }
            using var file = File.Create($"{folder.TrimEnd('/')}_{second:00}.jpg");
            sheet.Encode(file, SKEncodedImageFormat.Jpeg, 85);
        }
    }
}
