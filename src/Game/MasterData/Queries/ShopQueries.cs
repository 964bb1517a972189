using Zuno.Tables;
using static Zuno.Game.TableQueries;

namespace Zuno.Game;

/// <summary>Products, sale events, promotions and prices.</summary>
public static class ShopQueries
{
    internal const int OnSale = 1;

    extension(MasterData data)
    {
        /// <summary>The products of a type on sale, coupon products included.</summary>
        public List<SellData> GetSellDataList(string productType) => data.Products(row => row.purchase == OnSale && row.producttype == productType);

        /// <summary>The products of a group, on sale or not.</summary>
        public List<SellData>? GetSellDataListFromProductGroup(string productGroup) =>
            data.sellData == null ? null : data.Products(row => Is(row.productgroup, productGroup));

        public SellData? GetSellDataByCode(string? productCode) => Row(data.sellData, productCode);

        /// <summary>The first product of a type on sale; it answers for price, sale value and code of the whole type.</summary>
        public SellData? GetSellData(string productType) =>
            data.sellData.Values.FirstOrDefault(row => row.purchase == OnSale && row.producttype == productType);

        public int GetEnablePrice(string productType) => data.GetSellData(productType)?.price ?? 0;

        /// <summary>The sale value that screens show.</summary>
        public int GetSaleValue(string productType) => data.GetSellData(productType)?.bonuspoint ?? 0;

        public string GetSaleProductCode(string productType) => data.GetSellData(productType)?.productcode ?? "";

        public string GetEventSellProductGroup(string eventCode) => data.eventSellData.Find(row => row.eventcode == eventCode)?.productgroup ?? "";

        /// <summary>The text key of the sale's bubble.</summary>
        public string GetEventSellStringKey(string eventCode) => data.eventSellData.Find(row => row.eventcode == eventCode)?.stringkey ?? "";

        public NRStageData? GetNRStageData(string? key) => Row(data.nrStageData, key);

        public PromotionData? GetPromotionData(string? promotionCode) => promotionCode == "" ? null : Row(data.promotionData, promotionCode);

        internal List<SellData> Products(Func<SellData, bool> selects) => [.. data.sellData.Values.Where(selects)];
    }

    extension(SellData row)
    {
        /// <summary>Sold only to owners of a discount coupon.</summary>
        public bool IsCoupon => !string.IsNullOrEmpty(row.coupon_code);
    }
}
