using Zuno.Engine;
using Zuno.Puzzle;

namespace Zuno.Game;

/// <summary>Loads an episode file while the game goes on.</summary>
public static class EpisodeLoader
{
    const float TimeoutSeconds = 20;

    /// <param name="loaded">Gets the file; null when there is none or it is damaged.</param>
    public static IEnumerator<Wait> loadFromPersistentData(string fileName, Action<ThemeFile?> loaded)
    {
        var address = new Uri(StoredFiles.PathOf(fileName)).AbsoluteUri;
        byte[]? data = null;
        yield return Wait.Run(TinyWWW.getBytes(address, TimeoutSeconds, (_, bytes) => data = bytes));
        var file = Read(data);
        if (file == null)
            Logger.LogError("episode map file does not exist. filePath : " + address);
        loaded(file);
    }

    static ThemeFile? Read(byte[]? data)
    {
        try
        {
            return data == null ? null : ThemeFile.loadFromByteArray(data);
        }
        catch (StageFileException)
        {
            return null;
        }
    }
}
