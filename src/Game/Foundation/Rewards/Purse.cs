namespace Zuno.Game;

/// <summary>What the player can pay, and where there is more.</summary>
public static class Purse
{
    static UserData User => GlobalDataManager.UserData;

    /// <summary>Whether a price can be paid. If not, the player is told, and offered the right page of the shop.</summary>
    /// <param name="returns">As <see cref="OpenShop"/> has it.</param>
    public static bool Has(string currency, int price, bool returns = false)
    {
        if (Owned(currency) >= price)
            return true;
        OfferMore(currency, returns);
        return false;
    }

    public static int Owned(string currency) => currency switch
    {
        "RUBY" => User.userRuby,
        "AMETHYST" => User.userAmethyst,
        "DECO" => User.userDeco,
        "HEART" => User.userHeart,
        _ => User.userCoin,
    };

    /// <summary>Tells that a currency doesn't suffice, and leads to the shop.</summary>
    /// <param name="returns">As <see cref="OpenShop"/> has it.</param>
    /// <param name="askFriends">What the button does that asks friends for hearts.</param>
    public static void OfferMore(string currency, bool returns = false, Action? askFriends = null)
    {
        if (currency == "AMETHYST")
        {
            Message.Tell("ALERT_AMETHYST_NEED");
            return;
        }
        Message.Show(popup =>
        {
            popup.Init(SYSTEMPOPUP_TYPE.INGAME_BUY_CASH, okCallback: _ => OpenShop(currency, returns));
            popup.SetBuyCash(currency, _ => askFriends?.Invoke());
        });
    }

    /// <summary>Opens the page of the shop that sells a currency, with its goods of now.</summary>
    /// <param name="returns">The player came for this only: the shop closes when hearts, or goods for amethysts, were bought.</param>
    public static void OpenShop(string currency, bool returns = false) =>
        PopupGoods.Open(currency switch { "RUBY" => GoodsTableType.RUBY, "HEART" => GoodsTableType.HEART, _ => GoodsTableType.COIN },
            bought: returns ? static () => PopupManager.instance.Close<PopupGoods>() : null);
}
