using Zuno.Engine;

namespace Zuno.Game.Tests;

/// <summary>Stages with a prize, and the way to the next of them, on a real server.</summary>
public sealed class PrizeStagesTests : PlayedTests
{
    /// <param name="asks">The stage with the prize is still out of reach, so the highest one is offered.</param>
    [Theory]
    [InlineData(0, true, "STAGE 1")]
    [InlineData(2, false, "STAGE 3")]
    [InlineData(3, true, "STAGE 4")]
    public void TheListLeadsToTheNextPrize(int cleared, bool asks, string stage)
    {
        game.Server.OpenEvent("EV_STAGE_CLEAR");
        game.EnterLobby();
        game.Win(cleared);
        game.EnterLobby();
        Host.Advance(2);
        Host.Press("StageClearEventtBtn");
        Host.Until(() => Host.Shows(nameof(PopupEventStageClearList)));
        Host.Advance(1);
        var rows = Host.Find<PopupEventStageClearList>().tb_Stages.GetCellList().Select(static cell => cell.Get<StageClearEventItem>()!).ToList();
        Assert.Equal(cleared >= 3, rows[0].obj_Clear.Active);
        Host.Press(Assert.Single(rows, static row => row.obj_Go.Active).obj_Go.FindBelow("BTN_Go")!);
        if (asks)
            game.Agree();
        Host.Until(() => Host.Shows(nameof(PopupGameStart)));
        Assert.Equal((stage, false), (Host.Find<PopupGameStart>().txt_StageNum.Printed, Host.Shows(nameof(PopupEventStageClearList))));
    }
}
