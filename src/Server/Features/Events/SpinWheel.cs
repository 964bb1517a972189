/*
 * Runs a prize wheel with two separate waits, one for the free spin and one for the spin after an
 * ad. Time is cut into fairs of 14 days, and each fair has its own SpinState, so counts and waits
 * start afresh without a reset. Both kinds of spin go through Spin, which counts, draws and mails
 * the prize. Progress derives from the count whether the bonus waits, logineventreward hands it
 * out on request, and SpinInLobby first mails one left over from the fair seen last.
 */
using Zuno.Protocol;

namespace Zuno.Server;

/// <summary>NIBBET's wheel: free every few hours, once more for an ad. Many spins in one fair bring a gift of their own. There is always a fair.</summary>
static class SpinWheel
{
    const int FairDays = 14;
    /// <summary>
    /// Values of completeFlag; 0 means that there are too few spins for the bonus yet.
    /// </summary>
    const int BonusWaits = 1, BonusTaken = 2;

    public static ToC_logineventscene logineventscene(Player player, ToS_logineventscene request)
    {
        var spins = player.Spins();
        return new()
        {
            cooltime = spins.Free.Left(player.Now), adCooltime = spins.Ad.Left(player.Now), rmnTime = FairLeft(player.Now),
            roulette = [.. player.GiftList("G_SPIN").Select(static slot => new Roulette
            {
                rewardType = slot.resulttype, rewardCode = slot.resultcode, rewardCount = slot.resultcount, icon = slot.resultcode,
            })],
            eventProc = player.Progress(spins),
        };
    }

    public static ToC_logineventproc logineventproc(Player player, ToS_logineventproc request)
    {
        var spins = player.Spins();
        if (!spins.Free.IsOver(player.Now))
            throw new Refusal(Refusal.SpinTooEarly, "the wheel rests");
        // The wait starts before the spin because Spin writes the time left into the reply.
        spins.Free.Start(player.Now, player.Settings.Value("spin_cooltime"));
        return player.Spin(spins, new ToC_logineventproc());
    }

    /// <summary>Only tells that the player went to watch.</summary>
    public static ToC_adbtnpushspinqf adbtnpushspinqf(Player player, ToS_adbtnpushspinqf request)
    {
        var spins = player.Spins();
        return new()
        {
            cooltime = spins.Free.Left(player.Now), adCooltime = spins.Ad.Left(player.Now), rmnTime = FairLeft(player.Now), eventProc = player.Progress(spins),
        };
    }

    public static ToC_adwatchforspinqf adwatchforspinqf(Player player, ToS_adwatchforspinqf request)
    {
        var spins = player.Spins();
        // This wait doesn't depend on the free one, and a spin won here counts towards the bonus
        // like a free one.
        if (!spins.Ad.IsOver(player.Now))
            throw new Refusal(Refusal.SpinTooEarly, "no ad to watch yet");
        spins.Ad.Start(player.Now, player.Settings.Value("spin_ad_cooltime"));
        return player.Spin(spins, new ToC_adwatchforspinqf());
    }

    public static ToC_logineventreward logineventreward(Player player, ToS_logineventreward request)
    {
        var spins = player.Spins();
        // Refuses both too few spins and a bonus already taken, as Progress gives 0 or BonusTaken
        // for them.
        Refusal.Unless(player.Progress(spins).completeFlag == BonusWaits, "no gift waits");
        player.SendBonus(spins);
        return new()
        {
            cooltime = spins.Free.Left(player.Now), adCooltime = spins.Ad.Left(player.Now), rmnTime = FairLeft(player.Now), eventProc = player.Progress(spins),
        };
    }

    extension(Player player)
    {
        public LoginEventData SpinInLobby()
        {
            // Has to run on entering the lobby, because Spins looks at the current fair alone and
            // would miss a bonus from an earlier one.
            player.SettleLastFair();
            var spins = player.Spins();
            return new()
            {
                cooltime = spins.Free.Left(player.Now), rmnTime = FairLeft(player.Now),
                progCount = spins.Spins, completeFlag = player.Progress(spins).completeFlag,
            };
        }

        SpinState Spins() => player.SpinsOf(Fair(player.Now));

        // The number of the fair is part of the key, so a new fair gets a state of its own and the
        // old one can still be read by SettleLastFair.
        SpinState SpinsOf(int fair) => player.Get<SpinState>($"fair {fair}");

        /// <summary>A gift that waited when the fair was over comes by mail.</summary>
        void SettleLastFair()
        {
            var (last, now) = (player.Get<LastFair>(), Fair(player.Now));
            // Number 0 means that no fair was noted yet. If the lobby was last seen in fair 7 and
            // it is now fair 9, fair 7 is checked and 9 is noted. A bonus already taken gives
            // BonusTaken and isn't sent again.
            if (last.Number != now && last.Number > 0 && player.SpinsOf(last.Number) is var spins && player.Progress(spins).completeFlag == BonusWaits)
                player.SendBonus(spins);
            last.Number = now;
        }

        void SendBonus(SpinState spins)
        {
            // This mark is what makes Progress answer BonusTaken, so the same fair can't pay its
            // bonus twice.
            spins.HasBonus = true;
            var bonus = player.GiftList("G_SPIN_BONUS")[0];
            player.SendReward(MAIL_TYPE.MT_EVENT, bonus.resulttype, bonus.resultcode, bonus.resultcount, "MT_SPIN_RWD");
        }

        // HasBonus is looked at before the count, which stays at or above max after the claim.
        // With a max of 10, 9 spins give 0, 10 give BonusWaits, and 13 still show 10 of 10.
        EventProc Progress(SpinState spins)
        {
            var max = player.Settings.Value("spin_bonus_count");
            var bonus = player.GiftList("G_SPIN_BONUS")[0];
            return new()
            {
                procCount = Math.Min(spins.Spins, max), max = max,
                rewardType = bonus.resulttype, rewardCode = bonus.resultcode, rewardCount = bonus.resultcount,
                completeFlag = spins.HasBonus ? BonusTaken : spins.Spins >= max ? BonusWaits : 0,
            };
        }

        T Spin<T>(SpinState spins, T reply) where T : ToC_logineventproc
        {
            // Counted first, so that the progress in the reply includes this spin.
            spins.Spins++;
            player.Did(Deed.Spin);
            var slots = player.GiftList("G_SPIN");
            var won = player.Pick(slots, static slot => slot.constant);
            player.SendReward(MAIL_TYPE.MT_EVENT, won.resulttype, won.resultcode, won.resultcount, "MT_SPIN_RWD");
            // The client gets the place of the prize in G_SPIN, the same list and order that
            // logineventscene sends as roulette. Sorting or filtering one of them alone would
            // point to the wrong slot.
            reply.resultOfRoulette = slots.IndexOf(won);
            (reply.cooltime, reply.adCooltime, reply.rmnTime) = (spins.Free.Left(player.Now), spins.Ad.Left(player.Now), FairLeft(player.Now));
            reply.eventProc = player.Progress(spins);
            return reply;
        }
    }

    /// <summary>
    /// Whole-number division puts days 28 to 41 into fair 2.
    /// </summary>
    static int Fair(long now) => Calendar.Day(now) / FairDays;

    /// <summary>
    /// Counts to the midnight that begins the next fair: in fair 2 that is day (2 + 1) * 14 = 42.
    /// </summary>
    static long FairLeft(long now) => Calendar.Midnight((Fair(now) + 1) * FairDays) - now;
}
