namespace Zuno.Puzzle;

/// <summary>An episode file: the records of its stages behind a short header.</summary>
public sealed class ThemeFile
{
    const int FILE_RESERVED = 16;
    const int THEME_RESERVED = 128;
    internal const int HeaderSize = 2 + FILE_RESERVED + THEME_RESERVED + 1;

    public readonly List<Level> levels = [];

    /// <summary>Reads a whole file. Throws a <see cref="StageFileException"/> when it is no episode file or is damaged.</summary>
    /// <param name="filePath">Without its ".ep".</param>
    public static ThemeFile loadFromFile(string filePath)
    {
        var path = filePath + ".ep";
        try
        {
            return loadFromByteArray(File.ReadAllBytes(path));
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            throw new StageFileException($"{path}: {error.Message}");
        }
        catch (StageFileException error)
        {
            throw new StageFileException($"{path}: {error.Message}");
        }
    }

    public static ThemeFile loadFromByteArray(ReadOnlySpan<byte> data)
    {
        CheckHeader(data);
        var file = new ThemeFile();
        var reader = new LevelReader(data[HeaderSize..]);
        while (!reader.AtEnd)
            file.levels.Add(reader.Next());
        return file;
    }

    internal static void CheckHeader(ReadOnlySpan<byte> data)
    {
        if (data.Length < HeaderSize || data[0] != 'J' || data[1] != 'V')
            throw new StageFileException("not an episode file");
    }

    /// <summary>The stage at this place of the file, counted from 1; none outside it.</summary>
    public Level? GetLevel(int n) => n >= 1 && n <= levels.Count ? levels[n - 1] : null;

    /// <summary>Writes all stages, numbered by their place. Refuses what could not be read back.</summary>
    public byte[] WriteToByteArray()
    {
        var data = new MemoryStream();
        data.Write("JV"u8);
        data.Write(new byte[FILE_RESERVED + THEME_RESERVED]);
        data.WriteByte(LevelFormat.SEPARATOR);
        for (var i = 0; i < levels.Count; i++)
            LevelFormat.WriteToArray(levels[i], i + 1, data);
        return data.ToArray();
    }
}
