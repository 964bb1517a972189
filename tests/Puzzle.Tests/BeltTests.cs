namespace Zuno.Puzzle;

public class BeltTests
{
    const string Letters = """
        1 = qz belt-right
        2 = woble belt-right
        3 = kavu belt-down
        4 = dramp belt-left
        5 = pumo belt-up
        6 = metal 5 belt-right
        7 = qz chain-1 belt-right
        8 = woble belt-left

        """;

    [Theory]
    [InlineData("12>.", ".QW.")]
    [InlineData("12.K", ".QWK")]
    [InlineData("12KD", "QWKD")]
    [InlineData("126.", "QWm.")]
    [InlineData("172.", "Qc.W")]
    [InlineData("1>8.", ".QW.")]
    [InlineData("128.", "QWW.")]
    [InlineData("13\n54", "PQ\nDK")]
    [InlineData("1v\n54", "PQ\nD.")]
    [InlineData("13\n5<", "PQ\n.K")]
    [InlineData("1v\n^<", ".Q\n..")]
    public void BeltsCarryBlocksOneCell(string map, string after)
    {
        var stage = Drawn.Stage($"{Letters}map\n{map}");
        Assert.False(stage.belts.CheckMovingConvey());
        Assert.Equal(after, Drawn.Blocks(stage));
    }

    [Fact]
    public void WhatWasJustDrawnIsNotCarriedThatTurn()
    {
        var stage = Drawn.Stage($"{Letters}map\n1>.");
        stage.belts.AddConveyDrawingBlock(0, stage.board.validTop);
        stage.belts.CheckMovingConvey();
        Assert.Equal("Q..", Drawn.Blocks(stage));
        stage.belts.CheckMovingConvey();
        Assert.Equal(".Q.", Drawn.Blocks(stage));
    }

    [Fact]
    public void ALollipopThatReachesAPitIsReported()
    {
        var stage = Drawn.Stage("p = lollipop belt-right\nmap\npO");
        Assert.True(stage.belts.CheckMovingConvey());
        Assert.Equal(".o", Drawn.Blocks(stage));
    }
}
