using Zuno.Protocol;
using Zuno.Tables;

namespace Zuno.Server;

/// <summary>Who comes out of the gacha.</summary>
static class CharacterDraws
{
    extension(Player player)
    {
        /// <summary>Draws from a list whose rows name a tier, and whether it should be somebody new: "NEW_2", "ANY_1".</summary>
        public CharacterData Draw(string list)
        {
            var (kind, tier) = player.DrawKind(list);
            var missing = player.Missing(tier);
            return player.Meet(player.OneOf(kind == "NEW" && missing.Count > 0 ? missing : player.Known(tier, missing)));
        }

        /// <summary>Draws somebody new of any tier, as long as anybody is missing.</summary>
        public CharacterData DrawNew(string list)
        {
            var (_, drawn) = player.DrawKind(list);
            var tiers = player.Tables.charGradeData.Keys.OrderBy(tier => tier != drawn);
            var friends = tiers.Select(tier => player.Missing(tier)).FirstOrDefault(static missing => missing.Count > 0);
            return player.Meet(player.OneOf(friends ?? player.InGacha(drawn)));
        }

        /// <summary>Draws from the friends of the limited gacha; those that the player lacks come first.</summary>
        public CharacterData DrawLimited(string list)
        {
            var rows = player.Tables.gachaLimitedData.FindAll(row => row.gachacode == list);
            var missing = rows.FindAll(row => !player.Owns(row.resultcode));
            return player.Meet(player.Pick(missing.Count > 0 ? missing : rows, static row => row.constant).resultcode);
        }

        (string Kind, int Tier) DrawKind(string list)
        {
            var drawn = player.Pick(player.Tables.gachaInfoData.FindAll(row => row.gachacode == list), static row => row.constant);
            var parts = drawn.resulttype.Split('_');
            return (parts[0], int.Parse(parts[1]));
        }

        List<CharInfoData> InGacha(int tier) =>
            [.. player.Tables.charInfoData.Values.Where(row => row is { active: 1, gacha: 1 } && row.tier == tier)];

        /// <summary>Whom the player lacks of the first set that isn't complete.</summary>
        List<CharInfoData> Missing(int tier) => player.InGacha(tier).FindAll(row => !player.Owns(row.charcode))
            .GroupBy(player.Order).MinBy(static set => set.Key)?.ToList() ?? [];

        /// <summary>Whom players meet by now: friends come set by set, so that somebody new is left for later weeks.</summary>
        /// <param name="missing">Of the set that they collect.</param>
        List<CharInfoData> Known(int tier, List<CharInfoData> missing) =>
            missing is [var next, ..] ? player.InGacha(tier).FindAll(row => player.Order(row) <= player.Order(next)) : player.InGacha(tier);

        int Order(CharInfoData friend) => player.Tables.setEffectData[friend.setid].setorder;

        string OneOf(List<CharInfoData> friends) => friends[player.Realm.Random.Next(friends.Count)].charcode;

        /// <summary>Draws a row by its weight.</summary>
        public T Pick<T>(List<T> rows, Func<T, int> weight)
        {
            var drawn = player.Realm.Random.Next(rows.Sum(weight));
            return rows.First(row => (drawn -= weight(row)) < 0);
        }
    }
}
