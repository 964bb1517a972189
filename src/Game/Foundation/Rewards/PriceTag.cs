namespace Zuno.Game;

/// <summary>A price as it shows on a button.</summary>
/// <param name="Currency">Has its picture before the amount, such as "RUBY"; empty for money, and for what is free.</param>
public readonly record struct PriceTag(string Currency, string Amount)
{
    /// <param name="type">How the tables and the server name it, in capitals or not: "ruby", "cash", "free".</param>
    /// <param name="code">Of a product that is sold for money.</param>
    public static PriceTag Of(string type, int price, string code = "") => type.ToUpperInvariant() switch
    {
        "CASH" => new("", Purchaser.instance.GetPriceWithID(code)),
        "FREE" => new("", MasterData.instance.getString("SHOP_FREE") ?? ""),
        var currency => new(currency, StringHelper.toMonetaryString(price)),
    };
}
