using Zuno.Engine;

namespace Zuno.Game;

/// <summary>Tells that a currency doesn't suffice, and leads to where there is more.</summary>
public sealed class BuyCashPanel : Component
{
    public ZNLabel txt_BuyCashDesc;
    public SpriteView img_BuyCashDesc;
    public Button btn_BuyCashOK;
    public Button btn_BuyCashShop;
    public Button btn_BuyCashFriend;

    public void Show(string currency)
    {
        var (key, picture) = currency switch
        {
            "RUBY" => ("POP_RBREQ_STR_01", "not_enough_ruby"),
            "HEART" => ("POP_HTREQ_STR_01", "not_enough_heart"),
            _ => ("POP_COREQ_STR_01", "not_enough_coin"),
        };
        txt_BuyCashDesc.SetKey(key);
        img_BuyCashDesc.SpriteName = picture;
        btn_BuyCashShop.Object.Active = btn_BuyCashFriend.Object.Active = currency == "HEART";
        btn_BuyCashOK.Object.Active = currency != "HEART";
    }
}
