using System.Buffers.Binary;
using System.Text;

namespace Zuno.ContentBuilder.Art;

/// <summary>The game's icon for systems where a program has it as a file with a picture for each size. Elsewhere the window shows it.</summary>
static class AppIcon
{
    /// <summary>A Mac has a name for each size.</summary>
    static readonly (string Name, int Pixels)[] macSizes = [("ic11", 32), ("ic12", 64), ("ic07", 128), ("ic08", 256), ("ic09", 512), ("ic10", 1024)];

    static readonly int[] windowsSizes = [16, 24, 32, 48, 64, 256];

    public static void AddTo(BuildSteps steps) => steps.Add("icon", "", static step =>
    {
        using var drawing = Drawing.Of(SvgSource.Open(step, "art/stage/app_icon.svg"));
        step.Write("ZUNO.icns", Piece("icns", [.. macSizes.SelectMany(size => Piece(size.Name, Picture(size.Pixels)))]));
        step.Write("ZUNO.ico", ForWindows([.. windowsSizes.Select(Picture)]));

        byte[] Picture(int pixels)
        {
            using var picture = drawing.ToPixels(pixels / drawing.Box.Width);
            return picture.ToPng();
        }
    });

    /// <summary>A name, the length of all, and what it holds.</summary>
    static byte[] Piece(string name, byte[] content)
    {
        var length = new byte[4];
        BinaryPrimitives.WriteInt32BigEndian(length, 8 + content.Length);
        return [.. Encoding.ASCII.GetBytes(name), .. length, .. content];
    }

    /// <summary>A list of the pictures, then the pictures.</summary>
    static byte[] ForWindows(byte[][] pictures)
    {
        const int headLength = 6, rowLength = 16;
        using var file = new MemoryStream();
        using var writer = new BinaryWriter(file);
        writer.Write([0, 0, 1, 0, (byte)pictures.Length, 0]);
        var place = headLength + rowLength * pictures.Length;
        foreach (var (size, picture) in windowsSizes.Zip(pictures))
        {
            // 256 is written as 0; one plane of 32 bits.
            writer.Write([(byte)size, (byte)size, 0, 0, 1, 0, 32, 0]);
            writer.Write(picture.Length);
            writer.Write(place);
            place += picture.Length;
        }
        foreach (var picture in pictures)
            writer.Write(picture);
        return file.ToArray();
    }
}
