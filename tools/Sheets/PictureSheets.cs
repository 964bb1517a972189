using SkiaSharp;

namespace Zuno.Sheets;

/// <summary>Lays pictures side by side.</summary>
static class PictureSheets
{
    const int PicturesASecond = 30;
    const int Columns = 10;
    const int Width = 200, Height = 355, Gap = 2;

    static readonly SKSamplingOptions smooth = new(SKFilterMode.Linear, SKMipmapMode.Linear);

    /// <summary>All pictures of a folder, thirty per sheet: that is a second of a film.</summary>
    public static void MakeSmall(string folder)
    {
        var pictures = Directory.GetFiles(folder, "*.png").Order().Chunk(PicturesASecond).ToList();
        using var paint = new SKPaint { Color = SKColors.White };
        using var font = new SKFont(SKTypeface.Default, 16);
        for (var page = 0; page < pictures.Count; page++)
        {
            var rows = (pictures[page].Length + Columns - 1) / Columns;
            using var sheet = new SKBitmap(Columns * Width, rows * Height);
            using var canvas = new SKCanvas(sheet);
            for (var i = 0; i < pictures[page].Length; i++)
            {
                var (x, y) = (i % Columns * Width, i / Columns * Height);
                Draw(canvas, pictures[page][i], new(x, y, x + Width - Gap, y + Height - Gap));
                canvas.DrawText(TitleOf(pictures[page][i]), x + 4, y + 18, SKTextAlign.Left, font, paint);
            }
            Save(sheet, $"{folder.TrimEnd('/')}_{page:00}.png");
        }
    }

    /// <summary>For each picture of the first folder, one sheet with those of the same name in all folders, in their full size.</summary>
    public static void MakeBeside(string to, IReadOnlyList<string> folders)
    {
        Directory.CreateDirectory(to);
        foreach (var name in Directory.GetFiles(folders[0], "*.png").Select(Path.GetFileName))
        {
            var size = SKBitmap.DecodeBounds(Path.Combine(folders[0], name!)).Size;
            using var sheet = new SKBitmap(size.Width * folders.Count, size.Height);
            using var canvas = new SKCanvas(sheet);
            for (var i = 0; i < folders.Count; i++)
                Draw(canvas, Path.Combine(folders[i], name!), SKRect.Create(i * size.Width, 0, size.Width, size.Height));
            Save(sheet, Path.Combine(to, name!));
        }
    }

    /// <summary>The pictures of a film are numbered; their time tells more.</summary>
    static string TitleOf(string file) => Path.GetFileNameWithoutExtension(file) is var name && int.TryParse(name, out var frame)
        ? $"{frame / (float)PicturesASecond:0.00}" : name;

    static void Draw(SKCanvas canvas, string file, SKRect place)
    {
        using var picture = SKImage.FromEncodedData(file);
        if (picture != null)
            canvas.DrawImage(picture, place, smooth);
    }

    static void Save(SKBitmap sheet, string path)
    {
        using var file = File.Create(path);
        sheet.Encode(file, SKEncodedImageFormat.Png, 100);
    }
}
