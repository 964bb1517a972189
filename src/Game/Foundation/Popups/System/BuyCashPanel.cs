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

    Routine? telling;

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
        telling?.Stop();
        if (currency == "HEART")
            this.Restart(ref telling, TellOtherWays(key));
    }

    /// <summary>The next heart comes by itself, and not every game needs one.</summary>
    IEnumerator<Wait> TellOtherWays(string key)
    {
        var tables = MasterData.instance;
        while (true)
        {
            var text = tables.getString(key);
            if (HeartRefill.SecondsToNext is > 0 and var seconds)
                text += "\n" + StringHelper.Format(tables.getString("HEART_NEXT") ?? "{0}", GOHelper.GetTimeString((int)seconds));
            if (SnakeEvent.Row.IsRunning)
                text += "\n" + tables.getString("HEART_NOT_NEEDED");
            txt_BuyCashDesc.SetLiteral(text ?? "");
            yield return Wait.Seconds(1);
        }
    }
}
