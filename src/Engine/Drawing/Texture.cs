namespace Zuno.Engine;

/// <summary>A picture in memory that sprites are cut from. Its size is known at once; its pixels are read when a window first draws it.</summary>
public sealed class Texture
{
    readonly Func<byte[]> readFile;

    /// <param name="readFile">Gives the bytes of a PNG file, when a window needs them.</param>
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
    internal IDisposable? Device { get; set; }

    internal byte[] ReadFile() => readFile();

    /// <summary>Gives the device memory back. Drawing it again reads it anew.</summary>
    public void Unload()
    {
        Device?.Dispose();
        Device = null;
    }
}
