using SkiaSharp;

namespace Zuno.Engine;

/// <summary>A picture in memory that sprites are cut from. Its size is known at once; its pixels are read when a window first needs them.</summary>
public sealed class Texture
{
    /// <summary>No picture of the game is wider or higher. One that is came from outside, and could fill the memory.</summary>
    internal const int LargestSide = 2048;

    readonly Func<SKData> readFile;
    Task<TexturePixels>? reading;

    /// <param name="readFile">Gives the bytes of a picture file, when a window needs them. It may run on another thread.</param>
    public Texture(string name, int width, int height, Func<SKData> readFile)
    {
        Name = name;
        Width = width;
        Height = height;
        this.readFile = readFile;
    }

    public string Name { get; }

    public int Width { get; }

    public int Height { get; }

    /// <summary>The file holds colours that are multiplied by their alpha already, as those of the content build do.</summary>
    public bool Premultiplied { get; init; }

    /// <summary>The pixels that it has for a design unit; 0 when that isn't known. A window that shows fewer of them takes fewer.</summary>
    public float PixelsPerUnit { get; init; }

    /// <summary>Gives the bytes of a file with half the pixels, which reads much faster; null when there is none. It may run on another thread.</summary>
    public Func<SKData?>? ReadSmallFile { get; init; }

    /// <summary>A texture from a picture file that came from elsewhere. Null when it isn't a picture or is too large.</summary>
    public static Texture? FromDownload(string name, byte[] file)
    {
        using var data = SKData.CreateCopy(file);
        using var codec = SKCodec.Create(data);
        if (codec == null || codec.Info.Width > LargestSide || codec.Info.Height > LargestSide)
            return null;
        using var picture = SKBitmap.Decode(codec);
        return picture == null ? null : new(name, picture.Width, picture.Height, () => SKData.CreateCopy(file));
    }

    /// <summary>What the window keeps for this texture; null until it was drawn, and in a headless run.</summary>
    internal Microsoft.Xna.Framework.Graphics.Texture2D? Device { get; set; }

    /// <summary>It holds masks for colours, a byte a pixel.</summary>
    internal bool IsMask { get; init; }

    /// <summary>Nothing shines through it. Known once it was uploaded.</summary>
    internal bool IsOpaque { get; set; }

    /// <summary>The width for which its file was read last; no limit while it wasn't.</summary>
    internal int WidthRead { get; private set; } = int.MaxValue;

    /// <summary>The number of the frame in which the window last needed it.</summary>
    internal int LastNeeded { get; set; }

    /// <summary>True while the file is being read and unpacked.</summary>
    internal bool IsReading => reading is { IsCompleted: false };

    /// <summary>True once the pixels can be taken without a wait.</summary>
    internal bool HasPixels => reading is { IsCompleted: true };

    /// <summary>Gives the device memory back. Drawing it again reads it anew.</summary>
    public void Unload()
    {
        Device?.Dispose();
        Device = null;
        reading = null;
    }

    /// <summary>Starts to read and unpack the file beside the game.</summary>
    /// <param name="width">A larger picture is made smaller.</param>
    internal void ReadAhead(int width)
    {
        if (reading != null)
            return;
        WidthRead = width;
        reading = Task.Run(() => TexturePixels.Unpack((width <= Width / 2 ? ReadSmallFile?.Invoke() : null) ?? readFile(), Premultiplied, width));
    }

    /// <summary>The pixels of the file; a clear one when it can't be read, for files may come from outside.</summary>
    internal TexturePixels TakePixels(int width)
    {
        ReadAhead(width);
        try
        {
            return reading!.GetAwaiter().GetResult();
        }
        catch (Exception error)
        {
            Log.Warning($"The picture '{Name}' can't be read: {error.Message}");
            return TexturePixels.Clear();
        }
        finally
        {
            reading = null;
        }
    }
}
