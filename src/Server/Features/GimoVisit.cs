using Zuno.Protocol;

namespace Zuno.Server;

/// <summary>GIMO is on his way: a small gift on each day until he comes to stay.</summary>
static class GimoVisit
{
    const int FromStage = 4;

    public static ToC_gimoDailyRewards gimoDailyRewards(Player player, ToS_gimoDailyRewards request)
    {
        var visit = player.Get<GimoState>();
        Refusal.Unless(!player.HasGimoGift && visit.Days < player.GiftList("G_GIMO").Count, "no gift today");
        var gift = player.GiftList("G_GIMO")[visit.Days];
        (visit.Days, visit.LastDay) = (visit.Days + 1, Calendar.Day(player.Now));
        return new() { result = 1, rewards = [player.SendReward(MAIL_TYPE.MT_EVENT, gift.resulttype, gift.resultcode, gift.resultcount)] };
    }

    extension(Player player)
    {
        bool HasGimoGift => player.Get<GimoState>().LastDay == Calendar.Day(player.Now);

        /// <summary>On the last day he steps in by himself.</summary>
        public CollectGimoEvent? GimoInLobby()
        {
            var visit = player.Get<GimoState>();
            var gifts = player.GiftList("G_GIMO");
            if (visit.Days >= gifts.Count || player.Progress.Highest < FromStage)
                return null;
            var isTaken = player.HasGimoGift;
            var record = new CollectGimoEvent { dday = gifts.Count - visit.Days - (isTaken ? 0 : 1), isHaveNextGimo = true, isTakenDailyReward = isTaken };
            if (record.dday > 0 || isTaken)
                return record;
            (visit.Days, visit.LastDay) = (gifts.Count, Calendar.Day(player.Now));
            (record.gimo, record.isHaveNextGimo, record.isTakenDailyReward) = (player.Meet(gifts[^1].resultcode), false, true);
            return record;
        }
    }
}
