using System.Numerics;
using Zuno.Engine;
using Zuno.Tables;

namespace Zuno.Game;

/// <summary>One offer of a booster or an item: how many, for how much.</summary>
public sealed class BuyItemInfo : Component
{
    /// <summary>Room for the smaller amount that stands before one with a bonus.</summary>
    const float AmountWidth = 36;

    static readonly Vector2 price = new(12, -25), salePrice = new(12, -32);

    public GridLayout grid_Amount;
    public ZNLabel txt_PrevAmount, txt_Amount, txt_Bonus, txt_PrevPrice, txt_Price;
    public SceneObject obj_Bonus, obj_PrevPriceLine;
    public SaleBadge obj_Sale;
    public SpriteView img_Item, img_Price;

    SellData offer = null!;
    Action<SellData> selectItemCallBack = static _ => { };

    public void SetBuyItem(SellData sellData, Action<SellData> selectItemCallBack)
    {
        (offer, this.selectItemCallBack) = (sellData, selectItemCallBack);
        img_Price.SpriteName = sellData.pricetype == "coin" ? "icon_global_coin" : "icon_global_ruby";
        SetBonus(sellData.chargecount, sellData.freecount);
        SetSale(sellData);
    }

    public void SetBonus(int chargeCount, int freeCount)
    {
        obj_Bonus.Active = txt_PrevAmount.Object.Active = freeCount > 0;
        grid_Amount.Cell = new(freeCount > 0 ? AmountWidth : 0, 1);
        grid_Amount.Reposition();
        txt_Bonus.SetLiteral($"+{freeCount}");
        txt_PrevAmount.SetLiteral($"x{chargeCount}");
        txt_Amount.SetLiteral($"x{chargeCount + Math.Max(0, freeCount)}");
    }

    public void SetSale(SellData sellData)
    {
        var isSale = sellData.productcode.Contains("DISCOUNT") && sellData.bonuspoint > 0;
        obj_PrevPriceLine.Active = txt_PrevPrice.Object.Active = isSale;
        obj_Sale.Show(isSale ? sellData.bonuspoint : 0);
        txt_Price.SetLiteral(StringHelper.toMonetaryString(sellData.price));
        txt_Price.Object.Position = isSale ? salePrice : price;
        if (!isSale)
            return;
        txt_PrevPrice.SetLiteral(StringHelper.toMonetaryString((long)MathF.Round(sellData.price / (sellData.bonuspoint / 100f))));
    }

    public void Clicked_Item() => selectItemCallBack(offer);
}
