using System.Security.Cryptography;
using System.Text;
using Zuno.Engine;
using Zuno.Protocol;

namespace Zuno.Game;

/// <summary>Sells for money. The store takes it, the server checks the receipt and gives the goods, and only then is the transaction closed.
/// Whatever happens in between: whoever has paid gets them with the next lobby, shop or purchase.
/// <code>Purchaser.instance.BuyProduct(productCode, reply => ShowBought((ToC_purchaseznpass)reply));</code></summary>
public sealed class Purchaser : Singleton<Purchaser>, IStoreListener
{
    const int AlreadyGranted = 25009;

    /// <summary>What the server refused so often, the people at the help desk have to look at.</summary>
    const int MostFailures = 3;

    /// <summary>Paid transactions whose goods haven't arrived, those of other players among them.</summary>
    readonly List<StoreTransaction> unfinished = [];

    readonly Dictionary<ToS_Base, StoreTransaction> delivering = [];
    Action<ToC_Base>? m_PurchaseCallBack, m_rewardPopupOnGiftCallBack;
    string? catalogueVersion;
    bool isAsking;

    /// <summary>Takes the money.</summary>
    public IStore Store { get; set; } = new PlayStore();

    /// <summary>The store was opened, or that failed.</summary>
    public bool m_IsInitialized { get; private set; }

    /// <summary>The store is open.</summary>
    public bool IsInitialized { get; private set; }

    /// <summary>Somebody pays, or waits for paid goods. There is one purchase at a time.</summary>
    public bool b_Purchasing => isAsking || delivering.Count > 0;

    /// <summary>Opens the store, unless it sells what the tables tell now, and brings what the player still waits for.</summary>
    public void InitializePurchasing()
    {
        if (IsInitialized && catalogueVersion == MasterData.instance.gameDataVersion)
        {
            DeliverUnfinished();
            return;
        }
        catalogueVersion = MasterData.instance.gameDataVersion;
        Store.Open(StoreCatalogue.All, this);
    }

    /// <summary>The price in the player's money; empty for what can't be bought.</summary>
    public string GetPriceWithID(string id) => IsInitialized ? Store.PriceOf(id) : "";

    /// <summary>Whoever still waits for paid goods gets those instead of paying once more.</summary>
    /// <param name="purchaseCallBack">Gets the reply that brings the goods.</param>
    /// <param name="purchaseParam">The number of a package, or the mail of a discount.</param>
    /// <param name="rewardPopupOnGiftCallBack">Runs when the player goes on to the mailbox, where packages arrive.</param>
    public void BuyProduct(string productID, Action<ToC_Base>? purchaseCallBack = null, int purchaseParam = 0, Action<ToC_Base>? rewardPopupOnGiftCallBack = null)
    {
        if (b_Purchasing || DeliverUnfinished(productID, purchaseCallBack, rewardPopupOnGiftCallBack))
            return;
        isAsking = true;
        (m_PurchaseCallBack, m_rewardPopupOnGiftCallBack) = (purchaseCallBack, rewardPopupOnGiftCallBack);
        if (GetPriceWithID(productID) == "")
            OnPurchaseFailed();
        else
            Store.Buy(productID, purchaseParam, GlobalDataManager.UserData.userID);
    }

    /// <summary>Buys goods for a currency of the game.</summary>
    /// <param name="purchaseCallBack">Without one, a message tells that they have arrived.</param>
    public void SendPurchaseGoods(string productCode, Action<ToC_purchasegoods>? purchaseCallBack, Action? onFailure = null) =>
        NetworkManager.instance.sendPacket<ToC_purchasegoods>(new ToS_purchasegoods { productCode = productCode },
            purchaseCallBack ?? (static _ => Message.Tell("POP_BUY_COMPLETE")), onFailure);

