using SkiaSharp;

namespace Zuno.Engine;

/// <summary>Files by path: those beside the program, or those of a bundle.</summary>
public interface IResources
{
    /// <summary>Which pages of atlases are there.</summary>
    bool HighQuality { get; }

    bool Contains(string path);

    /// <summary>The content of a file; null when there is none. It may run on another thread.</summary>
    byte[]? Read(string path);

    /// <summary>The content of a large file, which is soon used and let go; null when there is none. It may run on another thread.</summary>
    SKData? ReadLarge(string path);
}
