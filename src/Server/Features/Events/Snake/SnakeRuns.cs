/*
 * Sells runs of a medal game and lets the medals be exchanged for gifts. minigamestart takes the
 * price and sets RunSince, which minigamecontinue and minigameend need through OpenSnake; the end
 * checks the score, books it and sets RunSince back to 0. Win adds medals to two counts in
 * SnakeState: TotalMedals feeds the ranking, while Medals is the balance that minigameexchange
 * spends. minigamegain hands out coins, medals or buff time for ads or a price. Ad waits are kept
 * per ad code and go through Watch.
 */
using Zuno.Protocol;

namespace Zuno.Server;

/// <summary>The snake event: runs for coins, their medals, and what medals bring.</summary>
static class SnakeRuns
{
    const string Event = "EV_MINIGAME";
    /// <summary>
    /// Sets the upper limit of a believable score in minigameend, together with the shortest step.
    /// </summary>
    const int MedalsPerStep = 2;

    /// <summary>The clock may have been set during a run, so it may have lasted as long as this in any case.</summary>
    const int UncertainSeconds = 600;

    /// <summary>
    /// Each code is both the key of its wait in state.Ads and the name of the setting that holds
    /// the length of the wait.
    /// </summary>
    static readonly string[] ads = ["AD_MG_BUFF", "AD_MG_CONTINUE", "AD_MG_CHANCE", "AD_MG_COIN", "AD_MG_GIFT"];

    public static ToC_minigamescene minigamescene(Player player, ToS_minigamescene request)
    {
        var run = player.LastSnake() ?? throw new Refusal(Refusal.SnakeOver);
        var state = player.Get<SnakeState>(run.Id);
        // The welcome coins are paid on the first visit alone, as Joined is set right after.
        // Joined also lets LastSnake find this run after its end.
        if (!state.Joined)
            player.Give("COIN", "COIN", player.Settings["MG_STARTGET_COIN"].CostCount);
        state.Joined = true;
        var (top, own) = player.SnakeRanking(run, state);
        return new ToC_minigamescene
        {
            eventCode = run.Code,
            rmnTime = Math.Max(0, run.End - player.Now),
            totalMedal = state.TotalMedals,
            nowMedal = state.Medals,
            buffs = state.DoubleMedals.Left(player.Now) > 0 ? [player.SnakeBuff(state)] : [],
            ads = [.. ads.Select(ad => player.SnakeAd(state, ad))],
            gifts = [.. state.Gifts.Select(static taken => new MiniGameGift { giftid = taken.Key, exchangeCnt = taken.Value })],
            topRanking = top,
            myRanking = own,
        };
    }

    public static ToC_minigamestart minigamestart(Player player, ToS_minigamestart request)
    {
        var run = player.RunningSnake();
        var state = player.Get<SnakeState>(run.Id);
        // Starting again while a run is open pays again and replaces that run, with its continues
        // back at 0.
        player.Pay(player.Settings["MG_PLAY_COIN"]);
        (state.RunSince, state.Continues) = (player.Now, 0);
        return new() { eventCode = run.Code, bestScore = state.BestScore, totalMedal = state.TotalMedals, nowMedal = state.Medals };
    }

    public static ToC_minigamecontinue minigamecontinue(Player player, ToS_minigamecontinue request)
    {
        var state = player.OpenSnake();
        // Continues counts from 0 but the prices are numbered from 1, so the first continue asks
        // for price 1. The count goes up after the ad or the payment, so an ad that still has to
        // wait uses up no continue.
        Refusal.Unless(state.Continues < player.Settings.Value("MG_CONTINUE_COUNT"), "no continue left");
        if (request.isWatchAd)
            player.Watch(state, "AD_MG_CONTINUE");
        else
            player.Pay(player.Settings.Numbered("MG_CONTINUE_COST_", state.Continues + 1));
        return new() { continueCnt = ++state.Continues };
    }

