using Zuno.Engine;

namespace Zuno.Game.Tests;

/// <summary>The pass of a season, from its first level to the premium rewards.</summary>
public sealed class PassTests : PlayedTests
{
    PopupZnPass Pass => Host.Find<PopupZnPass>();

    [Fact]
    public void BoughtPointsMakeALevelAndPremiumOpensTheOtherSide()
    {
        game.Server.Enrich(User.userID);
        game.EnterLobby();
        // A long list of events moves once when the lobby opens.
        Host.Advance(2);
        Host.Press("ZNPassEventBtn");
        Host.Until(() => Host.Shows(nameof(PopupZnPass)));
        Host.Advance(1);
        Assert.Equal((true, false), (Pass.m_freeBtnsObj.Active, Level(1).m_freeRewardBtn.IsEnabled));
        var (points, rubies) = (int.Parse(Pass.m_pointCountLabel.Printed.Split('/')[0]), User.userRuby);

        // Held down, plus goes on; minus takes back as much.
        game.Press(nameof(PopupZnPass), "BTN_BuyPoint");
        var shop = Host.Find<PopupZnPassBuyPoint>();
        var plus = shop.m_plusBtnObj.WorldPosition;
        Host.World.Input.Press(plus);
        Host.Advance(0.55f);
        Host.World.Input.Release(plus);
        Host.Step(2);
        Assert.Equal("12", shop.m_buyBtn.pairText.Printed);
        Assert.Equal(("Lv.2", $"{points + 40 - 30}/30"), (shop.m_levelLabel.Printed, shop.m_gaugeCountLabel.Printed));
        Host.Press(shop.m_minusBtnObj);
        Assert.Equal("9", shop.m_buyBtn.pairText.Printed);
        Host.Press(shop.m_plusBtnObj);
        Host.Press(shop.m_buyBtn.Object);
        game.Agree();
        Host.Until(() => !Host.Shows(nameof(PopupZnPassBuyPoint)) && Pass.m_levelLabel.Printed == "Lv.2");
        Host.Advance(1);
        Assert.Equal((rubies - 12, true), (User.userRuby, Calls()));

        // With its last gift it closes.
        Host.Press(Level(1).m_freeRewardBtn.Object);
        game.Press(nameof(PopupCommonReward), "BTN_GiftBox");
        Host.Until(static () => PopupManager.instance.openPopups.Count == 0);
        Assert.Equal((true, false), (Host.Shows("PanelUITop"), Calls()));
        PopupZnPass.Ask();
        Host.Until(() => Host.Shows(nameof(PopupZnPass)));
        Host.Advance(1);
        Assert.False(Level(1).m_freeRewardBtn.IsEnabled);

        // The locked side leads to the premium pass.
        Host.Press(Level(1).m_premiumRewardBtn.Object);
        game.Press(nameof(PopupZnPassBuyPremium), "BTN_BuyLv10");
        game.Press(nameof(PopupStore), "BTN_Buy");
        game.Press(nameof(PopupZnPassOpenPremium), "BTN_Ok");
        Host.Until(() => Pass.m_levelLabel.Printed == "Lv.12");
        Host.Advance(1);
        Assert.True(Pass.m_premiumBtnsObj.Active);

        // More gifts wait: the pass stays, without the bar that came with the gift.
        Host.Press(Level(11).m_premiumRewardBtn.Object);
        game.Press(nameof(PopupCommonReward), "BTN_GiftBox");
        Host.Until(static () => PopupManager.instance.openPopups is [{ Name: nameof(PopupZnPass) }] && NetworkManager.instance.sendPacketCount == 0);
        Assert.False(Host.Shows("PanelUITop"));
    }

    /// <summary>A press that was meant for OK must not meet an offer.</summary>
    [Fact]
    public void ANewLevelLeadsToItsGiftOnceItsMessageWasRead()
    {
        game.Server.Enrich(User.userID);
        game.EnterLobby();
        GlobalDataManager.processBaseData(new()
        {
            znpassMissionCompletion = new() { znpassLevel = 1, znpassPoint = 5, missionReward = [new() { rewardType = "ZNPOINT", rewardCode = "ZNPOINT", rewardCount = 35 }] },
        });
        Host.Until(() => Host.Shows(nameof(PopupCommonReward)));
        Host.Advance(6);
        Assert.Equal((false, true), (Host.Shows(nameof(PopupZnPass)), Calls()));
        game.Press(nameof(PopupCommonReward), "BTN_OK");
        Host.Until(() => Host.Shows(nameof(PopupZnPass)));
    }

