using Zuno.Engine;
using Zuno.Protocol;
using Zuno.Tables;

namespace Zuno.Game;

/// <summary>Goods that can be bought only so often before a wait.</summary>
public static class ProductLimits
{
    extension(SellData product)
    {
        /// <summary>How often it was bought since its limit began to count; null for goods that were never counted.</summary>
        public int? BuyCount => product.Sold?.buyCount;

        /// <summary>Seconds until it can be bought again; 0 when it can be bought. A limit whose time is over counts anew.</summary>
        public long LimitSeconds
        {
            get
            {
                if (product.Sold is not { } sold || sold.buyCount < product.purchase_limit)
                    return 0;
                var left = Remaining.Of(sold.limitCooltime, sold.packetTime);
                if (left <= 0)
                    sold.buyCount = 0;
                return Math.Max(0, left);
            }
        }

        /// <summary>Seconds until an ad can lift the limit.</summary>
        public long AdSeconds => product.Sold is { } sold ? Math.Max(0, Remaining.Of(sold.adCooltime, sold.packetTime)) : 0;

        SellInfoCoolTime? Sold => UIManager.instance.list_SellCoolTime.GetValueOrDefault(product.productcode);
    }

    /// <summary>Counts a purchase of which the server told.</summary>
    public static void Count(ZunoProduct bought)
    {
        if (!UIManager.instance.list_SellCoolTime.TryGetValue(bought.productCode, out var sold))
            return;
        sold.limitCooltime = bought.limitCooltime;
        sold.packetTime = World.Current.Time.UnixNow;
        sold.buyCount++;
    }
}
