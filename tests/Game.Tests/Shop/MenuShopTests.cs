using Zuno.Engine;
using Zuno.Protocol;

namespace Zuno.Game.Tests;

/// <summary>The big shop as a player uses it, on the real server.</summary>
public sealed class MenuShopTests() : PlayedTests(PlayedGame.InLobby())
{
    PopupMenuShop Shop => Host.Find<PopupMenuShop>();

    /// <summary>One of today's goods is free, the next costs coins. Each is there once a day.</summary>
    [Fact]
    public void TodaysGoodsAreSoldOnceAndWaitInTheMailbox()
    {
        Open("BTN_Shop");
        Assert.Equal("400", Deal(2).btn_Buy.pairText.Printed);
        var coins = User.userCoin;
        Press(Deal(1).btn_Free);
        Answer();
        Assert.True(Host.Shows("PopupCommonReward"));
        Host.Press("BTN_GiftBox");
        Host.Until(() => Host.Shows("PopupMailBoxList"));
        Assert.Single(UIManager.instance.list_GiftData, static mail => mail.messageKey == "MT_SHOP_GOODS");
        PopupManager.instance.closeAllPopup();
        Host.Advance(1);

        Open("BTN_Shop");
        Press(Deal(2).btn_Buy.Object);
        Answer();
        Host.PressKey(Key.Escape);
        Host.Advance(1);
        Assert.Equal(coins - 400, User.userCoin);
        Assert.Equal([false, true, true, false], Enumerable.Range(0, 4).Select(index => Deal(index).obj_SoldOut.Active));
        Host.Pause(TimeSpan.FromDays(1));
        Host.Advance(64);
        Assert.All(Enumerable.Range(0, 6), index => Assert.False(Deal(index).obj_SoldOut.Active));
    }

    [Fact]
    public void AnAdBringsSomethingAndThenTakesAWhile()
    {
        Open("BTN_Shop");
        Press(Deal(0).btn_Ad.Object);
        Host.Until(() => Host.Find<PopupAd>().btn_Take.IsEnabled);
        Host.Press(Host.Find<PopupAd>().btn_Take.Object);
        Host.Advance(1);
        Assert.True(Host.Shows("PopupCommonReward"));
        PopupManager.instance.Close<PopupCommonReward>();
        Host.Advance(1);
        Assert.False(Deal(0).btn_Ad.IsEnabled);

        Assert.Equal(GoodsBadgeType.FREE, Badge());
        Press(Deal(1).btn_Free);
        Answer();
        PopupManager.instance.closeAllPopup();
        Assert.Equal(GoodsBadgeType.NONE, Badge());
        Open("BTN_Shop");
        Host.Pause(TimeSpan.FromHours(4));
        Host.Advance(64);
        Assert.True(Deal(0).btn_Ad.IsEnabled);
    }

    /// <summary>For nothing, for coins, for money: what is bought out goes, what stays can be bought again.</summary>
    [Fact]
    public void PackagesAreBoughtInEveryWay()
    {
        game.Server.Enrich(User.userID);
        game.EnterLobby();
        // A long list of events moves once when the lobby opens.
        Host.Advance(2);
        Open("ShopPackageBtn");
        Assert.Equal("First pack", Shop.Object.GetAllBelow<MenuShopPackageItem>().First(card => card.Code == "PG_FIRST2").txt_Title.Printed);
        Buy("PG_FIRST1", card => card.btn_Free, "FREE");
        Assert.DoesNotContain("PG_FIRST1", Packages());
        var coins = User.userCoin;
        Buy("PG_WEEK_BOOSTER", card => card.btn_Buy.Object, "2,500");
        Assert.DoesNotContain("PG_WEEK_BOOSTER", Packages());
        Assert.Equal(coins - 2_500, User.userCoin);
        Buy("PG_RUBY_02", card => card.btn_Purchase, "$9.99");
        Assert.Contains("PG_RUBY_02", Packages());
        Assert.False(Purchaser.instance.b_Purchasing);
    }

    [Fact]
    public void ANoticeSellsNothingThatWasBoughtInTheShop()
    {
        game.Server.Enrich(User.userID);
        game.EnterLobby();
        Assert.True(IsSoldByNotice());
        Open("BTN_Shop");
        Buy("PG_FIRST2", static card => card.btn_Purchase, "$0.99");
        Assert.False(IsSoldByNotice());

        bool IsSoldByNotice()
        {
            PopupManager.instance.closeAllPopup();
            var notice = PopupManager.instance.Open<PopupNotice>();
            notice.Init(null, UIManager.instance.list_BannerInfo.Find(static notice => notice.pg_code == "PG_FIRST2")!.bannerId);
            var isSold = notice.package.btn_Buy.Active;
            notice.Clicked_Close();
            Host.Advance(1);
            return isSold;
        }
    }

