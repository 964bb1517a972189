namespace Zuno.Puzzle;

public class BlockTests
{
    [Theory]
    [InlineData(EN_DOL.TITANIUM, 0, 5)]
    [InlineData(EN_DOL.JUNK, 1, 1)]
    [InlineData(EN_DOL.JUNK, 0, 2)]
    [InlineData(EN_DOL.MUSICNOTE, 0, 1)]
    [InlineData(EN_DOL.BAC1, 0, 1)]
    [InlineData(EN_DOL.BAC1_ARM, 0, 2)]
    [InlineData(EN_DOL.BAC5, 0, 9)]
    [InlineData(EN_DOL.BLACKHOLE, 4, 4)]
    public void ABlockTakesSoManyHits(EN_DOL kind, int grade, int hits)
    {
        var block = Drawn.Stage("....").generation.createBlock(kind, BlockCap.None, grade, playSound: false);
        var taken = 1;
        while (block.dealDamage(1))
            taken++;
        Assert.Equal(hits, taken);
    }

    [Theory]
    [InlineData(BlockCap.IceCap2, 1, true, BlockCap.IceCap1)]
    [InlineData(BlockCap.IceCap5, 3, true, BlockCap.IceCap2)]
    [InlineData(BlockCap.PaperBox3, 3, false, BlockCap.None)]
    [InlineData(BlockCap.Gelatin2, 3, true, BlockCap.Gelatin2)]
    public void ACapTakesHitsAndCountsWhenItIsGone(BlockCap cap, int damage, bool holds, BlockCap left)
    {
        var stage = Drawn.Stage("goal boxes 5\nmap\n....");
        var block = stage.generation.createBlock(EN_DOL.I2, cap, 0, playSound: false);
        Assert.Equal(holds, block.dealDamageCapsule(damage, 0, 5));
        Assert.Equal(left, block.dolCap);
        Assert.Equal(holds ? 0 : 1, stage.statistics.MissionCurCount);
        Assert.Equal(holds ? 0 : 1, stage.statistics.CollectPaperCapsule);
    }

    [Fact]
    public void DamagedIronHealsWhenItsCountIsOver()
    {
        var block = Drawn.Stage("....").generation.createBlock(EN_DOL.REGEN, BlockCap.None, 0, playSound: false);
        block.SetRegenCountDown();
        Assert.Equal(3, block.regenCount);
        block.dealDamage(2);
        for (var i = 0; i < 5; i++)
            block.SetRegenCountDown();
        Assert.Equal(0, block.regenCount);
        block.SetFullRegenCount(isRegen: true);
        Assert.Equal((4, 3), (block.vitalStat, block.regenCount));
    }

    /// <summary>Blocks fall onto a bubble that lies on another block: it bursts after two seconds, unless it gets a cap or is gone.</summary>
    [Theory]
    [InlineData("", "#.\n#Q")]
    [InlineData("cap", "#b\n#Q")]
    [InlineData("replaced", "#Q\n#Q")]
    public void ASqueezedBubbleBursts(string meanwhile, string after)
    {
        var stage = Drawn.Stage("#b\n#Q");
        var cell = stage.board.cells[Drawn.At(stage, 1, 0)];
        var bubble = cell.block!;
        stage.motion.PressBubble(cell);
        Assert.True(bubble.isBlockDelayBursting);
        stage.Clock.Pass(1.9);
        Assert.Same(bubble, cell.block);
        if (meanwhile == "cap")
        {
            bubble.setupCapsuleStat(BlockCap.IceCap2);
            stage.motion.CancelAutoBurstBubbleBlock(bubble);
        }
        if (meanwhile == "replaced")
            cell.setBlock(stage.generation.createBlock(EN_DOL.I2, BlockCap.None, 0, false), 9, EN_DOL.I2, firm: true);
        stage.Clock.Pass(0.2);
        Assert.Equal(after, Drawn.Blocks(stage));
    }

    [Fact]
    public void APipeGivesItsCapAndSettlesTheBlock()
    {
        var stage = Drawn.Stage("p = pipe-down-ice-2\nmap\nW\np\n.");
        var from = Drawn.At(stage, 0, 0);
        var to = Drawn.At(stage, 0, 2);
        var block = stage.board.getBlock(from.X, from.Y)!;
        stage.motion.doPassingAnimation(block, to, EN_TILE.PASSING_FIRM);
        stage.board.MoveCell(to.X, to.Y, from.X, from.Y);
        Assert.True(block.isBlockMoving);
        stage.Clock.Pass(0.5);
        Assert.Equal((BlockCap.IceCap2, FirmType.firm, false), (block.dolCap, block.isFirm, block.isBlockMoving));
        Assert.Same(stage.board.cells[to], block.Cell);
    }

    [Fact]
    public void AChuteLetsTheBlockFallOn()
    {
        var stage = Drawn.Stage("W\n/\n.");
        var to = Drawn.At(stage, 0, 2);
        var block = stage.board.getBlock(0, to.Y + 2)!;
        stage.motion.doPassingAnimation(block, to, EN_TILE.PASSING_FALL);
        stage.board.MoveCell(to.X, to.Y, 0, to.Y + 2);
        block.SetFirm(FirmType.firm);
        stage.Clock.Pass(0.41);
        Assert.Equal((EN_DSTAT.FALL, FirmType.fall), (stage.board.cells[to].dolStat, block.isFirm));
    }

    [Theory]
    [InlineData("m", false)]
    [InlineData("c", false)]
    [InlineData("Q", true)]
    [InlineData("i", true)]
    [InlineData(".", false)]
    public void OnlyWhatHoldsNothingCanBeReleased(string cell, bool released)
    {
        var board = Drawn.Stage(cell).board;
        Assert.Equal(released, board.BreakCell(0, board.validTop, -5));
        Assert.Equal(released ? 1 : 0, board.fallingCount);
    }
}
