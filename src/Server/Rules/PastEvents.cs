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
        /// <summary>The run of an event in which the player took part last, while it isn't settled.</summary>
        public EventRun? LastRun(string eventName) => player.Get<EventVisits>().Runs.GetValueOrDefault(eventName) is { } id ? player.FindRun(id) : null;

        public void TakePart(EventRun run)
        {
            var name = run.Row.@event;
            if (player.LastRun(name) is { } last && last.Id != run.Id)
                player.Settle(name);
            player.Get<EventVisits>().Runs[name] = run.Id;
        }

        public void SettlePastEvents()
        {
            foreach (var name in player.Get<EventVisits>().Runs.Keys.ToList())
                if (player.LastRun(name) is not { } run || player.Now >= run.RewardsUntil)
                    player.Settle(name);
        }

        void Settle(string eventName)
        {
            var run = player.LastRun(eventName);
            player.Get<EventVisits>().Runs.Remove(eventName);
            if (run != null)
                debts.GetValueOrDefault(eventName)?.Invoke(player, run);
        }
    }
}
