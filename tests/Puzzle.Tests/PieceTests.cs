using Zuno.Engine;

namespace Zuno.Puzzle;

public class PieceTests
{
    static readonly EN_CNST[] Drawable =
    [
        EN_CNST.I2, EN_CNST.V3, EN_CNST.I3, EN_CNST.O4, EN_CNST.S4, EN_CNST.Z4, EN_CNST.J4, EN_CNST.L4, EN_CNST.O6,
        EN_CNST.U5, EN_CNST.J5, EN_CNST.L5, EN_CNST.S5, EN_CNST.Z5, EN_CNST.DB,
    ];

    /// <summary>Every place of every piece is found once, and its stroke draws the piece from either end.</summary>
    [Fact]
    public void EveryPlaceCanBeDrawn()
    {
        foreach (var kind in Drawable)
        {
            var seen = new HashSet<CellSet>();
            foreach (var placement in PiecePaths.Placements(kind))
            {
                Assert.True(seen.Add(placement.Mask), $"{kind} twice at {placement.Start}");
                AssertDraws(kind, [.. placement.Cells]);
                AssertDraws(kind, [.. placement.Cells.Reverse()]);
            }
        }

        static void AssertDraws(EN_CNST kind, List<CellPos> route)
        {
            for (var cells = 2; cells <= route.Count; cells++)
            {
                var expected = cells == route.Count ? RouteResult.Complete : RouteResult.Continue;
                Assert.Equal(expected, RouteCheck.Check(kind, route[..cells]));
            }
        }
    }

    [Theory]
    [InlineData("..##", EN_CNST.I2, true)]
    [InlineData(".#.#", EN_CNST.I2, false)]
    [InlineData(".\n.\n.", EN_CNST.I3, true)]
    [InlineData("..#\n#..", EN_CNST.Z4, true)]
    [InlineData("..#\n#..", EN_CNST.S4, false)]
    [InlineData(".X.", EN_CNST.I2, false)]
    [InlineData(".2.", EN_CNST.I2, false)]
    [InlineData("QQ.Q", EN_CNST.SG, true)]
    [InlineData("QQQQ", EN_CNST.BOMB_CUBE, false)]
    [InlineData("....", EN_CNST.FEVER, false)]
    public void APieceFitsWhereItsCellsAreFree(string map, EN_CNST piece, bool fits)
    {
        var stage = Drawn.Stage($"2 = double-tile\nmap\n{map}");
        Assert.Equal(fits, stage.fit.isExistSpace(piece));
        var found = false;
        for (var i = 0; i < IngameDefines.xSize * IngameDefines.ySize; i++)
            found |= stage.fit.FindSpace(i % IngameDefines.xSize, i / IngameDefines.xSize, piece);
        Assert.Equal(fits, found);
    }

    /// <summary>A quick finger may skip the second cell; the piece and the finger's direction tell which one it was.</summary>
    [Theory]
    [InlineData(EN_CNST.V3, 1, 1, 40, 0, RouteResult.Complete, "(3,3)(4,3)(4,4)")]
    [InlineData(EN_CNST.V3, 1, 1, 0, 40, RouteResult.Complete, "(3,3)(3,4)(4,4)")]
    [InlineData(EN_CNST.I3, 2, 0, 40, 0, RouteResult.Complete, "(3,3)(4,3)(5,3)")]
    [InlineData(EN_CNST.I3, 1, 1, 40, 0, RouteResult.Wrong, "(3,3)(4,4)")]
    [InlineData(EN_CNST.S4, 1, 1, 40, 0, RouteResult.Continue, "(3,3)(4,3)(4,4)")]
    [InlineData(EN_CNST.S4, 1, 1, 0, 40, RouteResult.Wrong, "(3,3)(4,4)")]
    [InlineData(EN_CNST.J4, 1, 1, 0, 40, RouteResult.Wrong, "(3,3)(4,4)")]
    [InlineData(EN_CNST.L4, 1, 1, 0, 40, RouteResult.Continue, "(3,3)(3,4)(4,4)")]
    [InlineData(EN_CNST.L4, 2, 0, 40, 0, RouteResult.Continue, "(3,3)(4,3)(5,3)")]
    [InlineData(EN_CNST.O6, 2, 0, 40, 0, RouteResult.Wrong, "(3,3)(5,3)")]
    [InlineData(EN_CNST.V3, 1, 1, 20, 0, RouteResult.Wrong, "(3,3)(4,4)")]
    public void ASkippedCellIsFilledIn(EN_CNST piece, int dx, int dy, int fingerX, int fingerY, RouteResult result, string route)
    {
        var stage = Drawn.Stage(string.Join('\n', Enumerable.Repeat("........", 12)));
        stage.shapeManager.NextBlockSet(piece);
        var drawing = stage.drawing;
        drawing.onDrawBegin(new CellPos(3, 3));
        drawing.checkDrawDirection(new(100, 100));
        drawing.checkDrawDirection(new(100 + fingerX, 100 + fingerY));
        var next = new CellPos(3 + dx, 3 + dy);
        Assert.True(drawing.isValidDistance(next) && drawing.AddDrawPos(next));
        Assert.Equal(result, drawing.CheckRoute());
        Assert.Equal(route, string.Concat(drawing.drawRoute));
        Assert.Equal(drawing.drawRoute.Count, drawing.drawingBlocks.Count);
    }