    /// <summary>A run that began in time may end later.</summary>
    public static ToC_minigameend minigameend(Player player, ToS_minigameend request)
    {
        var state = player.OpenSnake();
        // The elapsed time is raised to at least 600 seconds, which also covers a clock that was
        // set back. If the shortest step were 0.1 seconds, a run of 90 seconds would count as 600,
        // giving 6000 steps and a limit of 12000 medals.
        var steps = Math.Max(player.Now - state.RunSince, UncertainSeconds) / player.ShortestStep();
        Refusal.Unless(request.score >= 0 && request.score <= steps * MedalsPerStep, $"{request.score} medals are too many");
        // The limit above applies to the medals before they are multiplied. Multiply has to run
        // before RunSince is cleared: if its ad still has to wait, it throws and the run stays
        // open for another try.
        var score = request.score * player.Multiply(state, request);
        // Closes the run, so a second end for it is refused by OpenSnake.
        state.RunSince = 0;
        state.BestScore = Math.Max(state.BestScore, score);
        state.Win(score);
        return new() { totalMedal = state.TotalMedals, nowMedal = state.Medals, newScore = score, bestScore = state.BestScore };
    }

    public static ToC_minigamegain minigamegain(Player player, ToS_minigamegain request)
    {
        // The ad for medals also works after the event has ended, for a player who joined, since
        // medals can still be exchanged then. The other gains need a running event.
        var run = request.gaincode == "GAIN_AD_GIFT" ? player.LastSnake() ?? throw new Refusal(Refusal.SnakeOver) : player.RunningSnake();
        player.TakePart(run);
        var state = player.Get<SnakeState>(run.Id);
        var settings = player.Settings;
        string? ad = null;
        EventReward? reward = null;
        switch (request.gaincode)
        {
            case "GAIN_AD_COIN":
                player.Watch(state, ad = "AD_MG_COIN");
                reward = player.Give("COIN", "COIN", settings["MG_GET_COIN_AD_COUNT"].CostCount);
                break;
            case "GAIN_AD_GIFT":
                player.Watch(state, ad = "AD_MG_GIFT");
                state.Win(settings.Value("MG_GET_MEDAL_AD_COUNT"));
                break;
            case "GAIN_AD_BUFF":
                player.Watch(state, ad = "AD_MG_BUFF");
                player.Extend(state, "MG_MEDAL_BUFF_AD_TIME");
                break;
            case "GAIN_RUBY_BUFF":
                player.Pay(settings["MG_MEDAL_BUFF_RUBY"]);
                player.Extend(state, "MG_MEDAL_BUFF_RUBY_TIME");
                break;
            // Without a cost type this offer doesn't exist, and the code falls through to the
            // refusal in default.
            case "GAIN_GOODS_BUFF" when settings["MG_MEDAL_BUFF_RUBY_LEFT"].CostType != "":
                player.Pay(settings["MG_MEDAL_BUFF_RUBY_LEFT"]);
                player.Extend(state, "MG_MEDAL_BUFF_RUBY_TIME_LEFT");
                break;
            default:
                throw new Refusal(Refusal.General, $"there is no {request.gaincode}");
        }
        // The three codes that end in BUFF return the buff, and the three that set ad return the
        // new wait of that ad. GAIN_AD_BUFF returns both, so a new code has to keep to this
        // ending.
        return new ToC_minigamegain
        {
            gaincode = request.gaincode,
            totalMedal = state.TotalMedals,
            nowMedal = state.Medals,
            buff = request.gaincode.EndsWith("BUFF", StringComparison.Ordinal) ? player.SnakeBuff(state) : null,
            ad = ad == null ? null : player.SnakeAd(state, ad),
            reward = reward,
        };
    }

