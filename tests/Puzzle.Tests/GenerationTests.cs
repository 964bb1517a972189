namespace Zuno.Puzzle;

public class GenerationTests
{
    const int Plays = 400;

    /// <summary>How often an entry makes the block that it names, in percent.</summary>
    [Theory]
    [InlineData("note", 100)]
    [InlineData("note often", 60)]
    [InlineData("note seldom", 40)]
    [InlineData("note or-any", 40)]
    [InlineData("note or-brick", 40)]
    [InlineData("note anywhere", 100)]
    public void OptionsDecideWhatComes(string entry, int percent)
    {
        var notes = 0;
        for (ulong seed = 0; seed < Plays; seed++)
            notes += Drawn.Stage($"n = {entry}\nmap\n.n..", seed).finder.Count(cell => cell.dolKind == EN_DOL.MUSICNOTE);
        Assert.InRange(notes * 100.0 / Plays, percent - 8, percent + 8);
    }

    [Fact]
    public void ColoursOfTheFirstBoardDifferFromPlayToPlay()
    {
        var boards = Enumerable.Range(0, 10).Select(static seed => Drawn.Blocks(Drawn.Stage("*******", (ulong)seed))).ToList();
        Assert.True(boards.Distinct().Count() > 5);
        Assert.All(boards, static board => Assert.Equal(7, board.Distinct().Count()));
    }

    [Fact]
    public void EntriesThatMayLieAnywhereFillTheirRow()
    {
        for (ulong seed = 0; seed < 50; seed++)
        {
            var stage = Drawn.Stage("a = note anywhere\nmap\naaaaaaaa\naaa..Q..", seed);
            Assert.Equal(11, stage.finder.Count(cell => cell.dolKind == EN_DOL.MUSICNOTE));
            Assert.Equal(3, stage.finder.Count(cell => cell.y == stage.board.validBtm && cell.dolKind == EN_DOL.MUSICNOTE));
        }
    }

    [Fact]
    public void GroupsStandSideBySideOrAboveEachOther()
    {
        var stage = Drawn.Stage("""
            a = any-3
            v = column-2
            d = gap-2 anywhere
            map
            ........
            v.....a.
            jjjjjjjj
            """);
        var rows = Drawn.Blocks(stage).Split('\n');
        Assert.Equal((rows[0][0], rows[1][6]), (rows[1][0], rows[1][7]));
        Assert.Equal(4, stage.finder.Count(cell => EnumUtility.IsNormalDol(cell.dolKind)));
    }

    [Theory]
    [InlineData(EN_BSTSQ.KILL)]
    [InlineData(EN_BSTSQ.NONE)]
    public void KeptBlocksComeBackOnlyWhenOneIsGone(EN_BSTSQ how)
    {
        var stage = Drawn.Stage("n = note keep\nmap\nnn..");
        var entry = new GenInfo(EN_CNST.MUSICNOTE, 1, BlockOpt.KeepCount, BlockCap.None);
        var y = stage.board.validTop;
        Assert.Equal(EN_DOL.NONE, stage.generation.GenCompoundBlock(2, y, entry, firm: true));
        stage.bursts.BurstGem(0, y, how);
        Assert.Equal(EN_DOL.MUSICNOTE, stage.generation.GenCompoundBlock(2, y, entry, firm: true));
        Assert.Equal(EN_DOL.NONE, stage.generation.GenCompoundBlock(3, y, entry, firm: true));
    }

    [Fact]
    public void ToggledEntriesComeEveryOtherTime()
    {
        var stage = Drawn.Stage("........");
        var entry = new GenInfo(EN_CNST.MUSICNOTE, 1, BlockOpt.GenToggle, BlockCap.None);
        for (var x = 0; x < 8; x++)
            stage.generation.GenCompoundBlock(x, stage.board.validTop, entry, firm: true);
        Assert.Equal("M.M.M.M.", Drawn.Blocks(stage).Replace('?', 'M'));
    }

    [Fact]
    public void SupplyRowsComeLastFirstAndInACircle()
    {
        var stage = Drawn.Stage("""
            v = column-2
            map
            .Q..
            ....
            ....
            ....

            rows top
            WW.v
            K.K.
            """);
        Assert.Equal(2, stage.supplyRows.MakeCurrentSupplyLine(stage.board.validTop - 3, firm: true, checkPath: true));
        stage.supplyRows.idxSupply = 1;
        stage.supplyRows.MakeCurrentSupplyLine(stage.board.validTop - 2, firm: true, checkPath: true);
        stage.supplyRows.idxSupply = 0;
        stage.supplyRows.MakeCurrentSupplyLine(stage.board.validTop - 1, firm: true, checkPath: false);
        var rows = Drawn.Blocks(stage).Split('\n');
        Assert.Equal((".Q..", "K.K", "W..", "K.K."), (rows[0], rows[1][..3], rows[2][..3], rows[3]));
        // The second half of the column joins the next row, in the colour of the first.
        Assert.Equal(rows[2][3], rows[1][3]);
        Assert.NotEqual('.', rows[1][3]);
    }

    /// <summary>A column that comes in over two rows takes the place of what was to come there.</summary>
    [Fact]
    public void AColumnStaysWholeOverSupplyRows()
    {
        for (ulong seed = 0; seed < 20; seed++)
        {
            var stage = Drawn.Stage("v = column-2\nmap\n..\n..\n\nrows top\nP.\nv.", seed);
            stage.supplyRows.MakeCurrentSupplyLine(stage.board.validTop - 1, firm: true, checkPath: false);
            stage.supplyRows.idxSupply = 1;
            stage.supplyRows.MakeCurrentSupplyLine(stage.board.validTop, firm: true, checkPath: false);
            var rows = Drawn.Blocks(stage).Split('\n');
            Assert.Equal(rows[1], rows[0]);
        }
    }

    /// <summary>A single gap spares special blocks, a wide one doesn't.</summary>
    [Theory]
    [InlineData("gap", 7, 7)]
    [InlineData("gap-2", 5, 6)]
    public void GapsTakeBlocksFromSupplyRows(string gap, int least, int most)
    {
        for (ulong seed = 0; seed < 20; seed++)
        {
            var stage = Drawn.Stage($"d = {gap} anywhere\nmap\n........\n\nrows top\njjjjjjjd", seed);
            Assert.InRange(stage.supplyRows.MakeCurrentSupplyLine(stage.board.validTop, firm: true, checkPath: false), least, most);
        }
    }

    [Fact]
    public void CoinBoxesAreJunkOnceTheStageWasCleared()
    {
        var level = StageText.Read("c = coin-box\nstage A\ngoal blocks 5\npieces I2\nmap\nc..\n\nrows top\n.c.").levels[0];
        var stage = new Stage(new StageStart { Level = level, ClearedBefore = true });
        Assert.Equal(EN_DOL.JUNK, stage.board.cells[0, stage.board.validTop].dolKind);
        Assert.Equal(EN_CNST.JUNK, stage.supplyRows.mapSupply[1, 0]!.cnst);
    }
}
