namespace Zuno.Puzzle;

public class RowTests
{
    [Theory]
    [InlineData("QWKD", true)]
    [InlineData("QW.D", false)]
    [InlineData("#WK#", true)]
    [InlineData("QmjD", true)]
    [InlineData("mmjj", false)]
    [InlineData("Qxxx", true)]
    [InlineData("xxxx", false)]
    [InlineData("icBQ", true)]
    [InlineData("QuQQ", false)]
    [InlineData("oobb", false)]
    [InlineData("QObQ", false)]
    public void ARowBurstsWhenItIsFullAndOneBlockCounts(string row, bool bursts)
    {
        var stage = Drawn.Stage($"u = glass\nmap\n{row}");
        Assert.Equal(bursts, stage.rows.TestBurstOneLine(stage.board.validBtm));
    }

    [Fact]
    public void AFallingBlockDoesNotFillItsRow()
    {
        var stage = Drawn.Stage("QQQQ");
        stage.board.BreakCell(1, stage.board.validBtm, -1);
        Assert.False(stage.rows.IsAnyLineBurst());
    }

    /// <summary>Stars are the gap that the drawn piece fills. Blocks fall by the burst rows below them and stop above what stayed; a lollipop falls out of its own row.</summary>
    [Theory]
    [InlineData("Q..W\n.KK.\nQQQ*\nQQQ*", "....\n....\nQ..W\n.KK.")]
    [InlineData("W..W\nQQQ*\n.D.*\nQQQ*", "....\n....\nW..W\n.D.Q")]
    [InlineData("WK..\nQmQ*", ".K..\nWm..")]
    [InlineData("oWK*\n.WWW", "....\no...")]
    public void BlocksFallIntoBurstRows(string before, string after)
    {
        var stage = Drawn.Played($"map\n{before.Replace('*', '.')}");
        var gap = new List<(int, int)>();
        foreach (var (row, line) in before.Split('\n').Index())
        {
            if (line.EndsWith('*'))
                gap.Add((line.Length - 1, row));
        }
        stage.shapeManager.ModifyCnstWindow(
            0, gap.Count switch { 1 => EN_CNST.D1, 2 => EN_CNST.I2, _ => EN_CNST.I3 }, subTurn: true);
        stage.shapeManager.ApplyCnstWindows();
        Drawn.Trace(stage, [.. gap]);
        Drawn.Rest(stage);
        Assert.Equal(after, Drawn.Blocks(stage));
    }
}
