namespace Zuno.Puzzle;

public class FallTests
{
    /// <summary>The block in the top row falls some rows; the answer is the row of the drawing in which it lands, or -1.</summary>
    [Theory]
    [InlineData("Q ... ", 2, 2)]
    [InlineData("Q ... ", 9, 3)]
    [InlineData("Q Q.. ", 1, -1)]
    [InlineData("Q ..Q ", 3, 2)]
    [InlineData("o .O. ", 3, 2)]
    [InlineData("Q .O. ", 3, 3)]
    [InlineData("Q |.. ", 1, 2)]
    [InlineData("Q ||. ", 1, 3)]
    [InlineData("Q |Q. ", 1, -1)]
    [InlineData("Q .|Q ", 2, 1)]
    [InlineData("Q .l. ", 2, 1)]
    public void BlocksFallOverBurstRows(string column, int rows, int lands)
    {
        var cells = column.Replace(" ", "");
        var stage = Drawn.Stage(string.Join('\n', cells.Select(cell => $"#{cell}")) + "\n");
        var start = Drawn.At(stage, 1, 0);
        var target = stage.falls.FindSlideTarget(start.X, start.Y, rows, []);
        Assert.Equal(lands < 0 ? -1 : Drawn.At(stage, 1, lands).Y, target.Y);
    }

    [Theory]
    [InlineData("..Q\n..l\n...", 1, 1)]
    [InlineData("..Q\n..l\n.Q.", 1, 1)]
    [InlineData("..Q\n.|l\n...", 1, 2)]
    [InlineData("..Q\n.ll\n...", 0, 1)]
    [InlineData("..Q\nlll\n...", -1, -1)]
    [InlineData("..Q\n.Ql\n...", -1, -1)]
    public void ABentPipeLeadsAside(string map, int column, int row)
    {
        var stage = Drawn.Stage(map);
        var start = Drawn.At(stage, 2, 0);
        var pipes = new List<CellInfo>();
        var target = stage.falls.FindSlideTarget(start.X, start.Y, 1, pipes);
        Assert.Equal(column < 0 ? CellPos.None : Drawn.At(stage, column, row), target);
        Assert.Equal(column < 0, pipes.Count == 0);
    }

    [Fact]
    public void RowsFromBelowPushEverythingUpThatIsNotStuck()
    {
        var stage = Drawn.Stage("""
            ......
            Q..W..
            .Km.c.
            DD.PF.
            """);
        stage.falls.ShiftAllUp(1);
        Assert.Equal("""
            Q..W..
            .K....
            DDmPc.
            ....F.
            """, Drawn.Blocks(stage));
    }

    [Fact]
    public void GhostsWalkIntoFreeCellsAndMunchersPreferFood()
    {
        var stage = Drawn.Stage("""
            #|#
            Qg.
            iQ.
            """);
        var ghost = Drawn.At(stage, 1, 1);
        Assert.Equal(Drawn.At(stage, 2, 1), stage.falls.FindGhostMoveAbleTarget(ghost.X, ghost.Y));
        for (var i = 0; i < 20; i++)
            Assert.Equal(EN_DOL.I2, stage.board.cells[stage.falls.FindEaterMoveAbleTarget(ghost.X, ghost.Y)].dolKind);
    }
}
