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
    public SceneObject obj_NextHeart;
    public ZNLabel txt_NextHeart;

    Routine? counting;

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
        obj_NextHeart.Active = currency == "HEART";
        if (currency == "HEART")
            TellOtherWays(key);
    }

    /// <summary>The next heart comes by itself, and not every game needs one.</summary>
    void TellOtherWays(string key)
    {
        var other = TeamBattleEvent.HasFreeBattle ? "HEART_FREE_BATTLE" : SnakeEvent.Row is { IsRunning: true, IsOver: false } ? "HEART_NOT_NEEDED" : null;
        if (other != null)
            txt_BuyCashDesc.SetLiteral($"{MasterData.instance.getString(key)}\n{MasterData.instance.getString(other)}");
        this.Restart(ref counting, CountDown());
    }

    IEnumerator<Wait> CountDown()
    {
        while (HeartRefill.SecondsToNext is > 0 and var seconds)
        {
            txt_NextHeart.SetKey("HEART_NEXT", GOHelper.GetTimeString((int)seconds, comma: true));
            yield return Wait.Seconds(1);
        }
        obj_NextHeart.Active = false;
    }
}
