/*
 * Reads the stage texts into theme files, reports rows that are complete too early, and adds the
 * runs that two event tables put together. All of them share one dictionary, sorted by name, from
 * which Build serves an ".ep" file each. The stage texts must come first, since AddRuns looks up
 * its stages in that dictionary. Mistakes are collected on the build, and nothing is served once
 * it has failed.
 */
using Zuno.Puzzle;

namespace Zuno.ContentBuilder;

/// <summary>Builds the stage files: those drawn under "episodes", and the runs of normal stages that events put together.</summary>
public static class EpisodeContent
{
    const string Prefix = "Episode";

    /// <summary>A run's file has a record for every stage that a wave may have.</summary>
    const int RunRecords = EpisodePlace.StagesOfEpisode;
    const int MostRunTurns = 250;

    /// <summary>Tables of runs: the column of the file's name, and the one of its stages.</summary>
    static readonly (string Table, string Name)[] runs =
        [("Wave2EventData/we2_stagemap_data.tsv", "we2_episode"), ("WaveDecoEventData/wed_stagemap_data.tsv", "wed_episode")];

    public static void Build(ContentBuild build)
    {
        var episodes = new SortedDictionary<string, ThemeFile>(StringComparer.Ordinal);
        foreach (var file in Directory.GetFiles(Path.Combine(build.Sources, "episodes"), "*.txt"))
        {
            try
            {
                var episode = StageText.Read(File.ReadAllText(file));
                episodes[Path.GetFileNameWithoutExtension(file)] = episode;
                for (var i = 0; i < episode.levels.Count; i++)
                    CheckRows(build, file, i + 1, episode.levels[i]);
            }
            catch (StageFileException mistake)
            {
                build.Mistake(file, mistake.Line, mistake.Message);
            }
        }
        foreach (var (table, name) in runs)
            AddRuns(build, Path.Combine(build.Sources, "tables", table), name, episodes);
        if (build.Failed)
            return;
        foreach (var (name, episode) in episodes)
            build.Serve($"{name}.ep", episode.WriteToByteArray());
    }

    /// <summary>A row that is complete bursts before anybody has seen it; if all that wait are, this never ends.</summary>
    static void CheckRows(ContentBuild build, string file, int number, Level level)
    {
        // A row is reported if it has at least one block and each cell without one has a tile that
        // holds none. Block, pipe, block is complete; a row of pipes alone is not reported, for it
        // has no block.
        var columns = Enumerable.Range(0, level.width);
        for (var y = 0; y < level.height; y++)
        {
            if (columns.Any(x => level.blockType(x, y) != 0) && columns.All(x => level.blockType(x, y) != 0 || HoldsNone((TileType)level.tileValue(x, y))))
                build.Mistake(file, 0, $"row {y + 1} of stage {number} is complete from the start");
        }

        var supply = EnumConverter.dataToSupplyType(level.extensiontype);
        var waiting = Enumerable.Range(0, level.extensionHeight);
        // Waiting rows are tested against the board row where they come in: the last one for
        // supplies from below, row 0 for the others. A hole there counts as filled, since a gap
        // above it can't be closed.
        var entry = supply is EN_SUPPLY.FILL_BTM or EN_SUPPLY.ITEM_BTM or EN_SUPPLY.TIME_BTM ? level.height - 1 : 0;
        var scattered = supply is EN_SUPPLY.FILL_ANY or EN_SUPPLY.ITEM_ANY or EN_SUPPLY.TIME_ANY;
        // One waiting row with a real gap is enough to pass. The height is tested first because
        // All is true for no rows at all.
        if (level.extensionHeight > 0 && !scattered && waiting.All(y => columns.All(x => IsHole(x, entry) || !IsGap(x, y))))
            build.Mistake(file, 0, $"the rows of stage {number} are all complete; leave a gap in one");
        else if (supply == EN_SUPPLY.TIME_TOP && !columns.Any(x => !IsHole(x, entry) && waiting.All(y => IsGap(x, y))))
            build.Mistake(file, 0, $"the rows of stage {number} complete one another; leave a column free in all of them");

        static bool HoldsNone(TileType tile) => tile is TileType.EmptyTile or TileType.ThunderTower or TileType.FCrackerTower || PipeCode.IsPipe(tile);
        bool IsHole(int x, int y) => level.tileValue(x, y) == (byte)TileType.EmptyTile;
        bool IsGap(int x, int y) => (BlockType)level.extensionType(x, y) is BlockType.EmptyBlock or BlockType.DeleteBlock;
    }

    static void AddRuns(ContentBuild build, string path, string nameColumn, SortedDictionary<string, ThemeFile> episodes)
    {
        if (TableFile.Read(path, build) is not { } table)
            return;
        int name = table.Column(nameColumn), stages = table.Column("stagemap");
        foreach (var row in table.Rows)
        {
            var levels = new List<Level>();
            foreach (var number in row.Cells[stages].Split(','))
            {
                // A stage is left out without a mistake if its episode or record isn't found, if
                // it has no turns, or if its goal is time, as a run counts in shared turns.
                var place = EpisodePlace.Of(int.Parse(number));
                if (episodes.GetValueOrDefault($"{Prefix}{place.Episode}")?.GetLevel(place.MapIndex) is { turnCount: > 0 } level
                    && EnumConverter.dataToMission(level.mission) != EN_CND.TIME)
                    levels.Add(level);
            }
            // A row that is left with no stages makes no file. A run with the name of an entry
            // that is already there replaces it.
            if (levels.Count > 0)
                episodes[Prefix + row.Cells[name]] = Run(levels);
        }
    }

    /// <summary>A run shares its turns, so the first stage gets those of all.</summary>
    static ThemeFile Run(List<Level> levels)
    {
        var run = new ThemeFile();
        // Stages of 100, 90 and 80 turns add up to 270, which is cut to 250.
        run.levels.Add(levels[0].WithTurns(Math.Min(levels.Sum(static level => level.turnCount), MostRunTurns)));
        // The stages repeat in turn until all records are filled: with three stages, record 3
        // takes levels[0] again and record 4 takes levels[1].
        for (var i = 1; i < RunRecords; i++)
            run.levels.Add(levels[i % levels.Count]);
        return run;
    }
}
