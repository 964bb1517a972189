using Zuno.Protocol;
using Zuno.Tables;

namespace Zuno.Server;

/// <summary>The news that a player sees. One about an event or a package is there as long as that.</summary>
static class NoticeBoard
{
    const string Atlas = "notice/";

    /// <summary>No notice of the table has this number.</summary>
    const int GachaSign = 1_000;

    extension(Player player)
    {
        /// <summary>Puts the notices into the lobby's reply. A new one is announced, and on its first day some greet the player with their page.</summary>
        public void ShowNotices(ToC_lounge lobby)
        {
            var offers = lobby.shop?.packageGroups?.SelectMany(static group => group.packages ?? []).ToList() ?? [];
            var seen = player.Get<SeenNotices>().Days;
            var today = Calendar.Day(player.Now);
            lobby.bannerList = [];
            lobby.sysBannerEvents = [];
            foreach (var row in player.Realm.ServerTables.notices)
            {
                var run = row.@event == "" ? null : player.Running(row.@event);
                var offer = offers.Find(offer => offer.pgCode == row.package);
                if (row.@event != "" && run == null || row.package != "" && offer == null)
                {
                    seen.Remove(row.id);
                    continue;
                }
                if (seen.TryAdd(row.id, today))
                    lobby.newBannerFlag = 1;
                if (row.greets == 1 && seen[row.id] == today)
                    lobby.sysBannerEvents.Add(row.id);
                lobby.bannerList.Add(player.Notice(row, run, offer));
            }
            lobby.bannerEvents = lobby.bannerList.ConvertAll(static notice => notice.bannerId);
            if (lobby.specialGachaEvent == null)
                return;
            lobby.bannerList.Add(new() { bannerId = GachaSign, imgUrl = player.AddressOf("many_friends") });
            lobby.gachaBannerEvents = [GachaSign];
        }

        /// <summary>The address of a picture, without its language.</summary>
        string AddressOf(string picture) => player.Realm.Address + HttpApplication.PicturePath + Atlas + picture;

        BannerInfo Notice(NoticeData row, EventRun? run, ShopPackages? offer)
        {
            var picture = player.AddressOf(row.picture);
            return new()
            {
                bannerId = row.id,
                imgUrl = picture,
                imgUrl2 = picture + "_detail",
                timeFlag = run == null ? 0 : 1,
                rmnTime = run == null ? 0 : run.End - player.Now,
                pg_code = offer?.pgCode ?? "",
                pg_no = offer?.pgNo ?? 0,
            };
        }
    }
}
