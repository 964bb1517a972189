using Zuno.Engine;
using Zuno.Tables;

namespace Zuno.Game;

/// <summary>Rubies at a discount, with what they cost otherwise.</summary>
public sealed class DiscountItem : Component
{
    public SpriteView img_Icon;
    public ZNLabel txt_Charge, txt_PreValue, txt_Percent, txt_Price;
    public SceneObject obj_PreLine;
    public ZNButton btn_Buy;

    /// <param name="place">In the list, from 1; the picture goes with it.</param>
    /// <param name="buy">Gets the goods and the button that was pressed.</param>
    public void Show(SellData goods, int place, int discount, Action<SellData, SceneObject> buy)
    {
        img_Icon.SpriteName = img_Icon.Atlas?.Find($"img_ruby_0{place}") == null ? "img_ruby_01" : $"img_ruby_0{place}";
        txt_Charge.SetLiteral("x" + StringHelper.toMonetaryString(goods.chargecount + goods.freecount));
        txt_Percent.SetLiteral($"{discount}%");
        var price = Purchaser.instance.GetPriceWithID(goods.productcode);
        txt_Price.SetLiteral(price);
        var before = OldPrice.Of(price, discount);
        txt_PreValue.SetLiteral(before ?? "");
        obj_PreLine.Active = before != null;
        btn_Buy.Clicks.Add(() => buy(goods, btn_Buy.Object));
    }
}
