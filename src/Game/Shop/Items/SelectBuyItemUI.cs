using Zuno.Engine;
using Zuno.Protocol;
using Zuno.Tables;

namespace Zuno.Game;

/// <summary>The last look at an offer of a booster or an item, with the button that buys it.</summary>
public sealed class SelectBuyItemUI : Popup
{
    public SpriteView img_Icon;
    public ZNLabel txt_Count, txt_Name, txt_Desc;
    public PictureAndText btn_Buy;

    SellData offer = null!;
    Action<ZunoProduct> buyCompleteCallBack = static _ => { };

    public void ShowBuyItem(SellData sellData, Sprite? icon, Action<ZunoProduct> buyCompleteCallBack)
    {
        (offer, this.buyCompleteCallBack) = (sellData, buyCompleteCallBack);
        img_Icon.Sprite = icon;
        txt_Count.SetLiteral($"x {sellData.chargecount + Math.Max(0, sellData.freecount)}");
        txt_Name.SetKey(sellData.producttype + "_NM");
        txt_Desc.SetKey(sellData.producttype + "_DESC");
        btn_Buy.ShowPrice(sellData.pricetype.ToUpperInvariant(), sellData.price);
    }

    public void Clicked_BuyItem()
    {
        if (Purse.Has(offer.pricetype.ToUpperInvariant(), offer.price, returns: true) && !StageMode.Now.IsOver)
            Purchaser.instance.SendPurchaseGoods(offer.productcode, Bought);
    }

    /// <summary>What was bought counts at once, and is used when the player has read of it.</summary>
    void Bought(ToC_purchasegoods reply)
    {
        if (reply.product is not { } product)
            return;
        ItemStock.Tell(new ItemInfo { itemCode = product.productType, itemAmount = product.count });
        Message.Tell(() =>
        {
            if (ChosenBoosters.Knows(product.productType))
                ChosenBoosters.Set(Enum.Parse<Puzzle.ITEMCODE>(product.productType), true);
            buyCompleteCallBack(product);
        }, "POP_BUY_COMPLETE");
    }
}