    /// <summary>Missing medals are bought with rubies, at least those of one.</summary>
    public static ToC_minigameexchange minigameexchange(Player player, ToS_minigameexchange request)
    {
        var run = player.LastSnake() ?? throw new Refusal(Refusal.SnakeOver);
        var state = player.Get<SnakeState>(run.Id);
        var gifts = player.EventText(run.Code, "MG_GIFT");
        var gift = player.Tables.miniGameGiftData.Find(row => row.mg_gift_reward == gifts && row.mg_giftid == request.giftid)
            ?? throw new Refusal(Refusal.General, $"there is no gift {request.giftid}");
        // A gift never taken has no entry and counts as 0.
        var taken = state.Gifts.GetValueOrDefault(gift.mg_giftid);
        Refusal.Unless(taken < gift.limitcount, "this gift is used up");
        var missing = gift.needcakecount - state.Medals;
        if (missing > 0)
        {
            // The price is rounded up to whole rubies, and at least one ruby's worth is bought.
            // With 50 medals per ruby, lacking 30 buys 50 for 1 ruby and leaves 20 after the
            // exchange; lacking 120 buys 120 for (120 + 49) / 50 = 3 rubies and leaves 0.
            int medalsPerRuby = player.Settings.Value("MG_MEDAL_RUBY"), bought = Math.Max(missing, medalsPerRuby);
            player.Pay("RUBY", (bought + medalsPerRuby - 1) / medalsPerRuby);
            state.Medals += bought;
        }
        // Can't go below zero, as any shortfall was added just before. TotalMedals stays
        // untouched, so neither buying nor spending medals changes the rank.
        state.Medals -= gift.needcakecount;
        state.Gifts[gift.mg_giftid] = taken + 1;
        return new ToC_minigameexchange
        {
            nowMedal = state.Medals,
            gift = new() { giftid = gift.mg_giftid, exchangeCnt = taken + 1 },
            reward = player.Give(gift.rewardtype, gift.rewardcode, gift.rewardcount),
        };
    }

    extension(Player player)
    {
        EventRun RunningSnake() => player.MustRun(Event, Refusal.SnakeOver);

        SnakeState OpenSnake()
        {
            // Uses LastSnake rather than RunningSnake, so that a run begun before the end of the
            // event can still be continued and closed.
            var state = player.Get<SnakeState>(player.LastSnake()?.Id ?? throw new Refusal(Refusal.SnakeOver));
            Refusal.Unless(state.RunSince > 0, "no run is open");
            return state;
        }

        // The value is used as seconds per step: minigameend divides by it, so a smaller one lets
        // higher scores through.
        double ShortestStep() => double.Parse(player.Tables.miniGameBalanceData.First(static row => row.mg_bal_key == "SNAKE_SPEED_MAX").mg_bal_value);

        /// <summary>Takes the price of a chance, or its ad, and tells how often the medals count.</summary>
        int Multiply(SnakeState state, ToS_minigameend request)
        {
            var settings = player.Settings;
            // The triple chance goes first, so a request with both flags pays for and gets the
            // triple one.
            if (request.isChance3x)
            {
                player.Pay(settings["MG_MEDAL_CHANCE_RUBY_3X"]);
                return settings.Value("MG_MEDAL_CHANCE_MULTIPLE3");
            }
            if (!request.isChance2x)
                return 1;
            // An empty cost type means that the double chance is paid for with an ad.
            if (settings["MG_MEDAL_CHANCE_RUBY_2X"].CostType == "")
                player.Watch(state, "AD_MG_CHANCE");
            else
                player.Pay(settings["MG_MEDAL_CHANCE_RUBY_2X"]);
            return settings.Value("MG_MEDAL_CHANCE_MULTIPLE");
        }

        void Watch(SnakeState state, string ad)
        {
            // The first watch of an ad stores its wait here; until then SnakeAd reports a cool
            // time of 0.
            if (!state.Ads.TryGetValue(ad, out var wait))
                state.Ads.Add(ad, wait = new());
            // Checked before the restart, so a refused watch doesn't make the wait longer.
            Refusal.Unless(wait.IsOver(player.Now), $"{ad} has to wait");
            wait.Start(player.Now, player.Settings.Value(ad));
        }

        // Time left is kept and the new time is put on top: with 100 seconds left and a setting of
        // 300, the buff runs for 400 seconds from now.
        void Extend(SnakeState state, string time) =>
            state.DoubleMedals.Start(player.Now, state.DoubleMedals.Left(player.Now) + player.Settings.Value(time));

        MiniGameAd SnakeAd(SnakeState state, string ad) => new() { adCode = ad, coolTime = state.Ads.GetValueOrDefault(ad)?.Left(player.Now) ?? 0 };

        MiniGameBuff SnakeBuff(SnakeState state) => new() { buffCode = MiniGameBuff.DoubleMedals, remainTime = state.DoubleMedals.Left(player.Now) };
    }

    static void Win(this SnakeState state, int medals)
    {
        state.TotalMedals += medals;
        state.Medals += medals;
    }
}
