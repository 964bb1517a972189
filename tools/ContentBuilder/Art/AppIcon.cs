using System.Buffers.Binary;
using System.Text;

namespace Zuno.ContentBuilder.Art;

/// <summary>The game's icon for a Mac, where a program has it as a file with a picture for each size. Elsewhere the window shows it.</summary>
static class AppIcon
{
    /// <summary>The format has a name for each size.</summary>
    static readonly (string Name, int Pixels)[] sizes = [("ic11", 32), ("ic12", 64), ("ic07", 128), ("ic08", 256), ("ic09", 512), ("ic10", 1024)];

    public static void AddTo(BuildSteps steps) => steps.Add("icon", "", static step =>
    {
        using var drawing = Drawing.Of(SvgSource.Open(step, "art/stage/app_icon.svg"));
        var pictures = sizes.SelectMany(size =>
        {
            using var picture = drawing.ToPixels(size.Pixels / drawing.Box.Width);
            return Piece(size.Name, picture.ToPng());
        });
        step.Write("ZUNO.icns", Piece("icns", [.. pictures]));
    });

    /// <summary>A name, the length of all, and what it holds.</summary>
    static byte[] Piece(string name, byte[] content)
    {
        var length = new byte[4];
        BinaryPrimitives.WriteInt32BigEndian(length, 8 + content.Length);
        return [.. Encoding.ASCII.GetBytes(name), .. length, .. content];
    }
}
