using Zuno.Protocol;

namespace Zuno.Game;

/// <summary>Everything that the tables price in money. Goods of sales are among them, since a sale may begin at any time.</summary>
static class StoreCatalogue
{
    const string Money = "cash";

    public static List<StoreProduct> All
    {
        get
        {
            var data = MasterData.instance;
            return
            [
                .. data.sellData.Values.Where(static row => row.pricetype == Money || row.IsCoupon).Select(static row => new StoreProduct(row.productcode, row.price_dollar,
                    row.billing_code_ios, row.billing_code_android, [row.Thing])),
                .. (data.shopPackageData ?? []).Where(static row => IsSold(row.pricetype, row.billing_code_ios, row.billing_code_android)).Select(static row =>
                    new StoreProduct(row.pg_code, row.price, row.billing_code_ios, row.billing_code_android, PackageReward.ContentOf(row), row.stringkeytitle)),
                .. (data.roomPackageData ?? []).Where(static row => IsSold(row.pricetype, row.billing_code_ios, row.billing_code_android)).Select(static row =>
                    new StoreProduct(row.pg_code, row.price, row.billing_code_ios, row.billing_code_android, [.. row.Products().Select(static code => Thing("DECO_ITEM", code))], row.stringkeytitle)),
                .. (data.znPassPremiumData ?? []).Where(static row => IsSold(row.pricetype, row.billing_code_ios, row.billing_code_android)).Select(static row =>
                    new StoreProduct(row.pg_code, row.price, row.billing_code_ios, row.billing_code_android, [Thing("ZNPOINT", "ZNPOINT")], row.upgrade_lv > 0 ? "PASS_JUMP" : "PASS_PLAIN")),
            ];
        }
    }

    static bool IsSold(string priceType, string appleCode, string googleCode) => priceType == Money && appleCode != "" && googleCode != "";

    static EventReward Thing(string type, string code) => new() { rewardType = type, rewardCode = code, rewardCount = 1 };
}