    /// <summary>A game has ended, and its player goes on with the one that is logged in now: what was paid for there comes here.</summary>
    /// <param name="ended">The number of its player.</param>
    public void HandOver(int ended)
    {
        foreach (var paid in unfinished.Where(paid => OwnerOf(paid) == ended))
            World.Services.Preferences.SetInt(OwnerKeyOf(paid), GlobalDataManager.UserData.userID);
    }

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
        var (bought, openedMail) = (m_PurchaseCallBack, m_rewardPopupOnGiftCallBack);
        ResetInitialize();
        isAsking = false;
        if (!unfinished.Contains(paid))
            unfinished.Add(paid);
        if (paid.Payer == GlobalDataManager.UserData.userID)
            World.Services.Preferences.SetString(AccountKeyOf(paid), Account);
        if (IsOwn(paid) && !delivering.ContainsValue(paid))
            Deliver(paid, bought, openedMail);
    }

    protected override void OnCreated()
    {
        base.OnCreated();
        NetworkManager.instance.onRequestError += Follow;
    }

    /// <summary>Goods belong to the player who has paid. Payments that don't tell who that was are for the first who comes.
    /// When another device has given the player's account another game since, they come there.</summary>
    static bool IsOwn(StoreTransaction paid) => OwnerOf(paid) is var owner && (owner == 0 || owner == GlobalDataManager.UserData.userID)
        || Account != "" && World.Current.Services.Preferences.GetString(AccountKeyOf(paid)) == Account;

    /// <summary>The mark of the player's account at an outside service, which doesn't tell its name; empty for a guest.</summary>
    static string Account => GlobalDataManager.UserData.userSnsID is not "" and var id
        ? Convert.ToHexString(SHA256.HashData(Encoding.UTF8.GetBytes($"{UIManager.instance.loginType} {id}"))) : "";

    static int OwnerOf(StoreTransaction paid) => World.Current.Services.Preferences.GetInt(OwnerKeyOf(paid), paid.Payer);

    /// <param name="productID">The product whose screen waits for the reply.</param>
    /// <returns>Whether the player waited for something.</returns>
    bool DeliverUnfinished(string productID = "", Action<ToC_Base>? bought = null, Action<ToC_Base>? openedMail = null)
    {
        var own = unfinished.FindAll(paid => IsOwn(paid) && !delivering.ContainsValue(paid));
        foreach (var paid in own)
        {
            var isAwaited = paid.ProductId == productID;
            Deliver(paid, isAwaited ? bought : null, isAwaited ? openedMail : null);
        }
        return own.Count > 0;
    }

    void Deliver(StoreTransaction paid, Action<ToC_Base>? bought, Action<ToC_Base>? openedMail)
    {
        if (World.Services.Preferences.GetInt(FailuresOf(paid)) >= MostFailures)
        {
            OnFinishedPurchase(paid);
            Message.Tell("ERROR_PAYFAIL_HELP");
            return;
        }
        var request = PaidGoods.RequestFor(paid);
        delivering[request] = paid;
        NetworkManager.instance.sendPacket(request, reply =>
        {
            delivering.Remove(request);
            OnFinishedPurchase(paid);
            PaidGoods.Show(paid.ProductId, reply, bought, openedMail);
        }, () =>
        {
            delivering.Remove(request);
            if (unfinished.Contains(paid) && IsOwn(paid))
                Message.Tell("POP_PURCHASE_WAIT");
        });
    }

    /// <summary>Only a refusal counts. Nobody loses what was paid for because of a bad line or the server's own trouble.</summary>
    void Follow(FailedRequest failed)
    {
        if (!delivering.TryGetValue(failed.Request, out var paid))
            return;
        if (failed.Error?.errCode == AlreadyGranted)
        {
            OnFinishedPurchase(paid);
            PaidGoods.ShowLate(paid.ProductId);
        }
        else if (failed.IsRefused)
            World.Services.Preferences.SetInt(FailuresOf(paid), World.Services.Preferences.GetInt(FailuresOf(paid)) + 1);
    }

    /// <summary>Whether paid goods got no reply that can be read, or the login was refused. They wait for the next time, and a message says so: nobody is kept out of the lobby.</summary>
    internal bool Settles(FailedRequest failed) => (failed.Error == null || failed.IsAboutLogin) && delivering.ContainsKey(failed.Request);

    void OnFinishedPurchase(StoreTransaction paid)
    {
        unfinished.Remove(paid);
        World.Services.Preferences.Delete(FailuresOf(paid));
        World.Services.Preferences.Delete(OwnerKeyOf(paid));
        World.Services.Preferences.Delete(AccountKeyOf(paid));
        Store.Confirm(paid);
    }

    static string FailuresOf(StoreTransaction paid) => "PurchaseCnt " + paid.Id;

    static string OwnerKeyOf(StoreTransaction paid) => "PurchaseOwner " + paid.Id;

    static string AccountKeyOf(StoreTransaction paid) => "PurchaseAccount " + paid.Id;
}
