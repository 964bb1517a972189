namespace Zuno.Game;

/// <summary>What the player owns of rubies and coins, bought and free.</summary>
public sealed class PopupSettingPurchase : Popup
{
    public ZNLabel txt_RubyPaid, txt_RubyFree, txt_CoinPaid, txt_CoinFree;

    public void SetInfo()
    {
        var user = GlobalDataManager.UserData;
        Show(txt_RubyPaid, user.userChargedRuby);
        Show(txt_RubyFree, user.userFreeRuby);
        Show(txt_CoinPaid, user.userChargedCoin);
        Show(txt_CoinFree, user.userFreeCoin);
    }

    protected override void OnShown() => SetInfo();

    static void Show(ZNLabel label, int amount) => label.SetLiteral(StringHelper.toMonetaryString(amount));
}
