using Zuno.Protocol;
using Zuno.Tables;

namespace Zuno.Server;

/// <summary>Gifts that are drawn from a list of the tables.</summary>
static class GiftLists
{
    extension(Player player)
    {
        /// <summary>The rows of a list in their order.</summary>
        /// <param name="list">The name of the list, such as "G_SPIN".</param>
        public List<DBAttendData> GiftList(string list)
        {
            var code = player.Tables.gachaConfigData[list].gacha_code;
            return player.Tables.attendData.FindAll(row => row.gachacode == code);
        }

        /// <summary>Draws from a list and books it at once.</summary>
        /// <param name="list">The name of the list, such as "G_AD_MAIL".</param>
        public EventReward GiveFrom(string list)
        {
            var gift = player.Pick(player.GiftList(list), static row => row.constant);
            return player.Give(gift.resulttype, gift.resultcode, gift.resultcount);
        }
    }
}
