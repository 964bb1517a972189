using Zuno.Protocol;

namespace Zuno.Server;

/// <summary>How a play ended.</summary>
readonly record struct Outcome(bool IsCleared, int Stars, int Score, CharacterData? Buddy);

/// <summary>Starts, continues and ends plays of all modes; a mode adds its price, its stage and its rewards.</summary>
static class Plays
{
    /// <summary>More than any stage gives; a report beyond it is cut.</summary>
    const int MostCoins = 3000, MostHearts = 5;

    /// <summary>Seconds that the client's countdowns may be ahead.</summary>
    const int Tolerance = 5;

    /// <summary>What part of the three-star score a second star takes, in percent.</summary>
    const int SecondStarPercent = 75;

    extension(Player player)
    {
        public OpenPlay Play => player.Get<OpenPlay>();

        /// <summary>Opens a play with the playing character; an unfinished one counts as given up.</summary>
        public void Open(OpenPlay play)
        {
            play.Character = player.Characters.Playing;
            player.Set(play);
        }

        /// <summary>The open play, which must be of that mode.</summary>
        public OpenPlay Playing(PlayMode mode)
        {
            Refusal.Unless(player.Play.Mode == mode, $"no open play of mode {mode}");
            return player.Play;
        }

        public void TakeAlong(string charCode)
        {
            Refusal.Unless(player.Owns(charCode), $"{charCode} is not owned");
            player.Characters.Playing = charCode;
        }

        /// <summary>Pays an entry in hearts, with one from the mailbox when asked for.</summary>
        public void PayEntry(int hearts, int useGiftHeart)
        {
            if (useGiftHeart == 1 && hearts > 0)
            {
                player.UseMailedHeart();
                hearts--;
            }
            player.PayHearts(hearts);
        }

        /// <summary>Takes the boosters of a start and tells how many are left of each.</summary>
        public List<ItemInfo> PayBoosters(List<ItemInfo>? boosters, Func<string, bool>? isFree = null)
        {
            var left = new List<ItemInfo>();
            foreach (var booster in boosters ?? [])
            {
                if (booster.itemAmount > 0 || isFree?.Invoke(booster.itemCode) != true)
                    player.Use(booster.itemCode);
                left.Add(new ItemInfo { itemCode = booster.itemCode, itemAmount = player.Items[booster.itemCode] });
            }
            return left;
        }

        public void Use(string itemCode)
        {
            Refusal.Unless(player.Items[itemCode] > 0, $"no {itemCode} left");
            player.Items[itemCode]--;
        }

        /// <summary>Books an item used in play. Nobody waits for the reply, so a missing one is no error.</summary>
        public void UseInPlay(PlayMode mode, ItemInfo? item)
        {
            player.Playing(mode);
            if (item != null && player.Items[item.itemCode] > 0)
                player.Items[item.itemCode]--;
        }

        public int SkillFails => player.Characters.Owned[player.Characters.Playing].SkillFails;

        /// <summary>Seconds until a continue for an ad is possible.</summary>
        public long AdContinueWait => Math.Max(0, player.Progress.AdContinueAt - player.Now);

        /// <summary>The first continue of a play can be had for an ad, once in a while.</summary>
        public int ContinueForAd()
        {
            var play = player.Playing(PlayMode.Normal);
            Refusal.Unless(play.Continues == 0 && player.AdContinueWait <= Tolerance, "no continue for an ad yet");
            player.Progress.AdContinueAt = player.Now + player.Settings.Value("ad_continue_cooltime");
            return ++play.Continues;
        }

        /// <summary>Charges the next continue of a play.</summary>
        /// <returns>How many were taken so far.</returns>
        public int Continue(PlayMode mode, string settingsPrefix)
        {
            var play = player.Playing(mode);
            Refusal.Unless(play.Continues < player.Settings.Value(settingsPrefix + "_CONTINUE_COUNT"), "no continue left");
            player.Pay(player.Settings.Price(settingsPrefix + "_CONTINUE_COST_", play.Continues + 1));
            return ++play.Continues;
        }

        /// <summary>Closes the play and books what every mode brings.</summary>
        public Outcome End(ToS_stageresult report)
        {
            var play = player.Play;
            bool isCleared = report is { missionFlag: 1, stopFlag: 0 };
            int score = Math.Max(0, report.score);
            int stars = isCleared ? player.Stars(play, score) : 0;
            play.Mode = PlayMode.None;

            if (player.Characters.Owned.TryGetValue(play.Character, out var character))
                character.SkillFails = Math.Max(0, report.skillFailCount);
            if (!isCleared)
                return new(false, stars, score, player.Character(play.Character));

            player.Wallet.Coin.Free += player.Settings.Value("clear_coin") + Math.Clamp(report.acqCoin, 0, MostCoins);
            player.Give("HEART", "HEART", Math.Clamp(report.acqHeart, 0, MostHearts));
            return new(true, stars, score, player.Train(play.Character, player.Settings.Value("clear_exp")));
        }

        /// <summary>One star for any clear, two and three by the stage's three-star score.</summary>
        int Stars(OpenPlay play, int score) => player.Realm.Stage(play.Episode, play.Record)?.star3point switch
        {
            null => 1,
            { } full when score >= full => 3,
            { } full when score * 100L >= (long)full * SecondStarPercent => 2,
            _ => 1,
        };
    }
}
