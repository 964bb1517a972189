using Zuno.Engine;
using Zuno.Protocol;
using Zuno.Tables;

namespace Zuno.Game;

/// <summary>Rubies at a discount, for players with the ticket of a package. The mail with the ticket leads here.</summary>
public sealed class PopupDiscount : Popup
{
    public GridLayout grid;
    public ZNLabel desc;

    int mailId;

    /// <param name="packageName">The package that brought the ticket.</param>
    /// <param name="mailId">The ticket; it is used up by the purchase.</param>
    public void initPopupDiscount(string packageName, int mailId)
    {
        this.mailId = mailId;
        GOHelper.destroyChildren(grid.Object);
        var data = MasterData.instance;
        if (data.GetShopPackageData().GetValueOrDefault(packageName) is not { } package || data.dcData.GetValueOrDefault(package.coupon_code) is not { } coupon)
        {
            Log.Warning($"{packageName} brings no discount");
            return;
        }
        desc.SetKey("POP_RUBYSHOP_DESC", coupon.coupon_discount);
        Purchaser.instance.InitializePurchasing();
        var place = 1;
        foreach (var goods in data.sellData.Values.Where(row => row.coupon_code == coupon.coupon_code).OrderByDescending(static row => row.chargecount))
            grid.Object.AddPart<DiscountItem>().Show(goods, place++, coupon.coupon_discount, Buy);
        grid.Reposition();
    }

    public void onCloseBtn() => Close();

    void Buy(SellData goods, SceneObject button) => Purchaser.instance.BuyProduct(goods.productcode, reply =>
    {
        var mails = ((ToC_purchasesalegoods)reply).gift;
        PopupManager.instance.FindOpenPopup<PopupMailBoxList>()?.refreshMailContent(mails, adCooltime: UIManager.instance.isExistAd() ? 0 : 1);
        if (!this.Alive() || PopupManager.instance.panelUITop is not { } bar)
            return;
        var guard = HoldFrontGuard();
        bar.ShowFlyingIcon(goods.producttype, button.WorldPosition, () =>
        {
            guard.Dispose();
            Close();
        });
    }, purchaseParam: mailId);
}
