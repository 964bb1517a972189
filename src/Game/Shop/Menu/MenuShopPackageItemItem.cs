using Zuno.Engine;
using Zuno.Protocol;

namespace Zuno.Game;

/// <summary>One thing in a package.</summary>
public sealed class MenuShopPackageItemItem : Component
{
    public SpriteView img_BgRound;
    public ShopThing thing;
    public SceneObject obj_Coupon;

    /// <param name="edge">The strong colour of the package.</param>
    public void SetItem(EventReward product, Color edge)
    {
        img_BgRound.Color = edge;
        thing.Show(product);
        obj_Coupon.Active = product.rewardType.Contains("SALETICKET");
    }
}
