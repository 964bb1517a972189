using Zuno.Engine;
using Zuno.Protocol;
using Zuno.Tables;

namespace Zuno.Game;

/// <summary>The heart tab of the goods shop: a full load for rubies, one for coins now and then, and two offers for amethysts.</summary>
public sealed class HeartOffers : Component
{
    const string CoinHeart = "HEART_COIN";

    public SceneObject obj_HeartOffers, btn_CoinHeart, btn_CoinHeartDisable, btn_Ad;
    public SpriteView img_RubyHeart, img_CoinHeart;
    public ZNLabel txt_RubyHeartCount, txt_RubyHeartPrice, txt_CoinHeartCount, txt_CoinHeartPrice, txt_CoinHeartPriceDisable;
    public BadgeEvent badge_CoinHeart;
    public List<SceneObject> obj_AmethystHeart;

    Routine? coinHeartWait;

    static MasterData Data => MasterData.instance;

    static SellData? RubyHeartRow => Data.GetSellDataByCode("HEART_01") ?? Data.GetSellDataByCode("HEART_01_50_DISCOUNT");

    static SellData? CoinHeartRow => Data.GetSellDataByCode(CoinHeart);

    static List<SellData> AmethystRows => Data.GetSellDataListFromProductGroup("HEART_AMETHYST") ?? [];

    PopupGoods Shop => Object.GetAbove<PopupGoods>()!;

    public void Set_HeartInfo()
    {
        var (rubyHeart, coinHeart) = (RubyHeartRow, CoinHeartRow);
        obj_HeartOffers.Active = rubyHeart != null && coinHeart != null;
        if (obj_HeartOffers.Active)
        {
            txt_RubyHeartCount.SetLiteral($"x{rubyHeart!.chargecount}");
            txt_RubyHeartPrice.SetLiteral(StringHelper.toMonetaryString(rubyHeart.price));
            ShowCoinHeart(coinHeart!);
        }
        var rows = AmethystRows;
        for (var i = 0; i < obj_AmethystHeart.Count; i++)
        {
            obj_AmethystHeart[i].Active = i < rows.Count;
            if (i < rows.Count)
                ShowAmethystHeart(obj_AmethystHeart[i], rows[i]);
        }
    }

    public void Clicked_BuyHeart() => RequestBuyHeart(RubyHeartRow, img_RubyHeart.Object);

    public void Clicked_BuyCoinHeart() => RequestBuyHeart(CoinHeartRow, img_CoinHeart.Object);

    public void Clicked_BuyCoinHeartDisable() => Message.Tell("POP_BUYHEART_NOMORE");

    public void Clicked_BuyAmethystHeart() => BuyForAmethysts(0);

    public void Clicked_BuyAmethystHeart5() => BuyForAmethysts(1);

    /// <summary>An ad ends the wait for the next heart.</summary>
    public void Clicked_Ad() => Message.Ask(() =>
    {
        if (CoinHeartRow is not { AdSeconds: 0 })
            Clicked_BuyCoinHeartDisable();
        else
            AdsManager.instance.ShowAd(FiveRewardType.HEART, () => this.Ask<ToC_adwatchforproduct>(new ToS_adwatchforproduct { productCode = CoinHeart }, Lifted));
    }, "POP_WATCH_AD");

    void Lifted(ToC_adwatchforproduct reply)
    {
        if (reply.sellInfo is { } sold)
            UIManager.instance.list_SellCoolTime[sold.productCode] = sold;
        Message.Tell("POP_BUYHEART_TIMERESET");
        Refresh();
    }

    void ShowCoinHeart(SellData row)
    {
        txt_CoinHeartCount.SetLiteral($"x{row.chargecount}");
        txt_CoinHeartPrice.SetLiteral(StringHelper.toMonetaryString(row.price));
        txt_CoinHeartPriceDisable.SetLiteral(StringHelper.toMonetaryString(row.price));
        var wait = row.LimitSeconds;
        btn_CoinHeart.Active = wait == 0;
        btn_Ad.Active = wait > 0 && row.AdSeconds == 0;
        btn_CoinHeartDisable.Active = wait > 0 && row.AdSeconds > 0;
        badge_CoinHeart.Set_Badge(wait > 0 ? GoodsBadgeType.CHANCEDISABLE : GoodsBadgeType.CHANCE);
        // After an ad the badge has its word again.
        coinHeartWait?.Stop();
        if (wait > 0)
            this.Restart(ref coinHeartWait, Countdown.timeCheck(World.Time.UnixNow, wait, badge_CoinHeart.txt_Badge, Refresh));
    }

    void ShowAmethystHeart(SceneObject offer, SellData row)
    {
        var wait = row.LimitSeconds;
        TextOf(offer, "TXT_Count").SetLiteral($"{row.BuyCount ?? 0}/{row.purchase_limit}");
        TextOf(offer, "TXT_Heart").SetLiteral(GOHelper.GetRewardCnt(row.producttype, row.productcode, row.chargecount));
        TextOf(offer, "TXT_Amethyst").SetLiteral(StringHelper.toMonetaryString(row.price));
        GOHelper.SetRewardIcon(offer.FindBelow("IMG_Icon")!.Get<SpriteView>()!, row.producttype, row.productcode);
        offer.Find("BTN_Purchase")!.Active = wait == 0;
        offer.Find("OBJ_PurchaseDisable")!.Active = wait > 0;
        if (wait > 0)
            TextOf(offer, "TXT_CoolTime").CountDown(wait, over: Refresh);
    }

    void BuyForAmethysts(int index)
    {
        if (AmethystRows is { } rows && index < rows.Count)
            RequestBuyHeart(rows[index], obj_AmethystHeart[index].Find("IMG_Icon_Heart")!);
    }

    void RequestBuyHeart(SellData? row, SceneObject icon)
    {
        if (row == null || Shop.m_isFlyingIcon)
            return;
        if (row.LimitSeconds > 0)
            Clicked_BuyCoinHeartDisable();
        else if (CheckCanbeBuyHeart(row))
            Message.AskToBuy(() =>
            {
                // A heart may have come back while the player was asked.
                if (CheckCanbeBuyHeart(row))
                    Purchaser.instance.SendPurchaseGoods(row.productcode, reply => Bought(reply, icon));
            }, row.Thing, row.Tag);
    }

    void Bought(ToC_purchasegoods reply, SceneObject icon)
    {
        if (this.Alive())
            Shop.OnResponsePurchase(reply, icon.WorldPosition);
    }

    /// <summary>The player may have turned to another tab meanwhile; it is drawn anew on the way back.</summary>
    void Refresh()
    {
        if (Object.ActiveInHierarchy)
            Set_HeartInfo();
    }

    /// <summary>Tells the player what stands in the way, if anything does.</summary>
    static bool CheckCanbeBuyHeart(SellData row)
    {
        if (HasRoomFor(row))
            return Purse.Has(row.pricetype.ToUpperInvariant(), row.price);
        Message.Tell("POP_BUYHEART_FAIL");
        return false;
    }

    static bool HasRoomFor(SellData row) => HeartRefill.FreeSecondsLeft < 1
        && (row.item_type is "HEART_FREE" or "HEART_FREE_APPLY" || GlobalDataManager.UserData.userHeart + row.chargecount <= HeartRefill.maxHeartCount);

    static ZNLabel TextOf(SceneObject offer, string name) => offer.FindBelow(name)!.Get<ZNLabel>()!;
}
