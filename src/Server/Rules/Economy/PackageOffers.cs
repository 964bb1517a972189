using Zuno.Protocol;
using Zuno.Tables;

namespace Zuno.Server;

/// <summary>The packages that the shop offers to a player. Some come once, some each week, some stay.</summary>
static class PackageOffers
{
    const int DaysInWeek = 7;

    extension(Player player)
    {
        PackageState Packages => player.Get<PackageState>();

        int Week => Calendar.Day(player.Now) / DaysInWeek;

        public List<ShopPackageGroups> PackageGroups()
        {
            var offered = player.Tables.shopPackageData.FindAll(player.IsOffered);
            // The lobby counts the best offer down.
            var best = offered.Where(static row => row.buytype == "limited").MaxBy(static row => row.discountpoint);
            return [.. offered.GroupBy(static row => row.pg_group).Select(group => new ShopPackageGroups
            {
                pgGroup = group.Key,
                pgGroupOrder = player.Tables.shopPackageGroup.Find(row => row.pg_group == group.Key)?.pg_group_order ?? 0,
                packages = [.. group.Select(row => new ShopPackages
                {
                    pgCode = row.pg_code,
                    pgNo = player.Tables.shopPackageData.IndexOf(row) + 1,
                    buyType = row.buytype,
                    rmnTime = player.EndOf(row) is { } end ? end - player.Now : 0,
                    pgOrder = row.pg_order,
                    pgNotice = row == best ? 1 : 0,
                })],
            })];
        }

        public bool IsOffered(DBShopPackageData row) => player.Progress.Highest >= row.conditionvalue_integer
            && player.Packages.Bought.GetValueOrDefault(row.pg_code, -1) != player.TimesOf(row) && !(player.EndOf(row) <= player.Now);

        public bool HasNewPackages => player.Tables.shopPackageData.Exists(row => player.IsOffered(row) && !player.HasSeen(row));

        /// <summary>The player looks at all that is on offer.</summary>
        public void SeePackages()
        {
            foreach (var row in player.Tables.shopPackageData.Where(player.IsOffered))
                player.Packages.Seen[row.pg_code] = player.TimesOf(row);
        }

        public void RememberPurchase(DBShopPackageData row)
        {
            if (row.conditionvalue_text != "ALWAYS")
                player.Packages.Bought[row.pg_code] = player.TimesOf(row);
        }

        bool HasSeen(DBShopPackageData row) => player.Packages.Seen.GetValueOrDefault(row.pg_code, -1) == player.TimesOf(row);

        int TimesOf(DBShopPackageData row) => row.conditionvalue_text == "WEEK" ? player.Week : 0;

        /// <summary>Offers of some days begin when the player has come far enough.</summary>
        long? EndOf(DBShopPackageData row)
        {
            if (row.buytype != "limited")
                return null;
            if (row.conditionvalue_text == "WEEK")
                return Calendar.Midnight((player.Week + 1) * DaysInWeek);
            if (!player.Packages.Offers.TryGetValue(row.pg_code, out var offer))
            {
                player.Packages.Offers.Add(row.pg_code, offer = new());
                offer.Start(player.Now, row.buytime);
            }
            return player.Now + offer.Left(player.Now);
        }
    }
}
