using Zuno.Engine;
using Zuno.Protocol;
using Zuno.Server;

namespace Zuno.Game.Tests;

/// <summary>The shop for rubies, coins and hearts as a player uses it, on the real server.</summary>
public sealed class GoodsShopTests : PlayedTests
{
    public GoodsShopTests()
    {
        game.GoTo("Episode");
        Host.Until(static () => UIManager.instance.isEndLoungePacket);
    }

    string Unconfirmed => File.ReadAllLines(Path.Combine(Host.World.Services.DataFolder, "store.json"))[0];

    /// <summary>The game is killed while the goods are on their way. The next start brings what is missing.</summary>
    [Theory]
    [InlineData(Fault.None)]
    [InlineData(Fault.Refused)]
    [InlineData(Fault.Lost)]
    [InlineData(Fault.ReplyLost)]
    public void MoneyBringsItsRubiesOnceWhateverHappens(Fault fault)
    {
        game.Server.Faults.Always(fault, "purchasegoods");
        Open("BTN_Ruby");
        Assert.Equal("$0.99", Row(1).txt_Money.Printed);
        Buy(Row(1));
        Host.Press(Host.Find("PopupStore").FindBelow("BTN_Buy")!);
        Host.Advance(3);
        Assert.Equal(fault == Fault.None ? 80 : 50, User.userRuby);
        Assert.Equal(fault == Fault.None, Unconfirmed == "[]");

        game.Server.Faults.Reset();
        StartAgain();
        game.GoTo("Episode");
        Host.Advance(1);
        Assert.Equal((80, "[]", false), (User.userRuby, Unconfirmed, Purchaser.instance.b_Purchasing));
    }

    /// <summary>A bad line or login is no refusal: what was paid for still comes, however often it fails.</summary>
    [Theory]
    [InlineData(Fault.Refused, true)]
    [InlineData(Fault.Refused, true, 25003)]
    [InlineData(Fault.Refused, false, 20003)]
    [InlineData(Fault.Lost, false)]
    [InlineData(Fault.Trouble, false)]
    public void OnlyWhatTheServerRefusesForGoodEndsWithHelp(Fault fault, bool ends, int code = 30000)
    {
        game.Server.Faults.RefusalCode = code;
        game.Server.Faults.Always(fault, "purchasegoods");
        Open("BTN_Ruby");
        Buy(Row(1));
        Host.Press(Host.Find("PopupStore").FindBelow("BTN_Buy")!);
        for (var start = 2; start <= 4; start++)
        {
            Host.Advance(1);
            Host.Press("BTN_OK");
            Assert.NotEqual("[]", Unconfirmed);
            StartAgain();
            Purchaser.instance.InitializePurchasing();
        }
        Host.Advance(1);
        Assert.Equal(ends, Host.Text("PopupSystem").Contains("didn't arrive"));
        Assert.Equal(ends, Unconfirmed == "[]");
    }

    [Fact]
    public void NobodyPaysWhoCancelsOrHasTooLittle()
    {
        Open("BTN_Ruby");
        Buy(Row(1));
        Host.PressKey(Key.Escape);
        Host.Advance(1);
        Assert.Contains("canceled", Host.Text("PopupSystem"));
        Host.Press("BTN_OK");
        Host.Advance(1);

        Host.Press("BTN_Coin");
        Host.Advance(1);
        Host.Press(Row(4).obj_Buy);
        Host.Advance(1);
        Host.Press("BTN_OK");
        Host.Advance(1);
        Assert.Equal(("RUBIES", 50, 3000), (Host.Text("Ribbon"), User.userRuby, User.userCoin));
    }

