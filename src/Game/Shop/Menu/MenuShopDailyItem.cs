using Zuno.Engine;
using Zuno.Protocol;

namespace Zuno.Game;

/// <summary>One of today's goods, or the one for watching an ad.</summary>
public sealed class MenuShopDailyItem : Component
{
    /// <summary>An ad could outlast the day, and then bring other goods than those that were seen.</summary>
    const int LastAdSeconds = 50;

    public ShopThing thing;
    public SceneObject btn_Free, obj_SoldOut;
    public PictureAndText btn_Buy;
    public ZNButton btn_Ad;
    public SpriteView img_AdBtn;
    public ZNLabel txt_Ad, txt_AdTime;
    public BadgeEvent m_badge;

    ShopDailyGoods goods = new();
    long dayEnd;

    /// <summary>It can be had for nothing now.</summary>
    public bool IsFree => btn_Free.Active && !obj_SoldOut.Active || btn_Ad.Object.Active && btn_Ad.IsEnabled;

    public void Init(ShopDailyGoods goods)
    {
        this.goods = goods;
        Show(goods);
        obj_SoldOut.Active = goods.soldOut;
        btn_Buy.Object.Active = goods.costType is "COIN" or "RUBY" or "AMETHYST";
        btn_Free.Active = goods.costType == "FREE";
        btn_Ad.Object.Active = false;
        m_badge.Set_Badge(GoodsBadgeType.NONE);
        if (btn_Buy.Object.Active)
            btn_Buy.ShowPrice(goods.costType, goods.costCount);
    }

    /// <param name="adCoolTime">Seconds until the next ad.</param>
    /// <param name="dgCoolTime">Seconds until there are other goods.</param>
    public void Init(ShopDailyAdGoods adGoods, long adCoolTime, long dgCoolTime)
    {
        dayEnd = World.Time.UnixNow + dgCoolTime;
        Show(adGoods);
        obj_SoldOut.Active = btn_Buy.Object.Active = btn_Free.Active = false;
        btn_Ad.Object.Active = true;
        var isReady = adCoolTime <= 0;
        btn_Ad.IsEnabled = btn_Ad.Get<ScaleTween>()!.Enabled = isReady;
        img_AdBtn.SpriteName = isReady ? "btn_global_02" : "btn_global_06";
        txt_Ad.Object.Active = isReady;
        txt_AdTime.Object.Active = !isReady;
        m_badge.Set_Badge(GoodsBadgeType.FREE);
        if (!isReady)
            txt_AdTime.CountDown(adCoolTime, over: () => Object.GetAbove<PopupMenuShop>()?.Refresh());
    }

    public void Clicked_Buy()
    {
        if (Purse.Has(goods.costType, goods.costCount))
            Buy();
    }

    public void Clicked_Free() => Buy();

    public void Clicked_Ad()
    {
        if (dayEnd - World.Time.UnixNow <= LastAdSeconds)
            Message.Tell("SHOP_DAILY_AD_LOCK");
        else
            AdsManager.instance.ShowAd(FiveRewardType.MAILBOX, () => Asking.AskInScene<ToC_purchaseadgoods>(new ToS_purchaseadgoods(), Received));
    }

    /// <summary>The cell that shows an offer now; the shop may have been drawn anew while the player was asked.</summary>
    static MenuShopDailyItem? CellOf(int offer) =>
        PopupManager.instance.FindOpenPopup<PopupMenuShop>()?.Object.GetAllBelow<MenuShopDailyItem>().FirstOrDefault(cell => cell.goods.dgNo == offer);

    /// <summary>Goods of yesterday can't be had any more, and today's may have their number.</summary>
    void Buy() => Message.AskToBuy(() =>
    {
        if (CellOf(goods.dgNo) is { } now && DealOf(now.goods) == DealOf(goods))
            Asking.AskInScene<ToC_purchasedailygoods>(new ToS_purchasedailygoods { dgNo = goods.dgNo }, Bought);
        else
            Message.Tell("ERROR_SOCIAL_LOGIN_RETRY");
    }, new() { rewardType = goods.resultType, rewardCode = goods.resultCode, rewardCount = goods.resultCount }, PriceTag.Of(goods.costType, goods.costCount));

    static (string Type, string Code, int Count, string Price, int PriceCount) DealOf(ShopDailyGoods goods) =>
        (goods.resultType, goods.resultCode, goods.resultCount, goods.costType, goods.costCount);

    void Bought(ToC_purchasedailygoods reply)
    {
        if (reply.soldGoods is not { } sold)
            return;
        CellOf(sold.dgNo)?.Init(sold);
        if (reply.myBuddy is { } friend)
        {
            PopupManager.instance.FindOpenPopup<PopupMenuShop>()?.Clicked_Close();
            PopupGacha.Welcome(friend, PopupMenuShop.Ask);
        }
        else
            ShowReward(sold);
    }

    void Received(ToC_purchaseadgoods reply)
    {
        if (reply.receivedGoods is { } received)
            ShowReward(received);
        if (this.Alive() && reply.dailyAdGoods is { } next)
            Init(next, reply.adCooltime, reply.dgCooltime);
    }

    void Show(ShopDailyAdGoods goods) => thing.Show(RewardOf(goods));

    static void ShowReward(ShopDailyAdGoods goods) => Rewards.ShowMailed("SHOP_MENU_DAILY", [RewardOf(goods)],
        leave: static () => PopupManager.instance.FindOpenPopup<PopupMenuShop>()?.Clicked_Close());

    static EventReward RewardOf(ShopDailyAdGoods goods) => new() { rewardType = goods.resultType, rewardCode = goods.resultCode, rewardCount = goods.resultCount };
}
