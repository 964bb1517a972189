using Zuno.Protocol;
using Zuno.Tables;

namespace Zuno.Server;

/// <summary>Days on which rubies or coins bring more, for one purchase each.</summary>
static class BonusSales
{
    extension(Player player)
    {
        /// <param name="goods">"RUBY" or "COIN".</param>
        /// <returns>None when the player has used it.</returns>
        public SellBonusEvent? Sale(string goods) => player.Running("EV_SALE_" + goods) is { } run && !player.Get<SaleState>(run.Id).IsUsed
            ? new() { eventCode = run.Code, rmnTime = run.End - player.Now }
            : null;

        public bool IsOnSale(SellData product) => player.Sale(product.producttype) is { } sale
            && player.Tables.eventSellData.Exists(row => row.eventcode == sale.eventCode && row.productgroup == product.productgroup);

        /// <summary>Any purchase of these goods ends it, but for the small one for amethysts.</summary>
        public void UseSale(SellData product)
        {
            if (product.pricetype != "amethyst" && player.Running("EV_SALE_" + product.producttype) is { } run)
                player.Get<SaleState>(run.Id).IsUsed = true;
        }
    }
}
