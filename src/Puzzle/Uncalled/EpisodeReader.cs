namespace Zuno.Puzzle;

/// <summary>Reads an episode file stage by stage, for code that needs only the first ones.</summary>
public static class EpisodeReader
{
    /// <summary>Each stage is read when it is asked for.</summary>
    /// <param name="path">Of the file, without its ".ep".</param>
    public static IEnumerable<Level> FetchLevels(string path)
    {
        var source = File.ReadAllBytes(path + ".ep");
        ThemeFile.CheckHeader(source);
        for (var index = ThemeFile.HeaderSize; index < source.Length;)
            yield return FetchOneLevel(source, ref index);
    }

    static Level FetchOneLevel(byte[] source, ref int index)
    {
        var reader = new LevelReader(source.AsSpan(index));
        var level = reader.Next();
        index = source.Length - reader.Left;
        return level;
    }
}
