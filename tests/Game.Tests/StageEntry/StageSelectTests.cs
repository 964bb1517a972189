using Zuno.Engine;
using Zuno.Protocol;

namespace Zuno.Game.Tests;

/// <summary>The winding road of the stages that can be played again.</summary>
public sealed class StageSelectTests : IDisposable
{
    readonly OpenGame game = new();

    public void Dispose() => game.Dispose();

    /// <param name="road">Each line from left to right.</param>
    [Theory]
    [InlineData(7, true, "7 / 6 5 4 / 1 2 3")]
    [InlineData(7, false, "1 / 2 3 4 / 7 6 5")]
    [InlineData(6, true, "6 5 4 / 1 2 3")]
    [InlineData(0, true, "")]
    public void TheRoadLeadsFromLineToLine(int stages, bool isDescending, string road)
    {
        game.World.Services.Preferences.SetInt("StageSelectDescending", isDescending ? 1 : 0);
        Open(stages);
        Assert.Equal(road, Road());
        Assert.Equal(road == "", game.Host.Shows("NoData"));
    }

    [Fact]
    public void FiltersShowWhatIsLeftToGet()
    {
        var list = Open(6);
        list.Init(new()
        {
            stageList = [new() { stage = 1, star = 3 }, new() { stage = 2, star = 2, decoFlag = true }, new() { stage = 3, star = 3, decoFlag = true }, new() { stage = 4 }],
        }, curStage: 1);
        Assert.Equal("1", Road());
        game.Host.Press("BTN_CheckStar");
        game.Host.Press("BTN_CheckStar");
        Assert.Equal("2", Road());
        Assert.False(Stages().Single().Get<Button>()!.IsEnabled);
        game.Host.Press("BTN_CheckAll");
        game.Host.Press("BTN_Descending");
        Assert.Equal("3 2 1", Road());
        Assert.Equal(0, game.World.Services.Preferences.GetInt("StageSelectDescending"));
    }

    PopupStageSelect Open(int stages)
    {
        var list = PopupManager.instance.Open<PopupStageSelect>();
        list.Init(new() { isClearMaxStage = true, stageList = [.. Enumerable.Range(1, stages).Select(static stage => new StageListData { stage = stage })] }, curStage: -1);
        game.Host.Step(2);
        return list;
    }

    string Road() => string.Join(" / ", Stages().GroupBy(static stage => stage.Object.Parent!)
        .Select(static line => string.Join(' ', line.OrderBy(static stage => stage.Object.Position.X).Select(static stage => stage.m_stageNumLabel.Printed))));

    IEnumerable<StageSelectItem> Stages() => game.Host.Find<PopupStageSelect>().Object.GetAllBelow<StageSelectItem>().Where(static stage => stage.Object.ActiveInHierarchy);
}
