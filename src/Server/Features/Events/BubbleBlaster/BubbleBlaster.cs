using Zuno.Protocol;
using Zuno.Tables;

namespace Zuno.Server;

/// <summary>Each blaster is a shot, each shot a prize and points for a league. <see cref="GunStages"/> win the blasters.</summary>
static class BubbleBlaster
{
    /// <summary>The points of the strongest in a league at the end, for each shot that fills the gauge. Whoever fills it comes among the first three.</summary>
    const int Best = 31;

    public static ToC_qygunscene qygunscene(Player player, ToS_qygunscene request)
    {
        var run = player.GunRun(request.eventType, mayBeOver: true);
        var state = player.Get<GunState>(run.Id);
        if (!state.HasJoined)
        {
            state.HasJoined = true;
            var spare = player.Get<SpareGuns>();
            state.Guns += player.Settings.Value("ZG_JOIN_GUN") + spare.Count;
            spare.Count = 0;
        }
        var ranking = player.GunLeague(run, state);
        var me = Row(ranking.Find(member => member.UserId == player.Id));
        var scene = new ToC_qygunscene
        {
            eventType = request.eventType,
            eventCode = run.Code,
            rmnTime = run.End - player.Now,
            totalPoint = state.Points,
            totalGun = state.Guns,
            heartInGiftbox = player.MailedHearts,
            diffDownFlag = player.Now < run.End && state.OffersEasierStage,
            charCodes = [.. player.Characters.Owned.Keys],
            oldRank = state.SeenRank,
            rank = me.rank,
            ranking = ranking.ConvertAll(Row),
            myRanking = me,
            oldCollect = state.SeenShots,
            lastCollect = state.Shots,
            collectRewards = [.. player.GunGifts(run, state.SeenShots, state.Shots)
                .Select(static gift => new EventReward { rewardType = gift.rewardtype, rewardCode = gift.rewardcode, rewardCount = gift.rewardcount })],
        };
        (state.SeenShots, state.SeenRank, state.OffersEasierStage) = (state.Shots, me.rank, false);
        return scene;
    }

    public static ToC_qygunshoot qygunshoot(Player player, ToS_qygunshoot request)
    {
        var run = player.GunRun(request.eventType);
        var state = player.Get<GunState>(run.Id);
        Refusal.Unless(request.count is 1 or 9, $"nobody shoots {request.count} times at once");
        Refusal.Unless(state.Guns >= request.count, $"{state.Guns} blasters are too few");
        var list = player.EventText(run.Code, "ZG_GACHA");
        var prizes = player.Tables.zgGachaData.FindAll(row => row.zgcode == list);
        var shots = Enumerable.Range(0, request.count).Select(_ => player.Pick(prizes, static row => row.constant)).ToList();
        foreach (var prize in shots)
            player.GiveShot(prize.resultkey);
        // Given at once: the event may be over before the player sees the gauge again.
        foreach (var gift in player.GunGifts(run, state.Shots, state.Shots + shots.Count))
            player.Give(gift.rewardtype, gift.rewardcode, gift.rewardcount);
        state.Guns -= shots.Count;
        state.Shots += shots.Count;
        state.Points += shots.Sum(static prize => prize.zg_point);
        return new ToC_qygunshoot
        {
            eventType = request.eventType,
            rewards = shots.ConvertAll(static prize => new FizzoGunShootResult
            {
                grade = prize.zg_grade, point = prize.zg_point, resultKey = prize.resultkey, stringKey = prize.stringkey,
            }),
        };
    }

    /// <summary>The prize of the league. Blasters that are left wait for the next such event, as they may have been bought.</summary>
    public static void Settle(Player player, EventRun run)
    {
        var state = player.Get<GunState>(run.Id);
        player.Get<SpareGuns>().Count += state.Guns;
        state.Guns = 0;
        if (state.HasRankReward || state.Points == 0)
            return;
        state.HasRankReward = true;
        foreach (var (type, code, count) in player.GunPrizes(run, player.GunLeague(run, state).Find(member => member.UserId == player.Id).Rank))
            player.SendReward(MAIL_TYPE.MT_ZG_RANK_RWD, type, code, count);
    }

    static FizzoGunRanking Row(LeagueMember member) => League.Row(member, new FizzoGunRanking { point = member.Points });

    extension(Player player)
    {
        /// <summary>One of the two events in the lobby. After its end it brings the prize of the league, once.</summary>
        public FizzoGunEvent? GunsInLobby(string eventType)
        {
            if (player.Due(eventType) is not { } run)
                return null;
            var state = player.Get<GunState>(run.Id);
            var isOver = player.Now >= run.End;
            if (isOver && !state.HasJoined)
                return null;
            var me = Row(player.GunLeague(run, state).Find(member => member.UserId == player.Id));
            var record = new FizzoGunEvent
            {
                eventType = eventType,
                eventCode = run.Code,
                gettingGun = state.UnseenGuns,
                totalPoint = state.Points,
                totalGun = state.Guns,
                rmnTime = run.End - player.Now,
                newParticipation = !state.HasJoined,
                newPartGun = player.Settings.Value("ZG_JOIN_GUN"),
                rankRewardPeriod = run.RewardsUntil - run.End,
                getRankReward = state.HasRankReward,
                oldRank = state.SeenRank,
                rank = me.rank,
                myRanking = me,
            };
            state.UnseenGuns = 0;
            if (isOver && me.rank > 0 && !state.HasRankReward)
            {
                record.rankReward = [.. player.GunPrizes(run, me.rank).Select(prize => player.Give(prize.Type, prize.Code, prize.Count))];
                state.HasRankReward = true;
            }
            return record;
        }

        List<LeagueMember> GunLeague(EventRun run, GunState state) =>
            new League(player, run, Best * int.Parse(player.EventText(run.Code, "ZG_BANG_REWARD_MAX"))).Ranking(state.Points);

        IEnumerable<(string Type, string Code, int Count)> GunPrizes(EventRun run, int rank)
        {
            var list = player.EventText(run.Code, "ZG_RANK_REWARD");
            return player.Tables.zgRankRewardData.First(row => row.zg_rank_reward == list && rank <= row.rank).Rewards();
        }

        /// <summary>The gifts on the gauge between two numbers of shots.</summary>
        IEnumerable<DBFizzoGunBangRewardData> GunGifts(EventRun run, int before, int now)
        {
            var list = player.EventText(run.Code, "ZG_BANG_REWARD");
            return player.Tables.zgBangRewardData.Where(row => row.zg_stage_reward == list && row.zg_stage_need > before && row.zg_stage_need <= now);
        }

        /// <summary>Books what a shot has hit.</summary>
        /// <param name="hit">A code with the amount behind it, such as "IT_MINIHAM_1", or the type of a friend, such as "ZG_QY".</param>
        void GiveShot(string hit)
        {
            if (hit.StartsWith("ZG_", StringComparison.Ordinal))
            {
                player.Meet($"C_{hit[3..]}01_001");
                return;
            }
            var end = hit.LastIndexOf('_');
            var code = hit[..end];
            var type = code.Split('_') switch
            {
                ["IT", ..] => "ITEM",
                ["BS", ..] => "BOOST",
                ["EXP", ..] => "EXP_POTION",
                ["HEART", _] => "HEART_FREE",
                [var first, ..] => first,
                [] => "",
            };
            player.Give(type, code, int.Parse(hit[(end + 1)..]));
        }
    }
}
