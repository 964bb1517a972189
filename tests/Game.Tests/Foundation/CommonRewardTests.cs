using Zuno.Engine;
using Zuno.Protocol;

namespace Zuno.Game.Tests;

/// <summary>The popup that shows what the player got, and its ways on.</summary>
public sealed class CommonRewardTests : IDisposable
{
    readonly OpenGame game = new();
    readonly List<string> pressed = [];

    HeadlessHost Host => game.Host;

    public void Dispose() => game.Dispose();

    [Theory]
    [InlineData("COIN", false, "BTN_GiftBox", true)]
    [InlineData("COIN", true, "BTN_OK", false)]
    [InlineData("COIN RUBY", false, "BTN_GiftBox", true)]
    [InlineData("HEART_APPLY_30M", false, "BTN_OK", false)]
    [InlineData("HEART_2H", false, "BTN_GiftBox", true)]
    [InlineData("EV_FIZZOGUN", false, "BTN_OK", true)]
    [InlineData("deco_hom_01_07_sofa", true, "BTN_Deco", false)]
    [InlineData("deco_hom_01_07_sofa COIN", true, "BTN_OK", false)]
    public void TheButtonTellsWhereTheRewardsAre(string codes, bool isBooked, string button, bool hasSubTitle)
    {
        Show(codes, isBooked);
        Assert.Equal([button], new[] { "BTN_OK", "BTN_GiftBox", "BTN_Deco" }.Where(Host.Shows));
        Assert.Equal(hasSubTitle, Host.Shows("TXT_SubTitle"));
        Host.Advance(1);
        Host.PressKey(Key.Escape);
        Host.Press(button);
        Assert.Equal([button == "BTN_Deco" ? "Room" : button], pressed);
        Assert.False(Host.Shows("PopupCommonReward"));
    }

    [Theory]
    [InlineData(0, "")]
    [InlineData(1, "0,0")]
    [InlineData(3, "0,90 -97.5,-90 97.5,-90")]
    [InlineData(7, "-97.5,180 97.5,180 -195,0 0,0 195,0 -97.5,-180 97.5,-180")]
    [InlineData(12, "-195,180 0,180 195,180 -195,0 0,0 195,0 -195,-180 0,-180 195,-180")]
    public void RewardsStandInRows(int count, string places)
    {
        Show(string.Join(' ', Enumerable.Repeat("COIN", count)), isBooked: true);
        Assert.Equal(places, string.Join(' ', Host.Find<PopupCommonReward>().list_Items.Where(static slot => slot.Object.Active)
            .Select(static slot => slot.Object.Position).Select(static place => FormattableString.Invariant($"{place.X},{place.Y}"))));
    }

    [Fact]
    public void RewardsThatComeTogetherAreShownOneAfterTheOther()
    {
        Show("COIN", isBooked: true);
        Show("RUBY", isBooked: true);
        foreach (var name in new[] { "Coins", "Rubies" })
        {
            Host.Until(() => Host.Shows("PopupCommonReward"));
            Assert.Equal(name, Host.Find<RewardSlot>().TXT_Name.Printed);
            Host.Press("BTN_OK");
        }
        Host.Step(3);
        Assert.False(Host.Shows("PopupCommonReward"));
    }

    /// <summary>30 points came; the level before needs 100.</summary>
    [Fact]
    public void PointsOfThePassFillItsGaugeThroughTheLevels()
    {
        var data = MasterData.instance;
        var (id, pass) = data.znPassData.First();
        var needed = data.GetZnPassLevelData(pass.level_group)[4].needpt;
        PassEvent.Record.Now = new() { znpassId = id, znpassLevel = 5, znpassPoint = 10 };
        PopupManager.instance.initPopupManager();
        Show("ZNPOINT", isBooked: true, count: 30);
        Assert.Equal(("Lv.4", $"{needed - 20}/{needed}"), Gauge());
        Host.Until(() => Gauge().Level == "Lv.5");
        Host.Advance(3);
        Assert.StartsWith("10/", Gauge().Points);

        // Those that are still on their way go with the gauge.
        Host.Press("BTN_OK");
        Show("ZNPOINT", isBooked: true, count: 30);
        Host.Until(() => Host.Find<FlyingIcon>().Object.Children.Any(static icon => icon.GetBelow<ZNLabel>() != null));
        Host.Press("BTN_OK");
        Host.Step(2);
        Assert.DoesNotContain(Host.Find<FlyingIcon>().Object.Children, static icon => icon.GetBelow<ZNLabel>() != null);
    }

    (string Level, string Points) Gauge() => (Host.Text("TXT_Level"), Host.Find<PassGauge>().txt_Count.Printed);

    void Show(string codes, bool isBooked, int count = 5)
    {
        List<EventReward> rewards = [.. codes.Split(' ', StringSplitOptions.RemoveEmptyEntries).Select(code => code.StartsWith("deco_", StringComparison.Ordinal)
            ? new() { rewardType = "DECO_ITEM", rewardCode = code, rewardCount = 1 }
            : code == "ZNPOINT" ? new() { rewardType = code, rewardCode = code, rewardCount = count } : GOHelper.GetRewardFromCode(code, count))];
        if (codes == "EV_FIZZOGUN")
            rewards[0].rewardCode = codes;
        SceneManager.instance.Leaving += (_, to) => pressed.Add(to);
        PopupManager.instance.Open<PopupCommonReward>().Init("AG_NM", rewards, isBooked, () => pressed.Add("BTN_OK"), () => pressed.Add("BTN_GiftBox"));
        Host.Step(2);
    }
}
