using System.Numerics;

namespace Zuno.Puzzle;

/// <summary>A bot uses items in the middle of random stages, goes on after a lost play, and sees every end through.</summary>
public class BonusPlayTests
{
    const int Stages = 400;
    const int Turns = 40;
    const int Tries = 12;

    static readonly ITEMCODE[] items =
    [
        ITEMCODE.IT_SGLBLOCK, ITEMCODE.IT_MINIHAM, ITEMCODE.IT_CTPWR, ITEMCODE.IT_CHANGER, ITEMCODE.IT_CLBOMB,
        ITEMCODE.IT_HARDEN, ITEMCODE.IT_BLACKBOMB, ITEMCODE.IT_HARDENBOMB,
    ];

    [Fact]
    public void ItemsContinuesAndEndsNeverStopAPlay() => Parallel.For(0, Stages, seed =>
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

    static void Play(Stage stage, int seed)
    {
        var random = new Random(seed);
        var bot = new StageBot(stage, (ulong)seed);
        stage.opening.Start();
        for (var turn = 0; turn < Turns; turn++)
        {
            var bursts = stage.statistics.BurstCount;
            if (!bot.PlayTurn())
            {
                // Rows of one or two cells can burst for ever; that is no standstill.
                Assert.True(StageBot.IsOver(stage) || stage.statistics.BurstCount > bursts + 10,
                    $"stands still in {stage.gameState} at turn {turn}");
                if (!GoOn(stage, random))
                    break;
            }
            RandomPlayTests.CheckBoard(stage);
            if (random.Next(3) == 0)
                UseItem(stage, bot, items[random.Next(items.Length)], random);
            RandomPlayTests.CheckBoard(stage);
        }
        if (stage.finish.IsWon)
            Assert.True(stage.Clock.JumpUntil(() => stage.finish.IsPaid, 120), $"{stage.start.EventType} is never reported");
        RandomPlayTests.CheckBoard(stage);
    }

    /// <summary>Buys a continue after a lost play. False when the play is really over.</summary>
    static bool GoOn(Stage stage, Random random)
    {
        if (stage.gameState != GameState.GS_END || random.Next(4) == 0)
            return false;
        if (stage.ends.endReason == EndReason.TurnEnd)
        {
            stage.continues.AddTurns(5);
        }
        else if (stage.ends.endReason == EndReason.NoRoom)
        {
            stage.continues.UseKingHammer();
            Touch(stage, random);
            stage.kingHammer.Strike();
        }
        else
        {
            Assert.True(stage.Clock.JumpUntil(() => stage.finish.IsPaid || stage.goal == EN_CND.SUPERSCORE, 60));
            return false;
        }
        Assert.True(stage.Clock.JumpUntil(() => stage.gameState != GameState.GS_END, 30), "the continue brings nothing back");
        return true;
    }

    static void UseItem(Stage stage, StageBot bot, ITEMCODE item, Random random)
    {
        if (stage.gameState != GameState.GS_PLAY)
            return;
        if (stage.itemModes.Arm(item) != null)
        {
            stage.itemModes.RefusalRead();
            return;
        }
        var used = stage.statistics.ItemUsed.GetValueOrDefault(item.ToString());
        if (item == ITEMCODE.IT_CHANGER)
        {
            stage.itemModes.ChangeBlock(random.Next(2) == 0 ? EN_CNST.V3 : EN_CNST.O4);
            if (stage.items.b_ItemUsing && random.Next(4) > 0)
                bot.PlayTurn();
        }
        for (var i = 0; i < Tries && stage.items.b_ItemUsing && !stage.items.IsStriking; i++)
            Touch(stage, random);
        if (random.Next(2) == 0)
            stage.Clock.JumpUntil(() => !stage.items.b_ItemUsing, 20);
        stage.itemModes.Cancel();
        Assert.True(stage.Clock.JumpUntil(() => !stage.items.IsStriking && !stage.items.b_ItemUsing, 60), $"{item} never ends");
        Assert.InRange(stage.statistics.ItemUsed.GetValueOrDefault(item.ToString()), used, used + 1);
    }

    static void Touch(Stage stage, Random random)
    {
        Vector2 point = stage.board.idxToPosition(random.Next(8), random.Next(12));
        stage.touch.onTouchDown(point);
        stage.touch.onTouchEnd();
    }
}
