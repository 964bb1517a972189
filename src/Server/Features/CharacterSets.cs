using Zuno.Protocol;
using Zuno.Tables;

namespace Zuno.Server;

/// <summary>Whoever owns all characters of a set gets its gift again and again.</summary>
static class CharacterSets
{
    const int HourSeconds = 3600;

    /// <summary>What the codes of set effects begin with; the gift's own code follows.</summary>
    const string Gives = "PRODUCE_";

    enum Gift { None = 0, Ready, Coming }

    public static ToC_buddysetreward buddysetreward(Player player, ToS_buddysetreward request)
    {
        var ready = player.Sets.Where(set => request.sets?.Contains(set.setid) == true && player.GiftOf(set) == Gift.Ready).ToList();
        Refusal.Unless(ready.Count > 0, "no set has its gift ready");
        foreach (var set in ready)
        {
            var code = set.skillcode[Gives.Length..];
            player.Send(MAIL_TYPE.MT_CL_SKILL_RWD, "BOOST", code, set.seteffectvalue_1);
            player.NextGift(set).Start(player.Now, set.seteffectvalue_2 * HourSeconds);
        }
        return new() { sets = [.. ready.Select(set => new SetEffectTime { setId = set.setid, rmnTime = player.NextGift(set).Left(player.Now) })] };
    }

    extension(Player player)
    {
        /// <summary>The sets of which the player has somebody.</summary>
        public List<CollectionData> Collection() => [.. player.Sets.Select(player.Record).Where(static set => set.characters is [_, ..])];

        public int ReadyGifts => player.Sets.Count(set => player.GiftOf(set) == Gift.Ready);

        /// <summary>The next gift that is on its way, if any.</summary>
        public SetEffectTime? ComingGift => player.Sets.Where(set => player.GiftOf(set) == Gift.Coming)
            .Select(set => new SetEffectTime { setId = set.setid, rmnTime = player.NextGift(set).Left(player.Now) }).MinBy(static gift => gift.rmnTime);

        IEnumerable<SetEffectData> Sets => player.Tables.setEffectData.Values.Where(static set => set is { active: 1, settype: not 0 });

        CollectionData Record(SetEffectData set) => new()
        {
            setId = set.setid,
            tierNo = set.tier,
            skillCode = set.skillcode,
            rwdState = (int)player.GiftOf(set),
            rwdCount = set.seteffectvalue_1,
            rwdInterval = set.seteffectvalue_2 * HourSeconds,
            rmnTime = player.GiftOf(set) == Gift.Coming ? player.NextGift(set).Left(player.Now) : 0,
            characters = [.. player.Members(set).Where(player.Owns)],
        };

        Gift GiftOf(SetEffectData set) =>
            !player.Members(set).All(player.Owns) ? Gift.None : player.NextGift(set).IsOver(player.Now) ? Gift.Ready : Gift.Coming;

        IEnumerable<string> Members(SetEffectData set) =>
            player.Tables.charInfoData.Values.Where(row => row.active == 1 && row.setid == set.setid).Select(static row => row.charcode);

        CoolTime NextGift(SetEffectData set)
        {
            if (!player.Characters.NextGifts.TryGetValue(set.setid, out var next))
                player.Characters.NextGifts.Add(set.setid, next = new());
            return next;
        }
    }
}
