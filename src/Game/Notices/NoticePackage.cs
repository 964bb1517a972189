using System.Numerics;
using Zuno.Engine;
using Zuno.Protocol;

namespace Zuno.Game;

/// <summary>The page of a notice. One that tells of a package on sale is higher and has a button to buy it.</summary>
public sealed class NoticePackage : Component
{
    const float Width = 560, HighPage = 1030, LowPage = 910;
    const float TitleDrop = -60, DetailDrop = -70;

    public SpriteView img_BG;
    public SceneObject obj_Title, obj_Detail, btn_Buy;
    public ZNLabel txt_buyPackage;

    BannerInfo notice = new();

    public void Show(BannerInfo notice)
    {
        this.notice = notice;
        var isOnSale = IsOnSale(notice);
        btn_Buy.Active = isOnSale;
        txt_buyPackage.SetLiteral(Purchaser.instance.GetPriceWithID(notice.pg_code));
        img_BG.Size = new(Width, isOnSale ? HighPage : LowPage);
        obj_Title.Position = new Vector2(0, isOnSale ? 0 : TitleDrop);
        obj_Detail.Position = new Vector2(0, isOnSale ? 0 : DetailDrop);
    }

    public void Clicked_BuyPackage() =>
        Purchaser.instance.BuyProduct(notice.pg_code, Bought, notice.pg_no, rewardPopupOnGiftCallBack: Bought);

    static void Bought(ToC_Base reply) => PopupManager.instance.Close<PopupNotice>();

    static bool IsOnSale(BannerInfo notice) => UIManager.instance.noticeShopPackageGroupsData
        .Exists(group => group.packages?.Exists(package => package.pgCode == notice.pg_code && package.pgNo == notice.pg_no) == true);
}
