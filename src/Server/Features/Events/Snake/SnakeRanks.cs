using Zuno.Protocol;
using Zuno.Tables;

namespace Zuno.Server;

/// <summary>The ranking of the snake event, its reward, and what the lobby shows of the event.</summary>
static class SnakeRanks
{
    const string Event = "EV_MINIGAME";
    const int FixedTiers = 4;

    static readonly Crowd people = new(count: 2000, median: 300, good: 1500, best: 6000);

    /// <summary>The prize of the ranking.</summary>
    public static void Settle(Player player, EventRun run)
    {
        var state = player.Get<SnakeState>(run.Id);
        if (state is { RankRewarded: false, TotalMedals: > 0 } && player.TakeRankPrize(run, state) is { } prize)
            player.SendReward(MAIL_TYPE.MT_MINIGAME_RWD, prize.rewardtype, prize.rewardcode, prize.rewardcount);
    }

    extension(Player player)
    {
        /// <summary>The run that is on, or the last one while its rewards are due.</summary>
        public EventRun? LastSnake() => player.Running(Event)
            ?? player.Realm.Calendar.Runs(player.Now).FirstOrDefault(run => run.Row.@event == Event && player.Get<SnakeState>(run.Id).Joined);

        public MiniGameInfo? SnakeInLobby()
        {
            if (player.LastSnake() is not { } run)
                return null;
            var state = player.Get<SnakeState>(run.Id);
            var isOver = run.End <= player.Now;
            return new MiniGameInfo
            {
                eventCode = run.Code,
                type = Event,
                rmnTime = Math.Max(0, run.End - player.Now),
                startReward = state.Joined ? null : new() { rewardType = "COIN", rewardCode = "COIN", rewardCount = player.Settings["MG_STARTGET_COIN"].CostCount },
                rankReward = isOver && state is { RankRewarded: false, TotalMedals: > 0 } && player.TakeRankPrize(run, state) is { } prize
                    ? player.Give(prize.rewardtype, prize.rewardcode, prize.rewardcount) : null,
                rankRewarded = state.RankRewarded,
            };
        }

        /// <summary>The best players with the player among them, and the player's own row.</summary>
        public (MiniGameTopRank Top, MiniGameRank Own) SnakeRanking(EventRun run, SnakeState state)
        {
            var (top, own) = player.Ranking(people, run, state.TotalMedals, static medals => new MiniGameRank { totalMedal = medals });
            return (new() { usercnt = people.Count, avgscore = (int)people.Median(player.PartOver(run)), ranker = top }, own);
        }

        DBMiniGameRankRewardData? TakeRankPrize(EventRun run, SnakeState state)
        {
            var rank = player.SnakeRanking(run, state).Own.rank;
            var rewards = player.EventText(run.Code, "MG_RANK_REWARD");
            var rows = player.Tables.miniGameRankRewardData.FindAll(row => row.mg_rank_reward == rewards);
            // Behind the places with a fixed reward, the share of players ahead counts.
            state.RankRewarded = true;
            return rows.Take(FixedTiers).FirstOrDefault(row => rank <= row.rank)
                ?? rows.Skip(FixedTiers).FirstOrDefault(row => (rank - 1) * 100 <= row.rate * people.Count);
        }
    }
}
