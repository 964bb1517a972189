namespace Zuno.Puzzle;

/// <summary>The stages that the game brings along.</summary>
public class EpisodeTests
{
    /// <summary>A new player is guided through three pieces: each fits exactly one place of the rows that may be touched, and completes them.</summary>
    [Fact]
    public void EachPieceOfTheFirstStageCompletesItsRows()
    {
        var stage = Drawn.Played("", new StageStart { Level = StagesOf("Episode0.txt")[0], Tutorial = true });
        foreach (var (piece, rows, from) in new[] { (EN_CNST.I2, 1, 0), (EN_CNST.O4, 2, 2), (EN_CNST.V3, 2, 2) })
        {
            Assert.Equal(piece, stage.shapeManager.cnst0);
            var places = new List<Placement>();
            stage.fit.FindAll(piece, places);
            var bottom = stage.board.validBtm + from;
            var place = Assert.Single(places.Where(at => at.Cells.All(cell => cell.Y >= bottom && cell.Y <= bottom + 1)).DistinctBy(at => at.Mask.Bits));
            var burst = stage.statistics.BurstCount;
            StageBot.Trace(stage, place.Cells);
            Drawn.Rest(stage);
            Assert.Equal(burst + rows, stage.statistics.BurstCount);
        }
        Assert.False(stage.finish.IsWon);
    }

    /// <summary>Else the stage takes a turn before the player has done anything.</summary>
    [Fact]
    public void TheFirstPieceOfEveryStageHasRoom()
    {
        var full = from file in Directory.GetFiles(Folder, "*.txt").Select(static path => Path.GetFileName(path))
                   from stage in StagesOf(file).Index()
                   from seed in Enumerable.Range(1, 20)
                   let played = Drawn.Played("", new StageStart { Level = stage.Item, Seed = (ulong)seed })
                   where !played.fit.isExistSpace(played.shapeManager.cnst0)
                   select $"{file} {stage.Index + 1}: {played.shapeManager.cnst0}";
        Assert.Empty(full.Distinct());
    }

    static List<Level> StagesOf(string file) => StageText.Read(File.ReadAllText(Path.Combine(Folder, file))).levels;

    static string Folder
    {
        get
        {
            var folder = AppContext.BaseDirectory;
            while (!Directory.Exists(Path.Combine(folder, "content", "episodes")))
                folder = Path.GetDirectoryName(folder)!;
            return Path.Combine(folder, "content", "episodes");
        }
    }
}
