using Zuno.Protocol;

namespace Zuno.Server;

/// <summary>Draws for amethysts from a list of the event. Each reward comes a limited number of times, and enough draws bring a special gift.</summary>
static class AmethystDraws
{
    const string Event = "EV_AMETHYST";

    public static ToC_agachascene agachascene(Player player, ToS_agachascene request)
    {
        var run = player.MustRun(Event);
        var state = player.Get<AmethystState>(run.Id);
        return new()
        {
            eventCode = run.Code, rmnTime = run.End - player.Now,
            gettingCount = state.Gauge, gettingMax = player.GaugeMax, specialCount = state.Specials, specialMax = player.SpecialMax,
        };
    }

    public static ToC_agachagetting agachagetting(Player player, ToS_agachagetting request)
    {
        var run = player.MustRun(Event);
        Refusal.Unless(request.costKey is "AG_COST_1" or "AG_COST_9", $"no price {request.costKey}");
        var price = player.Settings[request.costKey];
        player.Pay(price);
        var state = player.Get<AmethystState>(run.Id);
        var rewards = Enumerable.Range(0, price.Value).Select(_ => player.DrawFor(run, state)).ToList();
        if (state.Specials < player.SpecialMax)
            state.Gauge += price.Value;
        return new() { rewards = rewards, gettingCount = state.Gauge, gettingMax = player.GaugeMax };
    }

    public static ToC_agachaspecial agachaspecial(Player player, ToS_agachaspecial request)
    {
        var state = player.Get<AmethystState>(player.MustRun(Event).Id);
        Refusal.Unless(player.HasSpecial(state), "no special gift waits");
        return new()
        {
            rewards = [player.SendSpecial(state)],
            gettingCount = state.Gauge, gettingMax = player.GaugeMax, specialCount = state.Specials, specialMax = player.SpecialMax,
        };
    }

    public static void Settle(Player player, EventRun run)
    {
        var state = player.Get<AmethystState>(run.Id);
        while (player.HasSpecial(state))
            player.SendSpecial(state);
    }

    extension(Player player)
    {
        public AmethystGachaInfo? AmethystsInLobby()
        {
            if (player.Running(Event) is not { } run)
                return null;
            var state = player.Get<AmethystState>(run.Id);
            return new() { eventCode = run.Code, rmnTime = run.End - player.Now, specialFlag = player.HasSpecial(state) };
        }

        int GaugeMax => player.Settings.Value("AG_GAUGE_MAX");

        int SpecialMax => player.Settings.Value("AG_SPECIAL_MAX");

        bool HasSpecial(AmethystState state) => state.Gauge >= player.GaugeMax && state.Specials < player.SpecialMax;

        /// <summary>Draws beyond a full gauge count for the next gift.</summary>
        EventReward SendSpecial(AmethystState state)
        {
            (state.Gauge, state.Specials) = (state.Gauge - player.GaugeMax, state.Specials + 1);
            var gift = player.Tables.amethystGachaConfigData["AG_SPECIAL_REWARD"];
            return player.SendReward(MAIL_TYPE.MT_EVENT, gift.costtype, gift.costcode, player.Settings.Value("AG_SPECIAL_REWARD_COUNT"), "MT_AG_RWD");
        }

        EventReward DrawFor(EventRun run, AmethystState state)
        {
            var list = player.Tables.amethystGachaData.FindAll(row => row.eventcode == run.Code);
            var left = list.FindAll(row => state.Drawn.GetValueOrDefault(list.IndexOf(row)) < row.limit_count);
            var drawn = player.Pick(left.Count > 0 ? left : list, static row => row.constant);
            var place = list.IndexOf(drawn);
            state.Drawn[place] = state.Drawn.GetValueOrDefault(place) + 1;
            return player.SendReward(MAIL_TYPE.MT_EVENT, drawn.resulttype, drawn.resultcode, drawn.resultcount, "MT_AG_RWD");
        }
    }
}
