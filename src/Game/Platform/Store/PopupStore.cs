using Zuno.Engine;

namespace Zuno.Game;

/// <summary>The store's own question before a purchase with money.</summary>
public sealed class PopupStore : Popup
{
    public SpriteView img_Product;
    public ZNLabel txt_Product, txt_Price;

    Action? bought, cancelled;

    public void Ask(StoreProduct product, string price, Action bought, Action cancelled)
    {
        (this.bought, this.cancelled) = (bought, cancelled);
        var shown = product.Shown;
        GOHelper.SetRewardIcon(img_Product, shown.rewardType, shown.rewardCode);
        txt_Product.SetLiteral(product.Name);
        txt_Price.SetLiteral(price);
    }

    public void Clicked_Buy()
    {
        cancelled = null;
        Close();
    }

    public void Clicked_Cancel() => Close();

    /// <summary>However the window closes, the store hears of it once.</summary>
    protected override void OnHidden()
    {
        base.OnHidden();
        var answer = cancelled ?? bought;
        bought = cancelled = null;
        answer?.Invoke();
    }
}
