using Zuno.Protocol;
using Zuno.Tables;

namespace Zuno.Server;

/// <summary>Rubies for money; coins, hearts, boosters and items for game currency.</summary>
static class GoodsShop
{
    /// <summary>Products that only tell the price of a continue.</summary>
    const string Continues = "CONTINUE";

    public static ToC_purchasegoods purchasegoods(Player player, ToS_purchasegoods request)
    {
        var product = player.Product(request.productCode);
        Refusal.Unless(product is { coupon_code: "", productgroup: not Continues }, $"{product.productcode} is not for sale");
        var isPaid = product.pricetype == "cash";
        if (isPaid)
            player.TakeReceipt(request.receipt, product.productcode);
        else
            Refusal.Unless(product.purchase == 1 || player.IsOnSale(product), $"{product.productcode} is not for sale now");
        player.CountPurchase(product);
        var waveHearts = player.CountWaveHearts(product);
        if (!isPaid)
            player.Pay(product.pricetype.ToUpperInvariant(), product.price);
        player.UseSale(product);
        return new ToC_purchasegoods
        {
            product = new ZunoProduct
            {
                productCode = product.productcode,
                productType = product.producttype,
                count = isPaid ? player.GivePaidRubies(product) : Grant(player, product),
                limitCooltime = player.LimitOf(product).limitCooltime,
            },
            rubySaleEvent = player.Sale("RUBY"),
            coinSaleEvent = player.Sale("COIN"),
            waveEvent = waveHearts is { } used ? new() { heartApplyCount = used } : null,
        };
    }

    /// <summary>The ticket is used up. Whoever has paid gets the rubies, also when it has left the mailbox meanwhile.</summary>
    public static ToC_purchasesalegoods purchasesalegoods(Player player, ToS_purchasesalegoods request)
    {
        var product = player.Product(request.productCode);
        Refusal.Unless(product.coupon_code != "", $"{product.productcode} needs no ticket");
        player.TakeReceipt(request.receipt, product.productcode);
        player.Mailbox.Mails.RemoveAll(mail => mail.Id == request.mailId && mail.Type == (int)MAIL_TYPE.MT_COUPON_DISCOUNT);
        player.GivePaidRubies(product);
        return new() { gift = player.ShownMails() };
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
        var count = product.chargecount + product.freecount;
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
        /// <summary>What was paid is kept apart from what came on top.</summary>
        /// <returns>Both together.</returns>
        public int GivePaidRubies(SellData product)
        {
            player.Wallet.Ruby.Charged += product.chargecount;
            player.Wallet.Ruby.Free += product.freecount;
            return product.chargecount + product.freecount;
        }

        public SellData Product(string code) => player.Tables.sellData.GetValueOrDefault(code)
            ?? throw new Refusal(Refusal.General, $"there is no product {code}");
    }
}
