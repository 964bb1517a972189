using Zuno.Protocol;
using Zuno.Tables;

namespace Zuno.Server;

/// <summary>The shop's goods of the day, and something for watching an ad.</summary>
static class DailyShop
{
    /// <summary>The lists from which the deals are drawn, in their order, each with its price.</summary>
    const string DealLists = "G_DAILY_";

    const string ForAds = "G_AD_SHOP";

    /// <summary>The number of an offer tells its day too.</summary>
    const int MostDeals = 100;

    public static ToC_shop shop(Player player, ToS_shop request)
    {
        player.SeePackages();
        return new()
        {
            packageGroups = player.PackageGroups(),
            dailyGoods = [.. player.Deals(player.DayNumber).Select((_, index) => player.Deal(player.DayNumber, index))],
            dgCooltime = player.DayLeft,
            dailyAdGoods = Shown(new ShopDailyAdGoods(), player.ForAd),
            adCooltime = player.AdWait,
        };
    }

    public static ToC_purchasedailygoods purchasedailygoods(Player player, ToS_purchasedailygoods request)
    {
        var (day, index) = Math.DivRem(request.dgNo, MostDeals);
        Refusal.Unless(player.Sells(day) && index < player.Deals(day).Count, $"{request.dgNo} is none of today's deals");
        var deal = player.Deals(day)[index];
        Refusal.Unless(!deal.IsSold, $"{request.dgNo} is sold out");
        var price = player.Prices[index];
        player.Pay(price.selltype, price.sellcount);
        deal.IsSold = true;
        return new()
        {
            myBuddy = player.Deliver(deal),
            soldGoods = player.Deal(day, index),
            dgCooltime = player.DayLeft,
        };
    }

    public static ToC_purchaseadgoods purchaseadgoods(Player player, ToS_purchaseadgoods request)
    {
        var goods = player.ForAd;
        Refusal.Unless(goods.Wait.IsOver(player.Now), "no ad yet");
        var received = Shown(new ShopDailyAdGoods(), goods);
        player.Deliver(goods);
        player.Draw(player.GachaCode(ForAds), goods);
        goods.Wait.Start(player.Now, player.Settings.Value("ad_shop_cooltime"));
        return new()
        {
            receivedGoods = received,
            dailyAdGoods = Shown(new ShopDailyAdGoods(), goods),
            adCooltime = player.AdWait,
            dgCooltime = player.DayLeft,
        };
    }

    extension(Player player)
    {
        /// <summary>What the lobby's button tells of the shop.</summary>
        public ShopBadge ShopNews() => new()
        {
            shopFree = player.AdWait == 0 || player.Deals(player.DayNumber).Where((deal, index) => !deal.IsSold && player.Prices[index].sellcount == 0).Any(),
            shopNewSale = player.HasNewPackages,
            packageGroups = player.PackageGroups(),
        };

        List<GachaPriceData> Prices => player.Tables.gachaPriceData.FindAll(static row => row.gachacode.StartsWith(DealLists, StringComparison.Ordinal));

        /// <summary>Around midnight the player may still see the goods of the day that ends.</summary>
        bool Sells(int day) => day == player.DayNumber || day == Calendar.Day(player.Now - CoolTime.Tolerance);

        long AdWait => player.Get<AdGoods>().Wait.Left(player.Now);

        AdGoods ForAd
        {
            get
            {
                var goods = player.Get<AdGoods>();
                if (goods.Type == "")
                    player.Draw(player.GachaCode(ForAds), goods);
                return goods;
            }
        }

        List<DailyDeal> Deals(int day)
        {
            var deals = player.On<DailyGoods>(day).Deals;
            if (deals.Count == 0)
                deals.AddRange(player.Prices.Select(price => player.Draw(price.gachacode, new DailyDeal())));
            return deals;
        }

        ShopDailyGoods Deal(int day, int index)
        {
            var (deal, price) = (player.Deals(day)[index], player.Prices[index]);
            return Shown(new ShopDailyGoods
            {
                dgNo = day * MostDeals + index,
                gachaCode = price.gachacode,
                costType = price.selltype,
                costCode = price.selltype,
                costCount = price.sellcount,
                soldOut = deal.IsSold,
            }, deal);
        }

        T Draw<T>(string list, T prize) where T : Prize
        {
            var row = player.Pick(player.Tables.attendData.FindAll(row => row.gachacode == list), static row => row.constant);
            (prize.Type, prize.Code, prize.Count) = (row.resulttype, row.resultcode, row.resultcount);
            return prize;
        }

        /// <summary>Friends come at once, things by mail.</summary>
        CharacterData? Deliver(Prize prize)
        {
            if (prize.Type == "CHAR")
                return player.Meet(prize.Code);
            player.Send(MAIL_TYPE.MT_SHOP_GOODS, prize.Type, prize.Code, prize.Count);
            return null;
        }
    }

    static T Shown<T>(T goods, Prize prize) where T : ShopDailyAdGoods
    {
        (goods.resultType, goods.resultCode, goods.resultCount) = (prize.Type, prize.Code, prize.Count);
        return goods;
    }
}
