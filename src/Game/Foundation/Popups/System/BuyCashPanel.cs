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
        ShowText(key);
        img_BuyCashDesc.SpriteName = picture;
        btn_BuyCashShop.Object.Active = currency == "HEART" && UIManager.instance.OpenGoods != null;
        btn_BuyCashFriend.Object.Active = currency == "HEART" && LobbyScreens.Current.Has("PopupFriendRank");
        btn_BuyCashOK.Object.Active = !btn_BuyCashShop.Object.Active && !btn_BuyCashFriend.Object.Active;
    }

    /// <summary>The first line tells what is missing, the others ask where to get it.</summary>
    void ShowText(string key)
    {
        if (UIManager.instance.OpenGoods == null)
            txt_BuyCashDesc.SetLiteral(MasterData.instance.getString(key)?.Split('\n')[0] ?? "");
        else
            txt_BuyCashDesc.SetKey(key);
    }
}
