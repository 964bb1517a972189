using Zuno.Protocol;
using Zuno.Tables;

namespace Zuno.Game;

/// <summary>What goods bring, and for how much.</summary>
static class GoodsContents
{
    extension(SellData goods)
    {
        /// <summary>With what comes on top.</summary>
        public EventReward Thing => new() { rewardType = goods.item_type, rewardCode = goods.item_code, rewardCount = goods.chargecount + goods.freecount };

        public PriceTag Tag => PriceTag.Of(goods.pricetype, goods.price, goods.productcode);
    }
}
