using System.Collections.Concurrent;
using Zuno.Puzzle;

namespace Zuno.Bench.Days;

/// <summary>The stages of the built content, each file read once.</summary>
/// <param name="content">What the content build made.</param>
sealed class StageFiles(string content)
{
    readonly ConcurrentDictionary<string, (ThemeFile File, ModeTables Tables)> files = [];

    /// <param name="file">Its name without the ending, such as "Episode1".</param>
    public StageStart Start(string file, int record, ulong seed, StageOptions options)
    {
        var (stages, tables) = files.GetOrAdd(file, name => (ThemeFile.loadFromFile(Path.Combine(content, "server", name)), new ModeTables("content", name)));
        return tables.Start(stages.GetLevel(record) ?? throw new ArgumentException($"{file} has no stage {record}"), seed, options);
    }
}
