namespace Zuno.Game.Tests;

/// <summary>Stands between the game and its store, and remembers every payment.</summary>
sealed class PaymentLedger : IStore, IStoreListener
{
    readonly Dictionary<string, StoreTransaction> paid;
    readonly PlayStore store = new();
    IStoreListener listener = null!;

    /// <param name="last">That of the run before.</param>
    public PaymentLedger(PaymentLedger? last = null)
    {
        paid = last?.paid ?? [];
        Purchaser.instance.Store = this;
    }

    public IEnumerable<StoreTransaction> PaidBy(int player) => paid.Values.Where(one => one.Payer == player);

    public void Open(IReadOnlyList<StoreProduct> products, IStoreListener listener)
    {
        this.listener = listener;
        store.Open(products, this);
    }

    public string PriceOf(string productId) => store.PriceOf(productId);

    public void Buy(string productId, int parameter, int payer) => store.Buy(productId, parameter, payer);

    public void Confirm(StoreTransaction paid) => store.Confirm(paid);

    public void OnInitialized() => listener.OnInitialized();

    public void OnInitializeFailed() => listener.OnInitializeFailed();

    public void OnPurchaseFailed() => listener.OnPurchaseFailed();

    public void ProcessPurchase(StoreTransaction paid)
    {
        this.paid[paid.Id] = paid;
        listener.ProcessPurchase(paid);
    }
}
