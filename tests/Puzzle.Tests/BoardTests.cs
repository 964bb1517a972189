namespace Zuno.Puzzle;

public class BoardTests
{
    [Fact]
    public void CellsAndPointsBelongTogether()
    {
        var board = Drawn.Stage("......\n......").board;
        Assert.Equal(new(-165, -372), board.idxToPosition(0, 0));
        for (var i = 0; i < IngameDefines.xSize * IngameDefines.ySize; i++)
        {
            var cell = new CellPos(i % IngameDefines.xSize, i / IngameDefines.xSize);
            Assert.Equal(cell, board.positionToIdx(board.idxToPosition(cell)));
        }
        Assert.Equal((22, 161), (Board.computeDepth(0, 11), Board.computeDepth(7, 0)));
    }

    [Fact]
    public void FallingBlocksAreCountedThroughAllMoves()
    {
        var board = Drawn.Stage("QQ..\nWWWW").board;
        var top = board.validTop;
        board.BreakCell(0, top, -1);
        board.BreakCell(0, top, -1);
        board.BreakCell(1, top, -2);
        board.MoveCell(2, top, 0, top);
        Assert.Equal(2, board.fallingCount);
        board.MakeSingleDolFirm(2, top);
        board.cells[1, top].setBlock(null);
        Assert.False(board.anyBlockFalling);
    }

    /// <summary>For each column of the upper row: what may happen to its cell.</summary>
    [Theory]
    [InlineData("bonus", "1100010")]
    [InlineData("swap", "1011110")]
    [InlineData("eat", "1000110")]
    [InlineData("down", "1001010")]
    public void CellsTellWhatMayHappenToThem(string question, string answers)
    {
        var board = Drawn.Stage("Q.mocW#\nQQQQQQQ").board;
        Func<int, int, bool> ask = question switch
        {
            "bonus" => board.AbleToGenBonus,
            "swap" => board.AbleToSwap,
            "eat" => board.AbleToEat,
            _ => board.AbleToDown,
        };
        Assert.Equal(answers, string.Concat(Enumerable.Range(0, 7).Select(x => ask(x, board.validTop) ? '1' : '0')));
    }

    [Fact]
    public void FreeRowsAndTheRestOfAGroupAreFound()
    {
        var board = Drawn.Stage("....\nQQQ.\n....\n.W..").board;
        var (bottom, top) = (board.validBtm, board.validTop);
        Assert.Equal((top, bottom + 1, -1), (board.FindBlankUpLimit(1, bottom, top), board.FindBlankUpLimit(1, bottom, top - 1), board.FindBlankUpLimit(1, top - 1, top - 1)));
        Assert.Equal((bottom + 1, -1), (board.FindBlankDown(1, top - 1), board.FindBlankDown(1, bottom)));
        for (var x = 0; x < 3; x++)
            board.BreakCell(x, top - 1, 7);
        Assert.False(board.IsDolsFirm(0, top - 1, 7));
        board.MoveCell(1, bottom + 1, 1, bottom);
        Assert.True(board.IsDolsFirm(0, top - 1, 7));
        Assert.False(board.IsDolsFirm(0, top - 1, 8));
    }

    /// <summary>Every cell side that faces a hole has its border, once.</summary>
    [Fact]
    public void TheBorderClosesAroundTheMapAndItsHoles()
    {
        var board = Drawn.Stage("....\n.#..\n....").board;
        var edges = BoardBorder.Of(board).Where(piece => !piece.IsCorner).ToList();
        Assert.Equal(3 + 1, edges.Where(piece => piece.Sprite == "edge_in_l").Sum(piece => piece.Cells));
        Assert.Equal(4 + 1, edges.Where(piece => piece.Sprite == "edge_in_top_c").Sum(piece => piece.Cells));
        Assert.Equal(2 * (3 + 1 + 4 + 1), edges.Sum(piece => piece.Cells));
        Assert.Equal(4, BoardBorder.Of(board).Count(piece => piece.Sprite.StartsWith("edge_out")));
    }

    [Theory]
    [InlineData("....\nQ...", 7)]
    [InlineData("QQQQ\nQQQQ", 0)]
    [InlineData("XX..", 2)]
    public void FreeCellsAreFound(string map, int free)
    {
        var stage = Drawn.Stage(map);
        Assert.Equal(free, stage.finder.GetEmptyBlockCount());
        var found = stage.finder.FindRandomEmptyBlockPosition();
        Assert.Equal(free > 0, stage.board.AbleToGen(found.X, found.Y));
    }

    [Fact]
    public void FireCrackersAimAtWhatTheMissionNeeds()
    {
        var stage = Drawn.Stage("goal lollipops 3\nmap\n.o..\n.o.Q\n.W.Q\n.Q..");
        var mission = EnumUtility.GetMissionDolKind(stage.goal);
        // What lies under the lollipops, so that they come down.
        var target = stage.finder.FindRandomCurMissionFireCrackerTargetPos(mission);
        Assert.Equal(Drawn.At(stage, 1, 2), target);
        stage.finder.list_FireCrackerTargetPos.Add(target);
        Assert.Equal(Drawn.At(stage, 1, 3), stage.finder.FindRandomCurMissionFireCrackerTargetPos(mission));
    }

    [Fact]
    public void AStarFallsOntoFourCellsOfTheMap()
    {
        var stage = Drawn.Stage("...\n.#.\n...");
        var fallen = new CellList();
        while (stage.finder.getRandomStarFallPosition(fallen) is { X: >= 0 } next)
            fallen.Add(next);
        Assert.Equal(4, fallen.Count);
    }
}
