using Zuno.Tables;

namespace Zuno.Game;

/// <summary>Fills the list of goods that the shop screens show. Products that need a coupon aren't among them.</summary>
public static class GoodsQueries
{
    const string Ruby = "RUBY";
    const int PremiumPass = 1;

    static List<SellData> Goods => UIManager.instance.list_GoodsData;

    extension(MasterData data)
    {
        /// <summary>The products of a type on sale. While a premium pass runs, rubies are sold at its prices.</summary>
        /// <param name="isPurchaseAddProduct">Leaves the prices of the pass out.</param>
        public void GetListSellData(string productType, bool isPurchaseAddProduct)
        {
            Goods.Clear();
            Goods.AddRange(data.GetSellDataList(productType).Where(static row => !row.IsCoupon));
            if (!isPurchaseAddProduct && productType == Ruby && PassEvent.Record.Now is { znpassType: PremiumPass } pass)
                data.GetListZnPassSellData(Ruby, data.znPassData[pass.znpassId].premium_sell_group);
        }

        /// <summary>The goods of a sale: first what costs amethysts, the last one in front, then the products of its group.</summary>
        public void GetListEventSellData(string productType, string productGroup)
        {
            Goods.Clear();
            foreach (var row in data.sellData.Values.Where(static row => !row.IsCoupon))
            {
                if (row.producttype == productType && row.pricetype == "amethyst")
                    Goods.Insert(0, row);
                if (row.productgroup == productGroup)
                    Goods.Add(row);
            }
        }

        /// <summary>The same for the sale of the pass. The goods shown before it are kept.</summary>
        public void GetListZnPassSellData(string productType, string productGroup)
        {
            UIManager.instance.list_ZnPassPrevGoodsData = [.. Goods];
            data.GetListEventSellData(productType, productGroup);
        }
    }
}
