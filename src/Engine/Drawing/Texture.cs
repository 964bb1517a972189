namespace Zuno.Engine;

/// <summary>A picture in memory that sprites are cut from. Its size is known at once; its pixels are read when a window first needs them.</summary>
public sealed class Texture
{
    readonly Func<byte[]> readFile;
    Task<TexturePixels>? reading;

    /// <param name="readFile">Gives the bytes of a picture file, when a window needs them. It may run on another thread.</param>
    public Texture(string name, int width, int height, Func<byte[]> readFile)
    {
        Name = name;
        Width = width;
        Height = height;
        this.readFile = readFile;
    }

    public string Name { get; }

    public int Width { get; }

    public int Height { get; }

    /// <summary>What the window keeps for this texture; null until it was drawn, and in a headless run.</summary>
    internal Microsoft.Xna.Framework.Graphics.Texture2D? Device { get; set; }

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
    internal void ReadAhead() => reading ??= Task.Run(() => TexturePixels.Unpack(readFile()));

    internal TexturePixels TakePixels()
    {
        ReadAhead();
        var pixels = reading!.GetAwaiter().GetResult();
        reading = null;
        return pixels;
    }
}
