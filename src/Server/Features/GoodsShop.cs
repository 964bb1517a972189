using Zuno.Protocol;
using Zuno.Tables;

namespace Zuno.Server;

/// <summary>Currencies, hearts, boosters and items for game currency.</summary>
static class GoodsShop
{
    /// <summary>Products that only tell the price of a continue.</summary>
    const string Continues = "CONTINUE";

    public static ToC_purchasegoods purchasegoods(Player player, ToS_purchasegoods request)
    {
        var product = player.Product(request.productCode);
        Refusal.Unless(product is { purchase: 1, coupon_code: "", productgroup: not Continues }, $"{product.productcode} is not for sale");
        Refusal.Unless(product.pricetype != "cash", "purchases for money are not served yet");
        player.CountPurchase(product);
        player.Pay(product.pricetype.ToUpperInvariant(), product.price);
        return new ToC_purchasegoods
        {
            product = new ZunoProduct
            {
                productCode = product.productcode,
                productType = product.producttype,
                count = Grant(player, product),
                limitCooltime = player.LimitOf(product).limitCooltime,
            },
        };
    }

    public static ToC_adwatchforproduct adwatchforproduct(Player player, ToS_adwatchforproduct request)
    {
        var product = player.Product(request.productCode);
        Refusal.Unless(product.productcode == "HEART_COIN", "no ad lifts this limit");
        player.LiftLimit(product);
        return new() { sellInfo = player.LimitOf(product) };
    }

    /// <returns>The new total of an item, or how much of anything else was given.</returns>
    static int Grant(Player player, SellData product)
    {
        int count = product.chargecount + product.freecount;
        switch (product.item_type)
        {
            case "HEART":
                Refusal.Unless(player.UnlimitedHearts == 0, "hearts are unlimited");
                Refusal.Unless(player.HeartCount + count <= player.Settings.Value("heart_max"), "hearts would be wasted");
                player.AddHearts(count);
                return count;
            case "ITEM" or "BOOST":
                Refusal.Unless(player.Items[product.item_code] + count <= Items.Max, $"too many {product.item_code}");
                player.Items[product.item_code] += count;
                return player.Items[product.item_code];
            default:
                player.Give(product.item_type, product.item_code, count);
                return count;
        }
    }

    extension(Player player)
    {
        SellData Product(string code) => player.Tables.sellData.GetValueOrDefault(code)
            ?? throw new Refusal(Refusal.General, $"there is no product {code}");
    }
}
