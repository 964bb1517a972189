using Zuno.Protocol;

namespace Zuno.Server;

/// <summary>Starts plays of all modes, and takes what is used in them.</summary>
static class PlayEntries
{
    extension(Player player)
    {
        public OpenPlay Play => player.Get<OpenPlay>();

        /// <summary>Takes the price and opens the play; an unfinished one counts as given up.</summary>
        /// <param name="isFree">Which boosters cost nothing.</param>
        /// <returns>The boosters with what is left of them.</returns>
        public List<ItemInfo> Start(
            OpenPlay play, string charCode, List<ItemInfo>? boosters, int hearts, int useGiftHeart, Func<string, bool>? isFree = null)
        {
            Refusal.Unless(player.Owns(charCode), $"{charCode} is not owned");
            if (useGiftHeart == 1 && hearts > 0 && player.UnlimitedHearts == 0)
                player.TakeMailedHeart();
            play.CostHeart = player.PayHearts(hearts);
            play.IsEasier = player.ComebackLeft > 0;
            var left = (boosters ?? []).ConvertAll(booster => player.PayBooster(booster, isFree));
            player.Did(Deed.Booster, left.Count);
            // Whoever cheers in a round stays out of the team.
            if (play.Mode != PlayMode.CheerUp)
                player.Characters.Playing = charCode;
            play.Character = charCode;
            player.Set(play);
            return left;
        }

        /// <summary>The open play, which must be of that mode.</summary>
        public OpenPlay Playing(PlayMode mode)
        {
            Refusal.Unless(player.Play.Mode == mode, $"no open play of mode {mode}");
            return player.Play;
        }

        /// <summary>Failed skill attempts in a row of the character that plays.</summary>
        public int SkillFails => player.Characters.Owned.GetValueOrDefault(player.Play.Character)?.SkillFails ?? 0;

        /// <summary>Books an item used in play. Nobody waits for the reply, so a missing one is no error.</summary>
        public void UseInPlay(PlayMode mode, ItemInfo? item)
        {
            player.Playing(mode);
            if (item == null)
                return;
            player.Did(Deed.Item);
            if (player.Items[item.itemCode] > 0)
                player.Items[item.itemCode]--;
        }

        /// <summary>An amount of 0 asks for a free one.</summary>
        ItemInfo PayBooster(ItemInfo booster, Func<string, bool>? isFree)
        {
            if (booster.itemAmount > 0 || isFree?.Invoke(booster.itemCode) != true)
            {
                Refusal.Unless(player.Items[booster.itemCode] > 0, $"no {booster.itemCode} left");
                player.Items[booster.itemCode]--;
            }
            return new ItemInfo { itemCode = booster.itemCode, itemAmount = player.Items[booster.itemCode] };
        }
    }
}