    [Fact]
    public void RubiesBuyCoinsAndTheSaleEndsWithThem()
    {
        game.Server.OpenEvent("EV_SALE_COIN");
        game.GoTo("Episode");
        Host.Until(static () => UIManager.instance.isEndLoungePacket);
        Open("BTN_Coin");
        Assert.Equal(("+50%", "x1,500", "10"), (Row(1).txt_Percent.Printed, Row(1).txt_BonusValue.Printed, Row(1).txt_Ruby.Printed));
        Assert.True(Host.Shows("OBJ_BubbleCoin"));
        Buy(Row(1));
        Host.Advance(2);
        Assert.Equal((40, 4500), (User.userRuby, User.userCoin));
        Assert.Equal("x1,000", Row(1).txt_Value.Printed);
        Assert.False(Host.Shows("OBJ_BubbleCoin"));
        Buy(Row(1));
        Host.Advance(2);
        Assert.Equal((30, 5500), (User.userRuby, User.userCoin));
    }

    /// <summary>As it does during a stage, where nothing counts the time of a sale.</summary>
    [Fact]
    public void ASaleThatEndedUnseenHindersNobody()
    {
        game.Server.OpenEvent("EV_SALE_COIN");
        game.GoTo("Episode");
        Host.Until(static () => UIManager.instance.isEndLoungePacket);
        PopupManager.instance.showTopPanel(false);
        UIManager.instance.coinBonusEvent!.packetTime -= UIManager.instance.coinBonusEvent.rmnTime + 1;
        PopupGoods.Open(GoodsTableType.COIN);
        Host.Advance(1);
        Assert.Equal("x1,000", Row(1).txt_Value.Printed);
        Buy(Row(1));
        Host.Advance(2);
        Assert.Equal((40, 4000), (User.userRuby, User.userCoin));
    }

    /// <summary>Hearts have come back meanwhile, too, and refresh the top bar first.</summary>
    [Fact]
    public void ASaleThatEndsWhileTheMachineSleepsLeavesAShopThatSells()
    {
        game.Server.Enrich(User.userID);
        game.Server.OpenEvent("EV_SALE_COIN");
        LoseHeart();
        game.EnterLobby();
        Open("BTN_Coin");
        Host.Pause(TimeSpan.FromSeconds(UIManager.instance.coinBonusEvent!.SecondsLeft + 2));
        Host.Advance(3);
        Assert.Equal((false, false), (Row(1).obj_Bonus.Active, Host.Shows("OBJ_BubbleCoin")));
        var coins = User.userCoin;
        Buy(Row(1));
        Host.Advance(2);
        Assert.Equal(coins + 1_000, User.userCoin);
    }

    /// <summary>Two a day, counted from the first.</summary>
    [Fact]
    public void WhatWasBoughtYesterdayLeavesTodaysLimitAlone()
    {
        game.Server.Give(User.userID, "AMETHYST", "AMETHYST", 100);
        game.EnterLobby();
        Open("BTN_Ruby");
        foreach (var (hours, before, after) in (ReadOnlySpan<(int, string, string)>)[(0, "0/2", "1/2"), (25, "0/2", "1/2"), (1, "1/2", "2/2")])
        {
            Host.Pause(TimeSpan.FromHours(hours));
            PopupManager.instance.FindOpenPopup<PopupGoods>()!.Clicked_TabCoin();
            PopupManager.instance.FindOpenPopup<PopupGoods>()!.Clicked_TabRuby();
            Assert.Equal(before, Row(0).txt_Limit.Printed);
            Buy(Row(0));
            Host.Advance(2);
            Assert.Equal(after, Row(0).txt_Limit.Printed);
        }
        Assert.Equal((80, false), (User.userRuby, Row(0).obj_Buy.Active));
    }

