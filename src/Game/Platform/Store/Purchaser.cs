using System.Text.Json.Nodes;
using Zuno.Engine;
using Zuno.Protocol;

namespace Zuno.Game;

/// <summary>Sells for money. The store takes it, the server checks the receipt and gives the goods, and only then is the transaction closed:
/// whatever happens in between, the store delivers it again at the next start.
/// <code>Purchaser.instance.BuyProduct(productCode, reply => ShowBought((ToC_purchaseznpass)reply));</code></summary>
public sealed class Purchaser : Singleton<Purchaser>, IStoreListener
{
    const int AlreadyGranted = 25009;

    /// <summary>What the server refused so often, the people at the help desk have to look at.</summary>
    const int MostFailures = 3;

    readonly Dictionary<ToS_Base, StoreTransaction> delivering = [];
    Action<ToC_Base>? m_PurchaseCallBack, m_rewardPopupOnGiftCallBack;
    bool isAsking;

    /// <summary>Takes the money.</summary>
    public IStore Store { get; set; } = new PlayStore();

    /// <summary>The store was opened, or that failed.</summary>
    public bool m_IsInitialized { get; private set; }

    /// <summary>The store is open.</summary>
    public bool IsInitialized { get; private set; }

    /// <summary>Somebody pays, or waits for paid goods. There is one purchase at a time.</summary>
    public bool b_Purchasing => isAsking || delivering.Count > 0;

    /// <summary>Opens the store, unless it is open.</summary>
    public void InitializePurchasing()
    {
        if (!IsInitialized)
            Store.Open(StoreCatalogue.All, this);
    }

    /// <summary>The price in the player's money; empty for what can't be bought.</summary>
    public string GetPriceWithID(string id) => IsInitialized ? Store.PriceOf(id) : "";

    /// <param name="purchaseCallBack">Gets the reply that brings the goods.</param>
    /// <param name="purchaseParam">The number of a package, or the mail of a discount.</param>
    /// <param name="rewardPopupOnGiftCallBack">Runs when the player goes on to the mailbox, where packages arrive.</param>
    public void BuyProduct(string productID, Action<ToC_Base>? purchaseCallBack = null, int purchaseParam = 0, Action<ToC_Base>? rewardPopupOnGiftCallBack = null)
    {
        if (b_Purchasing)
            return;
        isAsking = true;
        (m_PurchaseCallBack, m_rewardPopupOnGiftCallBack) = (purchaseCallBack, rewardPopupOnGiftCallBack);
        if (GetPriceWithID(productID) == "")
            OnPurchaseFailed();
        else
            Store.Buy(productID, purchaseParam);
    }

    /// <summary>Buys goods for a currency of the game.</summary>
    /// <param name="purchaseCallBack">Without one, a message tells that they have arrived.</param>
    public void SendPurchaseGoods(string productCode, Action<ToC_purchasegoods>? purchaseCallBack, Action? onFailure = null) =>
        NetworkManager.instance.sendPacket<ToC_purchasegoods>(new ToS_purchasegoods { productCode = productCode }, reply => Tell(purchaseCallBack, reply), onFailure);

    /// <summary>Forgets who waits for a purchase; the goods come all the same.</summary>
    public void ResetInitialize() => m_PurchaseCallBack = m_rewardPopupOnGiftCallBack = null;

    void IStoreListener.OnInitialized() => IsInitialized = m_IsInitialized = true;

    void IStoreListener.OnInitializeFailed() => m_IsInitialized = true;

    public void OnPurchaseFailed()
    {
        isAsking = false;
        ResetInitialize();
        Message.Tell("POP_PURCHASE_CANCEL");
    }

    public void ProcessPurchase(StoreTransaction paid)
    {
        var (callback, onGift) = (m_PurchaseCallBack, m_rewardPopupOnGiftCallBack);
        ResetInitialize();
        isAsking = false;
        if (World.Services.Preferences.GetInt(FailuresOf(paid)) >= MostFailures)
        {
            OnFinishedPurchase(paid);
            Message.Tell("ERROR_PAYFAIL_HELP");
            return;
        }
        var (id, receipt) = (paid.ProductId, WithoutTexts(paid.Receipt));
        if (id.StartsWith("ZNPASS_", StringComparison.Ordinal))
            Deliver(paid, new ToS_purchaseznpass { productCode = id, receipt = receipt }, reply => Tell(callback, reply));
        else if (id.StartsWith("RPG_", StringComparison.Ordinal))
            Deliver(paid, new ToS_purchaseroompackage { productCode = id, receipt = receipt }, reply => Tell(callback, reply));
        else if (id.StartsWith("PG_", StringComparison.Ordinal))
            Deliver(paid, new ToS_purchaseshoppackage { pgCode = id, pgNo = paid.Parameter, receipt = receipt },
                reply => PackageReward.Show(id, (ToC_purchaseshoppackage)reply, callback, onGift));
        else if (id.Contains("DIS", StringComparison.Ordinal))
            Deliver(paid, new ToS_purchasesalegoods { productCode = id, mailId = paid.Parameter, receipt = receipt }, reply => Tell(callback, reply));
        else
            Deliver(paid, new ToS_purchasegoods { productCode = id, receipt = receipt }, reply => Tell(callback, reply));
    }

    protected override void OnCreated()
    {
        base.OnCreated();
        NetworkManager.instance.onRequestError += Follow;
    }

    void Deliver(StoreTransaction paid, ToS_Base request, Action<ToC_Base> delivered)
    {
        delivering[request] = paid;
        NetworkManager.instance.sendPacket(request, reply =>
        {
            delivering.Remove(request);
            OnFinishedPurchase(paid);
            delivered(reply);
        }, () => delivering.Remove(request));
    }

    /// <summary>The server has answered. Requests that a bad line has lost aren't counted: nobody loses what was paid for because of them.</summary>
    void Follow(FailedRequest failed)
    {
        if (failed.Error == null || !delivering.Remove(failed.Request, out var paid))
            return;
        // The goods came before, with a reply that was lost.
        if (failed.Error.errCode == AlreadyGranted)
            OnFinishedPurchase(paid);
        else
            World.Services.Preferences.SetInt(FailuresOf(paid), World.Services.Preferences.GetInt(FailuresOf(paid)) + 1);
    }

    void OnFinishedPurchase(StoreTransaction paid)
    {
        World.Services.Preferences.Delete(FailuresOf(paid));
        Store.Confirm(paid);
    }

    static void Tell<TReply>(Action<TReply>? callback, TReply reply)
    {
        if (callback == null)
            Message.Tell("POP_BUY_COMPLETE");
        else
            callback(reply);
    }

    static string FailuresOf(StoreTransaction paid) => "PurchaseCnt " + paid.Id;

    /// <summary>The descriptions of products in some receipts are long and of no use to the server.</summary>
    static string WithoutTexts(string receipt)
    {
        var json = JsonNode.Parse(receipt)!.AsObject();
        foreach (var name in json.Select(static member => member.Key).Where(static name => name.Contains("title") || name.Contains("description")).ToArray())
            json.Remove(name);
        return json.ToJsonString();
    }
}
