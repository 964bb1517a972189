using Zuno.Protocol;

namespace Zuno.Game;

/// <summary>A store that sells products for money. <see cref="PlayStore"/> stands in for one; a real one joins the game in <see cref="Purchaser.Store"/>.</summary>
public interface IStore
{
    /// <summary>Opens it for these products. From then on it delivers every paid transaction until it is confirmed, also those of earlier runs.</summary>
    void Open(IReadOnlyList<StoreProduct> products, IStoreListener listener);

    /// <summary>The price in the player's money; empty for what isn't sold.</summary>
    string PriceOf(string productId);

    /// <summary>Asks the player to pay. The listener hears how it ended.</summary>
    /// <param name="parameter">Stays with the transaction, as does the payer.</param>
    /// <param name="payer">The number of the player.</param>
    void Buy(string productId, int parameter, int payer);

    /// <summary>The goods have arrived, so it isn't delivered again.</summary>
    void Confirm(StoreTransaction paid);
}

/// <summary>Hears from the store, on the game's thread.</summary>
public interface IStoreListener
{
    void OnInitialized();

    void OnInitializeFailed();

    /// <summary>A paid transaction, right after the payment and again after each opening of the store.</summary>
    void ProcessPurchase(StoreTransaction paid);

    /// <summary>The player refused, or couldn't pay.</summary>
    void OnPurchaseFailed();
}

/// <param name="Price">In dollars.</param>
/// <param name="Things">What the player pays for.</param>
/// <param name="TitleKey">Its name, when it has one of its own.</param>
public sealed record StoreProduct(string Id, string Price, string AppleCode, string GoogleCode, List<EventReward> Things, string TitleKey = "")
{
    public string Name => TitleKey == ""
        ? GOHelper.GetRewardText(Things[0].rewardType, Things[0].rewardCode, Things[0].rewardCount)
        : (MasterData.instance.getString(TitleKey) ?? "").Replace('\n', ' ');
}

/// <param name="Receipt">A JSON object for the server.</param>
/// <param name="Payer">The number of the player whose goods they are; 0 for payments that don't tell.</param>
public sealed record StoreTransaction(string Id, string ProductId, int Parameter, string Receipt, int Payer = 0);
