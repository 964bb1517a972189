using Zuno.Protocol;
using Zuno.Tables;

namespace Zuno.Server;

/// <summary>Surprise parties for some stages. The presents come by mail.</summary>
static class Parties
{
    extension(Player player)
    {
        public EventPromotion? Celebrate(int stage)
        {
            var party = player.Tables.promotionData.Values.FirstOrDefault(row => row is { active: 1, promotion_group: "PARTY" } && row.conditionvalue1 == stage);
            if (party == null)
                return null;
            foreach (var (type, code, count) in party.Gifts())
                player.Send(MAIL_TYPE.MT_EVENT, type, code, count, "MT_PARTY_RWD");
            return new() { promotionCode = party.promotion_code };
        }
    }
}
