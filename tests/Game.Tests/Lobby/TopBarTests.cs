using System.Numerics;
using Zuno.Engine;
using Zuno.Protocol;

namespace Zuno.Game.Tests;

/// <summary>The bar above the screens, as the player's state changes and time goes by.</summary>
public sealed class TopBarTests : IDisposable
{
    readonly HeadlessHost host = new();

    public TopBarTests()
    {
        GameClient.Start(host.World, "", scene: null);
        User.packetUpdTime = host.World.Time.UnixNow;
    }

    static UserData User => GlobalDataManager.UserData;

    static PanelUITop Bar => PopupManager.instance.panelUITop!;

    public void Dispose() => host.Dispose();

    [Theory]
    [InlineData(1, 0, 2, 1800)]
    [InlineData(1, 100, 2, 1700)]
    [InlineData(1, 2000, 3, 1600)]
    [InlineData(3, 90_000, 5, 0)]
    public void HeartsComeBackAlsoWhileThePlayerIsAway(int hearts, int secondsLate, int then, int next)
    {
        (User.userHeart, User.userHeartCoolTime) = (hearts, 50);
        User.packetUpdTime -= 50 + secondsLate;
        HeartRefill.ComputeHeartCoolTime();
        Assert.Equal(then, User.userHeart);
        Assert.Equal(next, then == HeartRefill.maxHeartCount ? User.userHeartCoolTime : HeartRefill.SecondsToNext);
    }

    [Fact]
    public void TheHeartsCountDownAndRestWhenTheyAreFull()
    {
        (User.userHeart, User.userHeartCoolTime, User.userinfHeartTime) = (4, 70, 5);
        Open();
        Assert.Equal(("00:05", true), (host.Text("BTN_Heart"), host.Shows("OBJ_HeartInfinity")));
        host.Advance(7.5f);
        Assert.Equal(("4", "01:03", false), (host.Text("TXT_Heart"), host.Text("BTN_Heart"), host.Shows("OBJ_HeartInfinity")));
        Bar.ShowFlyingIconZnPoint("ZNPOINT", Vector2.Zero, Vector2.One);
        host.Advance(65);
        Assert.Equal("5", host.Text("TXT_Heart"));
        Assert.Contains("HEART_MAX", host.Text("BTN_Heart"));
    }

    /// <summary>In a stage it would lie over the points.</summary>
    [Fact]
    public void WhereThereIsNoBarItGoesWithThePopupThatBroughtIt()
    {
        PopupManager.instance.Open<PopupCommonReward>();
        host.Step(2);
        Assert.True(Bar.Object.Active);
        PopupManager.instance.Close<PopupCommonReward>();
        host.Advance(1);
        Assert.False(Bar.Object.Active);
    }

    [Fact]
    public void CountersFollowTheRepliesUpToTheirLargestNumber()
    {
        Open();
        GlobalDataManager.processBaseData(new ToC_heartbeat { freeCoin = 99_999_999, freeRuby = 100_000 });
        Assert.Equal(("99,999,999", "+99,999"), (Bar.txt_Coin.Printed, Bar.txt_Ruby.Printed));
    }

    [Fact]
    public void ACoinLandsOnTheCoinsOfNowAndAHiddenCounterTellsByAMessage()
    {
        var landed = 0;
        User.userFreeCoin = 70;
        Open();
        Bar.ShowFlyingIcon("COIN", new(0, -300), () => landed++);
        GlobalDataManager.processBaseData(new ToC_purchasegoods { freeCoin = 40 });
        host.Until(() => landed == 1, 2);
        Assert.Equal("40", Bar.txt_Coin.Printed);

        Bar.setPanelTopType(PanelTopType.STAGE_CLEAR);
        Bar.ShowFlyingIcon("COIN", Vector2.Zero, () => landed++);
        host.Step(2);
        host.Press("BTN_OK");
        host.Until(() => landed == 2, 2);
    }

    [Fact]
    public void WhatWasBoughtIsCountedWhenItLands()
    {
        (User.userFreeCoin, User.userFreeRuby) = (70, 20);
        Open();
        GlobalDataManager.processBaseData(new ToC_purchasegoods { freeCoin = 1070, freeRuby = 10 });
        Bar.ShowFlyingIcon("COIN", new(0, -300));
        PopupManager.instance.Open<PopupGoods>();
        Assert.Equal(("70", "10"), (Bar.txt_Coin.Printed, Bar.txt_Ruby.Printed));
        host.Advance(1);
        Assert.Equal("1,070", Bar.txt_Coin.Printed);
    }

    [Fact]
    public void ANumberIsForOneIconOnly()
    {
        Open();
        Bar.SetFlyingIconAmethystCount(3);
        foreach (var hasNumber in new[] { true, false })
        {
            Bar.ShowFlyingIcon("AMETHYST", Vector2.Zero);
            host.Advance(0.5f);
            Assert.Equal(hasNumber, host.Shows("TXT_Count"));
            host.Advance(1);
        }
    }

    /// <summary>An impatient player closes the screen that brought the bar while something still flies.</summary>
    [Fact]
    public void WhatFliesHasArrivedWhenTheBarHides()
    {
        var landed = 0;
        User.userFreeCoin = 70;
        Open();
        GlobalDataManager.processBaseData(new ToC_purchasegoods { freeCoin = 100 });
        Bar.ShowFlyingIcon("COIN", new(0, -300), () => landed++);
        host.Advance(0.4f);
        PopupManager.instance.showTopPanel(false);
        host.Step(2);
        Assert.Equal(1, landed);
        PopupManager.instance.showTopPanel(true);
        host.Advance(2);
        Assert.Equal((1, "100", 0), (landed, Bar.txt_Coin.Printed, Bar.obj_FlyingIcon.Object.Children.Count));

        Bar.ShowFlyingIcon("COIN", new(0, -300), () => landed++);
        host.Advance(0.4f);
        PopupManager.instance.beforeChangeSceneSync();
        host.Advance(2);
        Assert.Equal(1, landed);
    }

    [Fact]
    public void ASaleEndsByItself()
    {
        var ended = "";
        UIManager.instance.rubyBonusEvent = new() { rmnTime = 3, packetTime = host.World.Time.UnixNow };
        MasterData.instance.eventSellData = [];
        Open();
        Bar.SaleEnded += goods => ended = goods;
        var bubble = host.Find("OBJ_EventBubbleRuby");
        host.Advance(1.2f);
        Assert.Equal(1, bubble.Alpha);
        // It doesn't lie over the title of a popup.
        PopupManager.instance.Open<PopupMailBoxList>();
        host.Advance(0.3f);
        Assert.Equal(0, bubble.Alpha);
        PopupManager.instance.closeAllPopup();
        host.Advance(1);
        Assert.Equal(1, bubble.Alpha);
        host.Advance(4);
        Assert.Equal(("RUBY", false), (ended, host.Shows("OBJ_EventBubbleRuby")));
    }

    void Open()
    {
        PopupManager.instance.initPopupManager();
        host.Step();
    }
}
