using System.Text.Json;

namespace Zuno.Engine;

/// <summary>Writes files so that a crash leaves either the old or the new content, never half of it.</summary>
public static class SafeFile
{
    const string CopyEnd = ".copy";

    /// <param name="secret">Only the user of this machine who runs the game may read it.</param>
    public static void Write(string path, ReadOnlySpan<byte> content, bool secret = false)
    {
        Directory.CreateDirectory(Path.GetDirectoryName(Path.GetFullPath(path))!);
        Replace(path, content, secret, mustLast: true);
    }

    /// <summary>Writes a second file beside it, for what can't be had again when the first one is damaged or lost.</summary>
    public static void WriteTwice(string path, ReadOnlySpan<byte> content, bool secret = false)
    {
        Write(path, content, secret);
        Replace(path + CopyEnd, content, secret, mustLast: false);
    }

    /// <summary>Reads what was written twice: the first of both files that makes sense.</summary>
    /// <param name="parse">Gives null, or fails, for damaged content.</param>
    public static T? ReadEither<T>(string path, Func<byte[], T?> parse) where T : class
    {
        foreach (var file in new[] { path, path + CopyEnd })
        {
            try
            {
                if (File.Exists(file) && parse(File.ReadAllBytes(file)) is { } content)
                    return content;
            }
            catch (Exception error) when (error is JsonException or IOException or UnauthorizedAccessException)
            {
                Log.Warning($"{Path.GetFileName(file)} can't be read: {error.Message}");
            }
        }
        return null;
    }

    static void Replace(string path, ReadOnlySpan<byte> content, bool secret, bool mustLast)
    {
        var temporary = path + ".new";
        var options = new FileStreamOptions { Mode = FileMode.Create, Access = FileAccess.Write };
        // On Windows the user's own folder already keeps others out.
        if (secret && !OperatingSystem.IsWindows())
            options.UnixCreateMode = UnixFileMode.UserRead | UnixFileMode.UserWrite;
        using (var stream = new FileStream(temporary, options))
        {
            stream.Write(content);
            stream.Flush(flushToDisk: mustLast);
        }
        File.Move(temporary, path, overwrite: true);
    }
}
