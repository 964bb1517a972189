namespace Zuno.Puzzle;

public class HitTests
{
    /// <summary>What is left of a block after one hit: its kind, hit points and cap.</summary>
    [Theory]
    // Caps take the hit first.
    [InlineData("qz chain-2", EN_BSTSQ.SINGLE, "I2 ChainCap1")]
    [InlineData("qz chain-2", EN_BSTSQ.SPLASH, "I2")]
    [InlineData("qz chain-5", EN_BSTSQ.KILL, "gone")]
    [InlineData("qz ice-2", EN_BSTSQ.SPLASH, "I2")]
    [InlineData("qz ice-5", EN_BSTSQ.SPLASH, "I2 IceCap2")]
    [InlineData("qz ice-5", EN_BSTSQ.COLORBOMB, "gone")]
    [InlineData("qz box-1", EN_BSTSQ.COLORBOMB, "I2 PaperBox1")]
    [InlineData("qz box-2", EN_BSTSQ.SINGLE, "I2 PaperBox1")]
    [InlineData("qz box-1", EN_BSTSQ.KILL, "gone")]
    [InlineData("qz gelatin-2", EN_BSTSQ.SINGLE, "gone")]
    // Some kinds hold out, some only go by certain hits.
    [InlineData("brick 2", EN_BSTSQ.SINGLE, "JUNK")]
    [InlineData("brick 2", EN_BSTSQ.SPLASH, "gone")]
    [InlineData("metal", EN_BSTSQ.KILL, "gone")]
    [InlineData("ghost", EN_BSTSQ.SINGLE, "GHOST")]
    [InlineData("lollipop", EN_BSTSQ.SPLASH, "NEUTRON")]
    [InlineData("lollipop", EN_BSTSQ.BLACKHOLE, "gone")]
    [InlineData("glass", EN_BSTSQ.KILL, "gone")]
    [InlineData("glass", EN_BSTSQ.SPLASH, "gone")]
    [InlineData("germ 1", EN_BSTSQ.SINGLE, "gone")]
    [InlineData("armoured-germ 3", EN_BSTSQ.SPLASH, "BAC3")]
    [InlineData("armoured-germ 3", EN_BSTSQ.SINGLE, "BAC3_ARM")]
    [InlineData("coal", EN_BSTSQ.SINGLE, "COAL")]
    [InlineData("coal", EN_BSTSQ.SPLASH, "DIAMOND")]
    [InlineData("red-cracker 2", EN_BSTSQ.SINGLE, "CRACKER_RED")]
    [InlineData("red-cracker 1", EN_BSTSQ.SPLASH, "gone")]
    [InlineData("surprise-box", EN_BSTSQ.SINGLE, "gone")]
    public void OneHitLeaves(string block, EN_BSTSQ hit, string left)
    {
        var stage = Drawn.Stage($"h = {block}\nmap\nh");
        var cell = stage.board.cells[0, stage.board.validBtm];
        stage.bursts.BurstGem(cell.x, cell.y, hit);
        var cap = cell.block is { dolCap: not BlockCap.None } capped ? " " + capped.dolCap : "";
        Assert.Equal(left, cell.block == null ? "gone" : cell.dolKind + cap);
        Assert.Equal(left == "gone" ? EN_DSTAT.NONE : EN_DSTAT.FIRM, cell.dolStat);
    }

    /// <summary>Who collects caps gets those that go with their blocks, too.</summary>
    [Theory]
    [InlineData("qz ice-5", "ice", EN_BSTSQ.COLORBOMB)]
    [InlineData("qz box-5", "boxes", EN_BSTSQ.KILL)]
    public void ACapCountsWhenItsBlockIsTaken(string block, string goal, EN_BSTSQ hit)
    {
        var stage = Drawn.Stage($"h = {block}\ngoal {goal} 1\nmap\nh");
        stage.bursts.BurstGem(0, stage.board.validBtm, hit);
        Assert.True(stage.statistics.isClearMissionCount);
    }

    /// <summary>Iron sticks to its cell as soon as no paper box lies on it.</summary>
    [Fact]
    public void IronThatLosesItsBoxSticks()
    {
        var stage = Drawn.Stage("h = metal box-1\nmap\nh");
        var cell = stage.board.cells[0, stage.board.validBtm];
        Assert.False(cell.stuck);
        stage.bursts.BurstGem(cell.x, cell.y, EN_BSTSQ.SINGLE);
        Assert.True(cell.stuck);
    }

    [Theory]
    [InlineData("SCORE", 300, "gone")]
    [InlineData("ADDTURN", 2, "gone")]
    [InlineData("EXPLO_SUPER", 1, "BOMB_SUPER")]
    public void ARandomBoxGivesWhatItHolds(string code, int count, string left)
    {
        var stage = Drawn.Played("h = surprise-box\nmap\nh", view: new Boxes { Result = new(code, count) });
        var cell = stage.board.cells[0, stage.board.validBtm];
        stage.bursts.BurstGem(cell.x, cell.y, EN_BSTSQ.SINGLE);
        stage.Clock.Pass(0.1);
        Assert.Equal(left, cell.block == null ? "gone" : cell.dolKind.ToString());
        Assert.Equal(code == "ADDTURN" ? 32 : 30, stage.statistics.RemainTurnCount);
        Assert.Equal(code == "SCORE" ? 310 : 10, stage.statistics.lastScore);
    }

    sealed class Boxes : IStageView
    {
        public required RandomBoxResult Result { get; init; }

        RandomBoxResult? ITurnView.DrawRandomBox(bool exceptHeart) => Result;
    }
}
