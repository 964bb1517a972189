using Zuno.Protocol;
using Zuno.Tables;

namespace Zuno.Server;

/// <summary>Products that can be bought only so often within their cool time.</summary>
static class ProductLimits
{
    extension(Player player)
    {
        /// <summary>All of them, also those never bought: the client counts only what it is told of.</summary>
        public List<SellInfoCoolTime> LimitedProducts() =>
            [.. player.Tables.sellData.Values.Where(static product => product.purchase_limit > 0).Select(player.LimitOf)];

        public SellInfoCoolTime LimitOf(SellData product)
        {
            var bought = player.Bought(product);
            return new SellInfoCoolTime
            {
                productCode = product.productcode,
                buyCount = bought.Count,
                limitCooltime = bought.Limit.Left(player.Now),
                adCooltime = bought.Ad.Left(player.Now),
                packetTime = player.Now,
            };
        }

        /// <summary>Refuses when the limit is reached.</summary>
        public void CountPurchase(SellData product)
        {
            if (product.purchase_limit == 0)
                return;
            var bought = player.Bought(product);
            Refusal.Unless(bought.Count < product.purchase_limit, $"{product.productcode} is sold out");
            if (bought.Count++ == 0)
                bought.Limit.Start(player.Now, product.purchase_limitcooltime);
            player.Get<Purchases>().Limited[product.productcode] = bought;
        }

        LimitedProduct Bought(SellData product)
        {
            var bought = player.Get<Purchases>().Limited.GetValueOrDefault(product.productcode);
            return bought == null || bought.Limit.IsOver(player.Now) ? new LimitedProduct { Ad = bought?.Ad ?? new() } : bought;
        }

        /// <summary>An ad lets the player buy the product again at once.</summary>
        public void LiftLimit(SellData product)
        {
            var bought = player.Bought(product);
            Refusal.Unless(bought.Ad.IsOver(player.Now), "no ad yet");
            bought = player.Get<Purchases>().Limited[product.productcode] = new LimitedProduct();
            bought.Ad.Start(player.Now, player.Settings.Value("ad_shop_cooltime"));
        }
    }
}
