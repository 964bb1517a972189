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
        public int? BuyCount => Find(product.productcode)?.buyCount;

        /// <summary>Seconds until it can be bought again; 0 when it can be bought.</summary>
        public long LimitSeconds => Find(product.productcode) is { } sold && sold.buyCount >= product.purchase_limit ? SecondsLeft(sold) : 0;

        /// <summary>Seconds until an ad can lift the limit.</summary>
        public long AdSeconds => Find(product.productcode) is { } sold ? Math.Max(0, Remaining.Of(sold.adCooltime, sold.packetTime)) : 0;
    }

    /// <summary>Counts a purchase of which the server told.</summary>
    public static void Count(ZunoProduct bought)
    {
        if (Find(bought.productCode) is not { } sold)
            return;
        sold.limitCooltime = bought.limitCooltime;
        sold.packetTime = World.Current.Time.UnixNow;
        sold.buyCount++;
    }

    /// <summary>What was bought of a product. When the time of its limit is over, it counts anew.</summary>
    static SellInfoCoolTime? Find(string productCode)
    {
        if (UIManager.instance.list_SellCoolTime.GetValueOrDefault(productCode) is not { } sold)
            return null;
        if (SecondsLeft(sold) == 0)
            sold.buyCount = 0;
        return sold;
    }

    static long SecondsLeft(SellInfoCoolTime sold) => Math.Max(0, Remaining.Of(sold.limitCooltime, sold.packetTime));
}
