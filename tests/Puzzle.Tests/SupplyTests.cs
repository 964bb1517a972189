namespace Zuno.Puzzle;

public class SupplyTests
{
    /// <summary>Rows come in the order in which they wait, the lowest of them first, and go round in a circle.</summary>
    [Theory]
    [InlineData("top", 1, "..K.\n....\n....\n....")]
    [InlineData("top", 3, ".D..\n...W\n..K.\n....")]
    [InlineData("bottom", 1, "....\n....\n....\n.D..")]
    [InlineData("bottom", 2, "....\n....\n....\n.D..")]
    [InlineData("top makers", 2, "....\n....\n....\n....")]
    public void BurstRowsAreReplaced(string from, int burstRows, string after)
    {
        var stage = Drawn.Played($"map\n....\n....\n....\n....\n\nrows {from}\n.D..\n...W\n..K.");
        stage.Clock.Start(stage.supply.processSupply(burstRows));
        stage.Clock.Pass(0.35);
        Assert.Equal(after, Drawn.Blocks(stage));
    }

    [Fact]
    public void RowsFromTheBottomPushTheBoardUp()
    {
        var stage = Drawn.Played("map\n....\nmQ..\nWm..\n\nrows bottom\nDDD.");
        stage.Clock.Start(stage.supply.processSupply(1));
        stage.Clock.Pass(0.35);
        // Iron holds on to its cell, and what lies under it finds no room.
        Assert.Equal(".Q..\nm...\nWmD.", Drawn.Blocks(stage));
    }

    /// <summary>The third burst through a generator makes it fire; its blocks appear while the cascade goes on.</summary>
    [Fact]
    public void AGeneratorFiresAtTheThirdHit()
    {
        var stage = Drawn.Played("G = generator-2 dramp\nmap\nG...");
        var generators = stage.generators;
        for (var hit = 1; hit <= 3; hit++)
        {
            stage.rows.PrepareBurst(first: true);
            generators.CheckGenerationBurst(0, stage.board.validBtm);
            generators.ProcessGenerationEffect();
            stage.Clock.Start(generators.processGeneration());
            stage.Clock.Pass(0.7);
            Assert.Equal("....", Drawn.Blocks(stage));
        }
        stage.Clock.Pass(0.15);
        Assert.Equal(2, Drawn.Blocks(stage).Count(block => block == 'D'));
        Assert.Equal(3, stage.board.getTile(0, stage.board.validBtm)!.generatorStat);
        // Then it rests.
        stage.Clock.Start(generators.processGeneration());
        stage.Clock.Pass(2);
        Assert.Equal(2, Drawn.Blocks(stage).Count(block => block == 'D'));
    }

    /// <summary>Triggers fill their free cell after every burst; what falls out of it lands with the next pulses.</summary>
    [Fact]
    public void TriggersFillTheirCell()
    {
        var stage = Drawn.Played("f = drops dramp\ns = sets woble\nmap\nfs\n..\n..");
        Assert.Equal(".W\n..\n..", Drawn.Blocks(stage));
        stage.triggers.CheckGenCasual();
        stage.Clock.Pass(2);
        Assert.Equal(".W\n..\nD.", Drawn.Blocks(stage));
    }
}
