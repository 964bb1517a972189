namespace Zuno.Puzzle;

/// <summary>A bot plays stages that nobody designed; whatever happens, the board stays sound and the play goes on or ends.</summary>
public class RandomPlayTests
{
    const int Stages = 400;
    const int Turns = 60;

    [Fact]
    public void BoardsStaySoundAndEveryPlayGoesOn()
    {
        Parallel.For(0, Stages, seed =>
        {
            var stage = RandomStages.Make(seed);
            try
            {
                Play(stage, seed);
            }
            catch (Exception error)
            {
                throw new InvalidOperationException($"stage {seed}: {error.Message}", error);
            }
        });
    }

    [Fact]
    public void TheBotStopsWhenItsTurnsAreUsedUp()
    {
        var stage = Drawn.Stage("turns 3\nmap\n........\n........\n........\n........");
        stage.opening.Start();
        Assert.Equal(3, new StageBot(stage, 1).Play());
        Assert.Equal(EndReason.TurnEnd, stage.ends.endReason);
    }

    internal static void Play(Stage stage, int seed)
    {
        stage.opening.Start();
        var bot = new StageBot(stage, (ulong)seed);
        var turns = 0;
        int bursts;
        do
        {
            CheckBoard(stage);
            turns++;
            bursts = stage.statistics.BurstCount;
        }
        while (turns < Turns && bot.PlayTurn());
        CheckBoard(stage);
        // Rows of one or two cells can burst for ever; that is no standstill.
        Assert.True(turns == Turns || StageBot.IsOver(stage) || stage.statistics.BurstCount > bursts + 10,
            $"stands still in {stage.gameState} at turn {turns}");
    }

    internal static void CheckBoard(Stage stage)
    {
        var falling = 0;
        var lying = new HashSet<Block>();
        for (var y = 0; y <= Board.yMax; y++)
        {
            for (var x = 0; x <= Board.xMax; x++)
            {
                var cell = stage.board.cells[x, y];
                if (cell.dolStat == EN_DSTAT.FALL)
                    falling++;
                Assert.True(cell.block != null == cell.dolStat > EN_DSTAT.NONE, $"{cell.Pos} is {cell.dolStat} with {cell.block?.dolKind}");
                if (cell.block is not { } block)
                    continue;
                Assert.True(lying.Add(block), $"{cell.Pos} shares its block");
                Assert.Same(cell, block.Cell);
                Assert.Equal(cell.dolKind, block.dolKind);
            }
        }
        Assert.Equal(falling, stage.board.fallingCount);
        Assert.InRange(stage.generation.statKeepCount, 0, Math.Max(stage.generation.totalKeepCount, 0));
        Assert.True(stage.statistics.RemainTurnCount >= 0);
    }
}
