using Zuno.Engine;
using Zuno.Protocol;
using Zuno.Tables;

namespace Zuno.Game;

/// <summary>Offers a booster or an item that the player has run out of, before or during a play.
/// <code>PopupBuyItem.Open("BS_SWAP");</code></summary>
public sealed class PopupBuyItem : Popup
{
    public SpriteView img_Icon;
    public ZNLabel txt_Name, txt_Desc;
    public List<BuyItemInfo> buyItems;

    Action? closeCallBack;
    Action<ZunoProduct>? buyCompleteCallBack;

    /// <param name="productType">Whose offers it shows; without any it stays closed.</param>
    /// <param name="closed">Runs when it has closed, with or without a purchase.</param>
    /// <param name="bought">Gets what was bought, when the player has read of it.</param>
    public static void Open(string productType, Action? closed = null, Action<ZunoProduct>? bought = null)
    {
        MasterData.instance.GetListSellData(productType, isPurchaseAddProduct: false);
        if (UIManager.instance.list_GoodsData is { Count: > 0 } offers)
            PopupManager.instance.Open<PopupBuyItem>().InitBuyItem([.. offers], closed, bought);
        else
            closed?.Invoke();
    }

    public static void Ask() => Open("BS_SWAP");

    public void InitBuyItem(List<SellData> listSellData, Action? closeCallBack, Action<ZunoProduct>? buyCompleteCallBack)
    {
        (this.closeCallBack, this.buyCompleteCallBack) = (closeCallBack, buyCompleteCallBack);
        var type = listSellData[0].producttype;
        GOHelper.SetIcon(img_Icon, type);
        txt_Name.SetKey(type + "_NM");
        txt_Desc.SetKey(type + "_DESC");
        for (var i = 0; i < buyItems.Count; i++)
        {
            buyItems[i].Object.Active = i < listSellData.Count;
            if (i < listSellData.Count)
                buyItems[i].SetBuyItem(listSellData[i], Choose);
        }
        ShowInOffers();
    }

    /// <summary>Shows another picture of what is sold.</summary>
    public void SetIcon(BundlePath atlas, string spriteName)
    {
        GOHelper.ChangeSprite(img_Icon, atlas.Bundle, atlas.Asset, piece: false, atlas.Local, spriteName, makePixelPerfect: false);
        ShowInOffers();
    }

    /// <summary>The play is over: nothing can be bought for it any more.</summary>
    public static void InActivePopup()
    {
        PopupManager.instance.FindOpenPopup<SelectBuyItemUI>()?.Clicked_Close();
        PopupManager.instance.FindOpenPopup<PopupBuyItem>()?.Clicked_Close();
    }

    public override void onPopupClose(bool byBackKey) => OnceOnly.Take(ref closeCallBack)?.Invoke();

    void ShowInOffers() => buyItems.ForEach(item => item.img_Item.Sprite = img_Icon.Sprite);

    void Choose(SellData offer) => PopupManager.instance.Open<SelectBuyItemUI>().ShowBuyItem(offer, img_Icon.Sprite, Finish);

    void Finish(ZunoProduct product)
    {
        var bought = buyCompleteCallBack;
        InActivePopup();
        bought?.Invoke(product);
    }
}
