using Zuno.Protocol;

namespace Zuno.Server;

/// <summary>Churros are found in the stages of most modes. Certain numbers of them bring gifts, and a league has prizes at its end.</summary>
static class ChurrosHunt
{
    public const string Event = "EV_CHURROS";

    /// <summary>What the strongest of a league finds in a week, for each churro that fills the gauge.</summary>
    const double Best = 0.95;

    public static ToC_fcjoin fcjoin(Player player, ToS_fcjoin request)
    {
        player.Get<ChurrosState>(player.MustRun(Event).Id).HasJoined = true;
        return new();
    }

    public static ToC_fcscene fcscene(Player player, ToS_fcscene request) =>
        new() { findingChurrosEvent = player.Churros() ?? throw new Refusal(Refusal.EventOver, "no churros to find") };

    /// <summary>The gifts for churros, and the prize of the league.</summary>
    public static void Settle(Player player, EventRun run)
    {
        var state = player.Get<ChurrosState>(run.Id);
        player.SendGifts(run, state);
        if (state is { HasRankReward: false, Found: > 0 })
            player.SendPrize(run, player.ChurrosLeague(run, state).Find(member => member.UserId == player.Id).Rank);
        state.HasRankReward = true;
    }

    extension(Player player)
    {
        /// <summary>The event as the player sees it now, with the gifts that new churros bring: they are sent with it.</summary>
        /// <param name="inLobby">The lobby opens the event's screen for whoever has climbed in the league. While churros are found that happens after
        /// nearly every stage, so the lobby hears only of a climb to a better prize. The others show at the next visit to the screen.</param>
        public FindingChurrosEvent? Churros(bool inLobby = false)
        {
            if (player.Due(Event) is not { } run)
                return null;
            var state = player.Get<ChurrosState>(run.Id);
            var isOver = player.Now >= run.End;
            if (isOver && !state.HasJoined)
                return null;
            var ranking = player.ChurrosLeague(run, state);
            var me = ranking.Find(member => member.UserId == player.Id);
            // Whoever had no place rises from the last one.
            var seenRank = state.SeenRank > 0 || me.Rank == 0 ? state.SeenRank : ranking.Count;
            var rewardOrder = state.RewardOrder;
            var gifts = player.SendGifts(run, state);
            var tellsClimb = !inLobby || gifts.Count > 0 || me.Rank < seenRank && player.Prize(run, me.Rank) != player.Prize(run, seenRank);
            var record = new FindingChurrosEvent
            {
                eventCode = run.Code,
                churros = state.Found,
                gettingChurros = state.Found - state.Seen,
                rmnTime = run.End - player.Now,
                rankRewardPeriod = run.RewardsUntil - run.End,
                newParticipation = !state.HasJoined,
                oldRewardOrder = rewardOrder,
                rewards = gifts,
                lastRewardOrder = state.RewardOrder,
                oldRank = tellsClimb ? seenRank : me.Rank,
                rank = me.Rank,
                getRankReward = state.HasRankReward,
                ranking = ranking.ConvertAll(Row),
                myRanking = Row(me),
            };
            if (isOver && state is { HasRankReward: false, Found: > 0 })
            {
                record.rankReward = player.SendPrize(run, me.Rank);
                state.HasRankReward = true;
            }
            (state.Seen, state.SeenRank) = (state.Found, tellsClimb ? me.Rank : Math.Max(seenRank, me.Rank));
            return record;
        }

        List<LeagueMember> ChurrosLeague(EventRun run, ChurrosState state) =>
            new League(player, run, (int)(int.Parse(player.EventText(run.Code, "FC_CHURROS_REWARD_MAX")) * Best)).Ranking(state.Found);

        List<EventReward> SendGifts(EventRun run, ChurrosState state)
        {
            var code = player.EventText(run.Code, "FC_CHURROS_REWARD");
            var reached = player.Tables.churrosRewardData
                .FindAll(row => row.fc_reward_code == code && row.fc_order > state.RewardOrder && row.fc_churros_need <= state.Found);
            state.RewardOrder += reached.Count;
            return reached.ConvertAll(row => player.SendReward(MAIL_TYPE.MT_FC_RWD, row.rewardtype, row.rewardcode, row.rewardcount));
        }

        EventReward SendPrize(EventRun run, int rank)
        {
            var prize = player.Prize(run, rank);
            return player.SendReward(MAIL_TYPE.MT_FC_RANK_RWD, prize.Type, prize.Code, prize.Count);
        }

        /// <summary>The last prize of the list is for all places below it.</summary>
        (string Type, string Code, int Count) Prize(EventRun run, int rank)
        {
            var code = player.EventText(run.Code, "FC_RANK_REWARD");
            var prizes = player.Tables.churrosRankRewardData.FindAll(row => row.fc_rank_reward == code);
            var prize = prizes.Find(row => row.rank == rank) ?? prizes[^1];
            return (prize.rewardtype, prize.rewardcode, prize.rewardcount);
        }
    }

    static ChurrosRanking Row(LeagueMember member) => League.Row(member, new ChurrosRanking { churros = member.Points });
}
