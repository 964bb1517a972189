using Zuno.Protocol;

namespace Zuno.Server;

/// <summary>A guest is on the way: a small gift on each day until he comes to stay. The first one is GIMO, later ones are friends whom the player lacks.</summary>
static class GimoVisit
{
    const int FromStage = 4;

    public static ToC_gimoDailyRewards gimoDailyRewards(Player player, ToS_gimoDailyRewards request)
    {
        var visit = player.Get<GimoState>();
        var gifts = player.GiftList("G_GIMO");
        Refusal.Unless(!player.HasGimoGift && visit.Days < gifts.Count - 1, "no gift today");
        var gift = gifts[visit.Days];
        visit.Add(Calendar.Day(player.Now));
        return new() { result = 1, rewards = [player.SendReward(MAIL_TYPE.MT_EVENT, gift.resulttype, gift.resultcode, gift.resultcount, "MT_GIMO_RWD")] };
    }

    extension(Player player)
    {
        bool HasGimoGift => player.Get<GimoState>().Has(Calendar.Day(player.Now));

        /// <summary>On the last day the guest steps in by himself, and the days until the next one are counted.</summary>
        public CollectGimoEvent? GimoInLobby()
        {
            if (player.Progress.Highest < FromStage)
                return null;
            var visit = player.Get<GimoState>();
            var days = player.GiftList("G_GIMO").Count;
            // Nobody came after GIMO once.
            if (visit.Days >= days)
                (visit.Days, visit.Guests) = (0, visit.Guests + 1);
            var guest = visit.Days == days - 1 && !player.HasGimoGift ? player.Welcome(visit) : null;
            var isTaken = player.HasGimoGift;
            return new() { gimo = guest, dday = days - visit.Days - (isTaken ? 0 : 1), isHaveNextGimo = true, isTakenDailyReward = isTaken };
        }

        CharacterData Welcome(GimoState visit)
        {
            var guest = visit.Guests == 0 ? player.Meet(player.GiftList("G_GIMO")[^1].resultcode) : player.DrawNew(player.GachaCode("G_TICKET_NC"));
            visit.Add(Calendar.Day(player.Now));
            (visit.Days, visit.Guests) = (0, visit.Guests + 1);
            return guest;
        }
    }
}
