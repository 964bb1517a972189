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
    List<StoreTransaction> unconfirmed = [];
    IStoreListener listener = null!;

    static string File => Path.Combine(World.Current.Services.DataFolder, FileName);

    public void Open(IReadOnlyList<StoreProduct> products, IStoreListener listener)
    {
        this.listener = listener;
        foreach (var product in products)
            this.products[product.Id] = product;
        unconfirmed = Read();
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
    }

    bool Save()
    {
        try
        {
            SafeFile.Write(File, JsonSerializer.SerializeToUtf8Bytes(unconfirmed), secret: true);
            return true;
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            Log.Warning($"The store can't save its transactions: {error.Message}");
            return false;
        }
    }

    static List<StoreTransaction> Read()
    {
        try
        {
            return System.IO.File.Exists(File) ? JsonSerializer.Deserialize<List<StoreTransaction>>(System.IO.File.ReadAllBytes(File)) ?? [] : [];
        }
        catch (Exception error) when (error is JsonException or IOException or UnauthorizedAccessException)
        {
            Log.Warning($"The transactions of the store can't be read: {error.Message}");
            return [];
        }
    }
}
