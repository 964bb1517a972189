using System.Text;
using System.Text.Json;
using Zuno.Engine;
using Zuno.Protocol;

namespace Zuno.Game;

/// <summary>Stands in for the stores of the phones and moves no money. What the player agreed to is on the disk before anybody hears of it,
/// and stays there until the goods have arrived.</summary>
public sealed class PlayStore : IStore
{
    const string FileName = "store.json";

    readonly Dictionary<string, StoreProduct> products = [];
    readonly DoubleFile file = new(Path.Combine(World.Current.Services.DataFolder, FileName));
    List<StoreTransaction> unconfirmed = [];
    IStoreListener listener = null!;

    public void Open(IReadOnlyList<StoreProduct> products, IStoreListener listener)
    {
        this.listener = listener;
        foreach (var product in products)
            this.products[product.Id] = product;
        unconfirmed = file.Read(ReadEach) ?? [];
        listener.OnInitialized();
        foreach (var paid in unconfirmed.ToArray())
            listener.ProcessPurchase(paid);
    }

    public string PriceOf(string productId) => products.TryGetValue(productId, out var product) ? "$" + product.Price : "";

    public void Buy(string productId, int parameter, int payer)
    {
        if (products.TryGetValue(productId, out var product))
            PopupManager.instance.Open<PopupStore>().Ask(product, PriceOf(productId), () => Take(productId, parameter, payer), listener.OnPurchaseFailed);
        else
            listener.OnPurchaseFailed();
    }

    public void Confirm(StoreTransaction paid)
    {
        unconfirmed.RemoveAll(other => other.Id == paid.Id);
        Save();
    }

    void Take(string productId, int parameter, int payer)
    {
        var id = Guid.NewGuid().ToString("N");
        var receipt = PacketJson.Write(new StoreReceipt { Store = StoreReceipt.PlayStore, TransactionID = id, Payload = productId });
        var paid = new StoreTransaction(id, productId, parameter, Encoding.UTF8.GetString(receipt), payer);
        unconfirmed.Add(paid);
        if (Save())
        {
            listener.ProcessPurchase(paid);
            return;
        }
        unconfirmed.Remove(paid);
        listener.OnPurchaseFailed();
        Message.Tell("ERROR_29004");
    }

    bool Save()
    {
        try
        {
            file.Write(JsonSerializer.SerializeToUtf8Bytes(unconfirmed), mustLast: true);
            return true;
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            Log.Warning($"The store can't save its transactions: {error.Message}");
            return false;
        }
    }

    /// <summary>One after the other: a damaged one takes no other with it.</summary>
    static List<StoreTransaction> ReadEach(byte[] content) =>
        [.. Encoding.UTF8.GetString(content).Replace("},{", "}\n{").Trim('[', ']').Split('\n').Select(ReadOne).OfType<StoreTransaction>()];

    static StoreTransaction? ReadOne(string text)
    {
        try
        {
            return text == "" ? null : JsonSerializer.Deserialize<StoreTransaction>(text) is { Id: not null, ProductId: not null, Receipt: not null } paid ? paid : null;
        }
        catch (JsonException damage)
        {
            Log.Warning($"A transaction of the store can't be read: {damage.Message}");
            return null;
        }
    }
}
