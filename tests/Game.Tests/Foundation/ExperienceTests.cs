using Zuno.Engine;

namespace Zuno.Game.Tests;

/// <summary>The bar of a character that gains and loses experience: each level takes 100, the first limit lies at level 3.</summary>
public sealed class ExperienceTests : IDisposable
{
    readonly HeadlessHost host = new();
    readonly List<int> reached = [];
    readonly ProgressBar bar;
    readonly ZNLabel level, percent;

    public ExperienceTests()
    {
        GameClient.Start(host.World, gateway: "", scene: null);
        var data = MasterData.instance;
        data.stringTable = new() { ["COM_LV"] = new() { EN = "Lv.{0}" }, ["BUDDY_LEVEL_MAX2"] = new() { EN = "MAX" } };
        data.charExpData = [.. Enumerable.Range(1, 6).Select(number => new Tables.ExpData { lvl = number, TIER1 = 100 })];
        data.charGradeData = new() { [1] = new() { type = 1, lmtlvl = 3, maxlvrise = 1, limitcount = 2 } };
        var root = host.World.Create("Bar");
        bar = root.Add<ProgressBar>();
        level = root.Add<ZNLabel>();
        percent = root.Add<ZNLabel>();
    }

    public void Dispose() => host.Dispose();

    [Theory]
    [InlineData(0, 20, 70, "", "Lv.1", "70%")]
    [InlineData(0, 20, 250, "2 3", "Lv.3", "50%")]
    [InlineData(0, 20, 900, "2 3", "Lv.3", "100%")]
    [InlineData(2, 20, 900, "2 3 4 5", "Lv.MAX", "MAX")]
    [InlineData(0, 30, 30, "", "Lv.1", "30%")]
    public void ItRisesThroughAllLevelsUpToTheLimit(int breaks, int from, int to, string levels, string levelText, string percentText)
    {
        Begin(from);
        var finished = 0;
        var running = bar.StartRoutine(GOHelper.CorCharExpUpProgress(0.2f, bar, level, percent, false, 1, breaks, from, to, true, reached.Add, _ => finished++));
        Assert.Equal(from != to, PopupManager.instance.FrontGuard.Up);
        host.Until(() => !running!.Running);
        Assert.Equal(levels, string.Join(' ', reached));
        Assert.Equal((levelText, percentText, 1, false), (level.Printed, percent.Printed, finished, PopupManager.instance.FrontGuard.Up));
    }

    [Theory]
    [InlineData(250, 120, 1, "Lv.2", "20%")]
    [InlineData(250, 10, 2, "Lv.1", "10%")]
    [InlineData(550, 250, 1, "Lv.3", "50%")]
    [InlineData(80, 30, 0, "Lv.1", "30%")]
    public void ItFallsThroughAllLevels(int from, int to, int levels, string levelText, string percentText)
    {
        Begin(from);
        var fallen = 0;
        var running = bar.StartRoutine(GOHelper.CorCharExpDownProgress(0.2f, bar, level, percent, false, 1, 1, from, to, () => fallen++));
        host.Until(() => !running!.Running);
        Assert.Equal((levels, levelText, percentText), (fallen, level.Printed, percent.Printed));
    }

    [Fact]
    public void ClosingItsScreenGivesTheTouchesBack()
    {
        Begin(0);
        bar.StartRoutine(GOHelper.CorCharExpUpProgress(1, bar, level, percent, false, 1, 0, 0, 250, true, null));
        host.Advance(0.5f);
        Assert.True(PopupManager.instance.FrontGuard.Up);
        bar.Object.Destroy();
        host.Step();
        Assert.False(PopupManager.instance.FrontGuard.Up);
    }

    void Begin(int experience)
    {
        bar.Value = experience % 100 / 100f;
        level.Format("COM_LV", experience / 100 + 1);
        percent.SetLiteral($"{experience % 100}%");
    }
}