    /// <summary>It would offer again what was just paid for.</summary>
    [Fact]
    public void WithoutAnAnswerAfterThePurchaseThePassCloses()
    {
        game.Server.Enrich(User.userID);
        game.EnterLobby();
        PopupZnPass.Ask();
        game.Press(nameof(PopupZnPass), "BTN_First");
        game.Press(nameof(PopupZnPassBuyPremium), "BTN_Buy");
        game.Press(nameof(PopupStore), "BTN_Buy");
        Host.Until(() => Host.Shows(nameof(PopupZnPassOpenPremium)));
        game.Refuse(() => game.Press(nameof(PopupZnPassOpenPremium), "BTN_Ok"));
        Assert.False(Host.Shows(nameof(PopupZnPass)));
    }

    [Fact]
    public void WhenTheSeasonEndsOverTheQuestionNoPointsAreBoughtForTheNextOne()
    {
        game.Server.Enrich(User.userID);
        game.EnterLobby();
        Host.Pause(TimeSpan.FromSeconds(PassEvent.Record.Now!.znpassRemainTime - 30));
        PopupZnPass.Ask();
        game.Press(nameof(PopupZnPass), "BTN_BuyPoint");
        var (shop, rubies) = (Host.Find<PopupZnPassBuyPoint>(), User.userRuby);
        Host.Press(shop.m_plusBtnObj);
        Host.Press(shop.m_buyBtn.Object);
        Host.Advance(30);
        game.Agree();
        game.Agree();
        Host.Advance(1);
        Assert.Equal((rubies, false), (User.userRuby, Host.Shows(nameof(PopupZnPass))));
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void WhoGoesPremiumFromTheMissionsIsntAskedAgain(bool byBackKey)
    {
        game.Server.Enrich(User.userID);
        game.EnterLobby();
        PopupZnPass.Ask();
        game.Press(nameof(PopupZnPass), "BTN_GetPoint");
        game.Press(nameof(PopupZnPassMission), "BTN_Premium");
        game.Press(nameof(PopupZnPassBuyPremium), "BTN_Buy");
        game.Press(nameof(PopupStore), "BTN_Buy");
        Host.Until(() => Host.Shows(nameof(PopupZnPassOpenPremium)));
        Host.Advance(1);
        if (byBackKey)
            Host.PressKey(Key.Escape);
        else
            game.Press(nameof(PopupZnPassOpenPremium), "BTN_Ok");
        Host.Until(() => Pass.m_premiumBtnsObj.Active);
        Host.Advance(1);
        Assert.False(Host.Shows(nameof(PopupZnPassMission)));
    }

    [Fact]
    public void AtMidnightTheMissionsOfTheDayBeginAnew()
    {
        game.Server.Enrich(User.userID);
        game.EnterLobby();
        game.Win(stages: 1);
        PopupZnPass.Ask();
        game.Press(nameof(PopupZnPass), "BTN_GetPoint");
        var missions = Host.Find<PopupZnPassMission>();
        Assert.Contains(Texts(), static text => text.EndsWith("1/5"));
        Host.Pause(TimeSpan.FromDays(1));
        Host.Advance(64);
        Host.Until(() => NetworkManager.instance.sendPacketCount == 0);
        Assert.Contains(Texts(), static text => text.EndsWith("0/5"));
        game.Press(nameof(PopupZnPassMission), "BTN_Close");
        game.Press(nameof(PopupZnPass), "BTN_GetPoint");
        Assert.Contains(Texts(), static text => text.EndsWith("0/5"));

        IEnumerable<string> Texts() => missions.m_dailyTableView.GetCellList().Select(static cell => cell.Get<ZnPassMissionItem>()!.m_missionLabel.Printed);
    }

    /// <summary>The button in the lobby tells of a gift.</summary>
    static bool Calls() => EpisodeManager.Find<PassButton>()!.Object.Find("OBJ_EventBadge")!.Active;

    /// <summary>The row of a level; it has to be seen.</summary>
    ZnPassRewardItem Level(int number) =>
        Pass.m_tableView.GetCellList().Select(static cell => cell.Get<ZnPassRewardItem>()!).First(row => row.m_znItemObj.Active && row.m_levelLabel.Printed == $"{number}");
}
