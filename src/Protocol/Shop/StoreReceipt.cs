namespace Zuno.Protocol;

/// <summary>What the store writes for a paid transaction, and the server checks.</summary>
public class StoreReceipt
{
    /// <summary>The store that stands in for those of the phones.</summary>
    public const string PlayStore = "PlayStore";

    public string Store = "", TransactionID = "";
    /// <summary>The product that was paid.</summary>
    public string Payload = "";
}
