namespace Zuno.Puzzle;

public class PrologueTests
{
    /// <summary>A new player is guided through three pieces: each fits exactly one place of the rows that may be touched, and completes them.</summary>
    [Fact]
    public void EachPieceOfTheFirstStageCompletesItsRows()
    {
        var stage = Drawn.Played("", new StageStart { Level = StageText.Read(File.ReadAllText(Content("Episode0.txt"))).levels[0], Tutorial = true });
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

    static string Content(string file)
    {
        var folder = AppContext.BaseDirectory;
        while (!Directory.Exists(Path.Combine(folder, "content", "episodes")))
            folder = Path.GetDirectoryName(folder)!;
        return Path.Combine(folder, "content", "episodes", file);
    }
}
