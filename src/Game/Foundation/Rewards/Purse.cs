namespace Zuno.Game;

/// <summary>What the player can pay.</summary>
public static class Purse
{
    static UserData User => GlobalDataManager.UserData;

    /// <summary>Whether a price can be paid. If not, the shop is offered.</summary>
    public static bool Has(string currency, int price)
    {
        var owned = currency switch { "RUBY" => User.userRuby, "AMETHYST" => User.userAmethyst, "DECO" => User.userDeco, _ => User.userCoin };
        if (owned >= price)
            return true;
        var message = PopupManager.instance.Open<PopupSystem>()!;
        message.Init(SYSTEMPOPUP_TYPE.INGAME_BUY_CASH, okCallback: _ => OpenShop(currency));
        message.SetBuyCash(currency);
        return false;
    }

    static void OpenShop(string currency)
    {
        if (currency == "RUBY")
            PopupManager.instance.panelUITop?.Clicked_Ruby();
        else
            PopupManager.instance.panelUITop?.Clicked_Coin();
    }
}