    /// <summary>Hearts for coins come once an hour; an ad brings the next one sooner.</summary>
    [Fact]
    public void AHeartForCoinsComesAgainWithTimeOrAnAd()
    {
        game.Server.Enrich(User.userID);
        LoseHeart();
        var coins = User.userCoin;
        Open("BTN_Heart");
        BuyCoinHeart();
        Assert.Equal((5, coins - 300), (User.userHeart, User.userCoin));
        Assert.True(Host.Shows("BTN_Ad"));
        LoseHeart();
        Host.Press("BTN_Ad");
        Answer();
        Host.Until(() => Host.Find<PopupAd>().btn_Take.IsEnabled);
        Host.Press(Host.Find<PopupAd>().btn_Take.Object);
        Answer();
        Host.Advance(64);
        Assert.Equal("DEAL", Host.Find<HeartOffers>().badge_CoinHeart.txt_Badge.Printed);
        BuyCoinHeart();
        Assert.Equal((5, coins - 600), (User.userHeart, User.userCoin));
        Assert.True(Host.Shows("BTN_CoinHeartDisable"));
        Host.Press("BTN_Coin");
        Host.Pause(TimeSpan.FromHours(1));
        LoseHeart();
        Host.Press(Host.Find("Tabs").FindBelow("BTN_Heart")!);
        BuyCoinHeart();
        Assert.Equal(coins - 900, User.userCoin);
    }

    [Fact]
    public void WhoBuysHeartsForAStageIsBackAtItsStart()
    {
        game.Server.Enrich(User.userID);
        while (User.userHeart != 0)
            LoseHeart();
        // Beginners need none.
        User.userMaxStage = 49;
        PopupGameStart.sendStagePopup();
        Host.Until(() => Host.Shows("PopupGameStart"));
        Host.Advance(1);
        Host.Press("BTN_Start");
        Host.Advance(1);
        Host.Press("BTN_MoveShop");
        Host.Advance(1);
        Host.Press("BTN_RubyHeart");
        Answer();
        Host.Advance(2);
        Assert.Equal((5, false, true), (User.userHeart, Host.Shows("PopupGoods"), Host.Shows("PopupGameStart")));
    }

    [Fact]
    public void TheHeartsForAWaveAreSoldOneByOneOrForHalfAnHour()
    {
        game.Server.Enrich(User.userID);
        game.Server.OpenEvent("EV_WAVE_01");
        while (User.userHeart != 0)
            LoseHeart();
        game.EnterLobby();
        GameEvents.Current.Enter("EV_WAVE");
        game.Press("PopupWaveStart", "BTN_Ok");
        game.Press("PopupWaveEvent", "BTN_Start");
        foreach (var (offer, hearts, isUnlimited) in (ReadOnlySpan<(string, int, bool)>)[("OBJ_BTN", 1, false), ("BTN_ThirtyMinute", 0, true)])
        {
            game.Press("PopupGameStart", "BTN_Start");
            game.Press("PopupSpecialHeart", offer);
            Answer();
            Host.Until(() => !Host.Shows("PopupSpecialHeart"));
            Assert.Equal((hearts, isUnlimited), (User.userHeart, HeartRefill.FreeSecondsLeft > 0));
            LoseHeart();
        }
        game.Press("PopupGameStart", "BTN_Start");
        Host.Until(static () => GameManager.instance != null);
    }

    /// <summary>A start takes it.</summary>
    void LoseHeart()
    {
        Host.Advance(5);
        NetworkManager.instance.sendPacket(new ToS_stagestart { charCode = User.userCharCode, episode = 2, stage = 20 });
        Host.Advance(1);
    }

    void BuyCoinHeart()
    {
        Host.Press("BTN_CoinHeart");
        Answer();
        Host.Advance(2);
    }

    void Open(string counter)
    {
        Host.Press(PopupManager.instance.panelUITop!.Object.FindBelow(counter)!.FindBelow("BTN_Plus")!);
        Host.Advance(1);
    }

    static GoodsItem Row(int index) =>
        PopupManager.instance.FindOpenPopup<PopupGoods>()!.Object.GetAllBelow<UITableView>().First(static table => table.Object.ActiveInHierarchy).GetCellList()[index].Get<GoodsItem>()!;

    void Buy(GoodsItem row)
    {
        Host.Press(row.obj_Buy);
        Answer();
    }

    void Answer()
    {
        Host.Advance(1);
        Host.Press("BTN_OK");
        Host.Advance(1);
    }

    /// <summary>What the store has on the disk is all that is left of a purchase.</summary>
    static void StartAgain()
    {
        PopupManager.instance.closeAllPopup();
        Purchaser.instance.Object.Destroy();
    }
}