    [Fact]
    public void EveryPieceOfTheBagComesOnceInARound()
    {
        var bag = new PieceBag(new RandomSource(3));
        bag.Fill(new Level { mapOptions = (byte)MapOpt.DisableBomb, shapeset = [0, 1, 2, 3, 14] });
        EN_CNST[] all = [EN_CNST.I2, EN_CNST.V3, EN_CNST.I3, EN_CNST.O4, EN_CNST.O6];
        for (var round = 0; round < 20; round++)
            Assert.Equal(all, Enumerable.Range(0, 5).Select(_ => bag.Next()).Order());
    }

    [Fact]
    public void AFullBagStaysFull()
    {
        var bag = new PieceBag(new RandomSource(3));
        for (var i = 0; i < 100; i++)
        {
            bag.AddCnstToList(EN_CNST.I2);
            Assert.Equal(EN_CNST.I2, bag.Next());
        }
    }

    [Fact]
    public void TheWindowMovesOnAndTakesPiecesIn()
    {
        var pieces = Drawn.Stage("first O4 V3\nmap\n....").shapeManager;
        Assert.Equal((EN_CNST.O4, EN_CNST.V3), (pieces.cnst0, pieces.cnst1));
        pieces.InsertCnstToWindow(1, EN_CNST.BOMB_CUBE, subTurn: false);
        pieces.ShiftCnstQ();
        Assert.Equal((EN_CNST.BOMB_CUBE, EN_CNST.V3), (pieces.cnst0, pieces.cnst1));
        Assert.False(pieces.IsCurrentCnstSubTurn);

        pieces.SaveCnstWindowList();
        pieces.SetFeverCnstWindow();
        pieces.ApplyCnstWindows();
        Assert.Equal(EN_CNST.FEVER, pieces.cnst2);
        pieces.AfterFeverCnstWindowList();
        pieces.ApplyCnstWindows();

        pieces.optCnst = EN_OPT.SINGLE;
        pieces.changeCurrentCnst();
        Assert.Equal((EN_CNST.BOMB_CUBE, EN_CNST.SG, EN_CNST.V3), (pieces.cnst0, pieces.cnst1, pieces.cnst2));
        Assert.Equal(EN_OPT.NA, pieces.optCnst);
    }

    [Fact]
    public void TheDoubleBlockBoosterGivesItsRestOverTheStage()
    {
        var start = new StageStart
        {
            Level = StageText.Read("stage A\ngoal blocks 5\npieces I2\nmap\n....").levels[0],
            Boosters = new HashSet<ITEMCODE> { ITEMCODE.BS_DBLBLOCK },
        };
        var pieces = new Stage(start).shapeManager;
        var doubles = new List<int>();
        for (var i = 1; i <= 60; i++)
        {
            if (pieces.cnst0 == EN_CNST.DB)
                doubles.Add(i);
            pieces.ShiftCnstQ();
        }
        Assert.Equal((10, 5), (doubles[0], doubles.Count));
        Assert.All(doubles.Zip(doubles.Skip(1)), pair => Assert.InRange(pair.Second - pair.First, 4, 5));
    }

    /// <summary>The best place first: it rests on something and leaves no cell walled in.</summary>
    [Fact]
    public void GoodPlacesAreRecommendedInTurn()
    {
        var stage = Drawn.Stage("""
            first V3
            map
            ......
            ......
            QQ..QQ
            QQQ.QQ
            """);
        stage.recommended.RecommendPosition();
        Assert.Equal([Drawn.At(stage, 2, 2), Drawn.At(stage, 3, 2), Drawn.At(stage, 3, 3)], stage.recommended.bestRcdPosition!.Cells.OrderBy(static cell => cell.X).ThenByDescending(static cell => cell.Y));
        for (var i = 0; i < 40; i++)
        {
            Assert.Contains(stage.recommended.bestRcdPosition!.Cells, cell => !stage.board.AbleToTarget(cell.X, cell.Y - 1));
            stage.recommended.RecommendPosition();
        }
        stage.shapeManager.NextBlockSet(EN_CNST.SG);
        stage.recommended.RecommendPosition();
        Assert.Null(stage.recommended.bestRcdPosition);
    }

    /// <summary>Whoever needs a hint shall see something burst.</summary>
    [Fact]
    public void TheFirstHintCompletesARowWhereThatIsPossible()
    {
        var stage = Drawn.Played("turns 0\npieces I2 I3 V3 O4 SZ4 JL4\nmap\n........\n........\n........\n........\n........\nQQ.QQ.QQ\nQQQ.QQQ.\n\nrows top\nQ..QQ.Q.");
        var bot = new StageBot(stage, 1);
        for (var turn = 0; turn < 100 && bot.PlayTurn(); turn++)
        {
            Assert.True(stage.Clock.JumpUntil(() => bot.MayDraw));
            stage.recommended.RecommendPosition();
            if (stage.recommended.bestRcdPosition is not { } hint)
                continue;
            var places = new List<Placement>();
            stage.fit.FindAll(stage.shapeManager.cnst0, places);
            var resting = places.Where(place => place.Cells.Any(cell => stage.board.IsDolFirm(cell.X, cell.Y - 1)));
            Assert.Equal(resting.Max(place => stage.rows.CountBurstBy(place.Mask)), stage.rows.CountBurstBy(hint.Mask));
        }
    }
}
