namespace Zuno.Engine;

/// <summary>Writes files so that a crash leaves either the old or the new content, never half of it.</summary>
public static class SafeFile
{
    const int Tries = 20;
    const int PauseMilliseconds = 50;

    /// <param name="isSecret">Only the user of this machine who runs the game may read it.</param>
    /// <param name="mustLast">It is on the disk when this returns.</param>
    public static void Write(string path, ReadOnlySpan<byte> content, bool isSecret = false, bool mustLast = true)
    {
        Directory.CreateDirectory(Path.GetDirectoryName(Path.GetFullPath(path))!);
        var temporary = path + ".new";
        var options = new FileStreamOptions { Mode = FileMode.Create, Access = FileAccess.Write };
        // On Windows the user's own folder already keeps others out.
        if (isSecret && !OperatingSystem.IsWindows())
            options.UnixCreateMode = UnixFileMode.UserRead | UnixFileMode.UserWrite;
        using (var stream = new FileStream(temporary, options))
        {
            stream.Write(content);
            stream.Flush(flushToDisk: mustLast);
        }
        for (var tries = 1; ; tries++)
        {
            try
            {
                File.Move(temporary, path, overwrite: true);
                return;
            }
            catch (Exception error) when (tries < Tries && OperatingSystem.IsWindows() && error is IOException or UnauthorizedAccessException
                && new FileInfo(path) is not { Exists: true, IsReadOnly: true })
            {
                // There nobody can rename or replace a file while a virus scanner looks into it, which it does when one is new.
                Thread.Sleep(PauseMilliseconds);
            }
        }
    }
}