    /// <summary>A package brings a ticket; its mail leads to cheaper rubies and goes with the purchase.</summary>
    [Fact]
    public void ATicketIsUsedUpByCheaperRubies()
    {
        game.Server.Enrich(User.userID);
        game.EnterLobby();
        Open("BTN_Shop");
        Buy("PG_RUBY_02", static card => card.btn_Purchase, "$9.99");
        PopupManager.instance.closeAllPopup();
        Mailbox.sendMailbox();
        Host.Until(() => Host.Shows("PopupMailBoxList"));
        Host.Advance(1);
        var ticket = UIManager.instance.list_GiftData.Find(static mail => mail.Kind == MAIL_TYPE.MT_COUPON_DISCOUNT)!;
        var row = Host.Find<PopupMailBoxList>().obj_GiftTable.GetCellList()[UIManager.instance.list_GiftData.IndexOf(ticket)];
        Host.Press(row.GetAllBelow<ZNButton>().First(static button => button.Object.ActiveInHierarchy).Object);
        Host.Advance(1);
        var (offer, rubies) = (Host.Find<DiscountItem>(), User.userRuby);
        Assert.Equal(("x1,290", "$19.99", "$ 28.56"), (offer.txt_Charge.Printed, offer.txt_Price.Printed, offer.txt_PreValue.Printed));
        Host.Press(offer.btn_Buy.Object);
        Host.Advance(1);
        Host.Press(Host.Find("PopupStore").FindBelow("BTN_Buy")!);
        Host.Advance(3);
        Assert.Equal(rubies + 1_290, User.userRuby);
        Assert.False(Host.Shows("PopupDiscount"));
        Assert.DoesNotContain(UIManager.instance.list_GiftData, static mail => mail.Kind == MAIL_TYPE.MT_COUPON_DISCOUNT);
    }

    IEnumerable<string> Packages() => Shop.Object.GetAllBelow<MenuShopPackageItem>().Select(static card => card.Code);

    /// <summary>The player sees what is bought and what it costs.</summary>
    void Buy(string code, Func<MenuShopPackageItem, SceneObject> button, string price)
    {
        Shop.SetPackagePosition(code);
        Host.Step(2);
        var card = Shop.Object.GetAllBelow<MenuShopPackageItem>().First(card => card.Code == code);
        var (title, things) = (card.txt_Title.Printed, card.Object.GetAllBelow<MenuShopPackageItemItem>().Count());
        Host.Press(button(card));
        Host.Advance(1);
        var question = Host.Find<PopupSystem>().obj_System;
        Assert.Equal(($"{title}\nTake this one?", price), (question.txt_SystemDesc.Printed, (question.txt_OK.Object.Active ? question.txt_OK : question.obj_OKPrice.pairText).Printed));
        Answer();
        if (price.StartsWith('$'))
        {
            Assert.Equal(things, Host.Find("PopupStore").GetAllBelow<BoxItem>().Count());
            Host.Press(Host.Find("PopupStore").FindBelow("BTN_Buy")!);
        }
        Host.Advance(1);
        Assert.True(Host.Shows("PopupCommonReward"));
        PopupManager.instance.Close<PopupCommonReward>();
        Host.Advance(1);
    }

    static GoodsBadgeType Badge() => EpisodeManager.Find<MenuBadges>()!.obj_ShopNew.type;

    MenuShopDailyItem Deal(int index) => Shop.Object.GetAllBelow<MenuShopDailyItem>().ElementAt(index);

    void Open(string button)
    {
        Host.Press(button);
        Host.Until(() => Host.Shows("PopupMenuShop"));
        Host.Advance(1);
    }

    /// <summary>The day's goods lie at the end of the list.</summary>
    void Press(SceneObject button)
    {
        Shop.m_scrollView.Offset = new(0, Shop.m_scrollView.Range.Most.Y);
        Host.Step(2);
        Host.Press(button);
    }

    void Answer()
    {
        Host.Advance(1);
        Host.Press("BTN_OK");
        Host.Advance(1);
    }
}
