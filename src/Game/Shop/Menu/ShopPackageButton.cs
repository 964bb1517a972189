using Zuno.Engine;
using Zuno.Protocol;

namespace Zuno.Game;

/// <summary>The lobby's button for the best package on offer: what is in it, one after the other, and how long it stays.</summary>
public sealed class ShopPackageButton : Component, ISpecialEventButton
{
    const float SecondsEach = 2;

    public SpriteView img_Char, img_Icon;
    public ZNLabel txt_Time, txt_Percent;
    public SceneObject obj_Sale;
    public EndBell bell;

    Routine? icons;

    public void Show(ToC_lounge reply) => Show(reply.shop?.packageGroups);

    /// <summary>A purchase tells what is left.</summary>
    public void Follow(List<ShopPackageGroups>? offers)
    {
        Show(offers);
        Object.GetAbove<EventColumn>()?.SortRightBtn();
    }

    void Show(List<ShopPackageGroups>? offers)
    {
        icons?.Stop();
        var featured = offers?.SelectMany(static group => group.packages ?? []).FirstOrDefault(static package => package.pgNotice == 1);
        var row = featured == null ? null : MasterData.instance.GetShopPackageData().GetValueOrDefault(featured.pgCode);
        UIManager.instance.shopPackageData = row == null ? null : featured;
        Object.Active = row != null;
        if (row == null)
            return;
        obj_Sale.Active = row.discountpoint >= 1;
        txt_Percent.SetLiteral($"{row.discountpoint}%");
        txt_Time.CountDown(featured!.rmnTime, over: () => EventColumn.Remove(this));
        bell.Show(featured.rmnTime);
        this.Restart(ref icons, CorShopPackageIcon(PackageReward.ContentOf(row)));
    }

    public void onShopPackageBtn() => PopupMenuShop.sendMenuShop(isFromEventBtns: true);

    IEnumerator<Wait> CorShopPackageIcon(List<EventReward> things)
    {
        for (var i = 0; things.Count > 0; i = (i + 1) % things.Count)
        {
            RewardPicture.Show(things[i], img_Icon, img_Char);
            yield return Wait.Seconds(SecondsEach);
        }
    }
}
