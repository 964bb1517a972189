namespace Zuno.Server;

/// <summary>Players may be away when an event ends, and longer than its prizes are due. What they had won there comes by mail at their next visit.</summary>
static class PastEvents
{
    /// <summary>What each event still owes a player after a run.</summary>
    static readonly Dictionary<string, Action<Player, EventRun>> debts = new()
    {
        ["EV_AMETHYST"] = AmethystDraws.Settle,
        ["EV_SEASON"] = Season.Settle,
        ["EV_AZIT"] = Hideout.Settle,
        ["EV_FIZZOGUN1"] = BubbleBlaster.Settle,
        ["EV_FIZZOGUN2"] = BubbleBlaster.Settle,
        ["EV_CHURROS"] = ChurrosHunt.Settle,
        ["EV_MINIGAME"] = SnakeRanks.Settle,
        ["EV_CHEERUP"] = CheerUp.Settle,
        ["EV_TEAMBATTLE"] = TeamBattles.Settle,
    };

    extension(Player player)
    {
        public void TakePart(EventRun run)
        {
            if (debts.ContainsKey(run.Row.@event))
                player.Get<EventVisits>().Runs[run.Row.@event] = run.Id;
        }

        public void SettlePastEvents()
        {
            var runs = player.Get<EventVisits>().Runs;
            foreach (var (name, id) in runs.ToList())
            {
                var run = player.FindRun(id);
                if (player.Now < run?.RewardsUntil)
                    continue;
                runs.Remove(name);
                if (run != null)
                    debts[name](player, run);
            }
        }
    }
}
