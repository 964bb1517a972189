using Zuno.Protocol;

namespace Zuno.Server;

/// <summary>The brand challenge by the calendar: seasons follow each other without a break, and each day has new stages.</summary>
static class ChallengeSeasons
{
    const string Event = "EV_ZNCHALLENGE";
    const int Sets = 2, SetLength = 5;

    static readonly Crowd people = new(count: 2000, median: 450, good: 1250, best: 2350);
    static readonly string[] friends = ["QZ", "QJ", "QW", "QD", "QX", "QY", "QF"];

    extension(Player player)
    {
        public EventRun ChallengeSeason => player.MustRun(Event);

        /// <summary>The player's challenge as of today. What the last season won comes by mail.</summary>
        public ChallengeState Challenge(EventRun season)
        {
            var state = player.Get<ChallengeState>();
            // A flight west can lead back into the hours before the season, which goes on then.
            var isAhead = player.FindRun(state.Season)?.Start - player.Now is > 0 and <= 86_400;
            if (state.Season != season.Id && !isAhead)
            {
                if (state.SeasonPoints > state.Paid.GetValueOrDefault(state.Season))
                {
                    player.SendPrize(player.RunOf(state.Season), state.SeasonPoints);
                    state.Paid[state.Season] = state.SeasonPoints;
                }
                (state.Season, state.SeasonPoints, state.Met) = (season.Id, state.Paid.GetValueOrDefault(season.Id), []);
            }
            var today = Calendar.Day(player.Now);
            if (state.Day != today)
            {
                (state.Day, state.Resets) = (today, 0);
                state.Clear();
            }
            return state;
        }

        /// <summary>Seconds until the next stages.</summary>
        public long ChallengeDayLeft => Calendar.DayLeft(player.Now);

        public ZnChallengeEvent? ChallengeInLobby()
        {
            if (player.Running(Event) is not { } season)
                return null;
            var state = player.Challenge(season);
            return new()
            {
                seasonRemainTime = season.End - player.Now,
                stageRemainTime = player.ChallengeDayLeft,
                stageState = !state.HasChosen ? ZnChallengeEvent.Choosing : state.Stages.TrueForAll(static stage => stage.IsCleared) ? ZnChallengeEvent.Done : ZnChallengeEvent.Playing,
            };
        }

        /// <summary>The best hundred and the player's own row.</summary>
        public (ZNCTopRank Top, ZNCRank Own) ChallengeRanking(EventRun season, int points)
        {
            var (top, own) = player.Ranking(people, season, points, static points => new ZNCRank { point = points });
            return (new() { usercnt = people.Count, avgpoint = (int)people.Median(player.PartOver(season)), ranker = top }, own);
        }

        /// <summary>Draws sets of stages that grow harder. They are dealt in turn, so that no set runs short and no stage comes twice.
        /// Stages that the player has met least in the season come first.</summary>
        public List<ChallengeSet> DrawSets(EventRun season)
        {
            var stages = player.StagesOf(season).OrderBy(_ => player.Realm.Random.Next()).ToList();
            var met = player.Get<ChallengeState>().Met;
            var sets = friends.OrderBy(_ => player.Realm.Random.Next()).Take(Sets).Select(static friend => new ChallengeSet { CharType = friend }).ToList();
            for (var place = 1; place <= SetLength; place++)
                foreach (var set in sets)
                {
                    var rates = player.Tables.znChallengeStageRate[place];
                    var difficulty = player.Pick([.. stages.GroupBy(static stage => stage.Difficulty)], group => rates[group.Key]);
                    var drawn = difficulty.MinBy(stage => met.Count(id => id == stage.Stage.Id));
                    stages.Remove(drawn);
                    set.Stages.Add(drawn.Stage);
                }
            return sets;
        }

        /// <summary>All stages of a season. The number of its code names them too.</summary>
        IEnumerable<(int Difficulty, ChallengeStage Stage)> StagesOf(EventRun season) =>
            from map in player.Tables.znChallengeConfigData.Values
            where map.znc_key.StartsWith($"ZNC_MAP_{season.Code[^2..]}_", StringComparison.Ordinal)
            from number in Enumerable.Range(1, byte.MaxValue).TakeWhile(number => player.Realm.Stage("Episode" + map.znc_string, number) != null)
            select (map.znc_value, new ChallengeStage { Episode = map.znc_string, Number = number });

        void SendPrize(EventRun season, int points)
        {
            var rank = player.ChallengeRanking(season, points).Own.rank;
            var prize = RankPrizes.Find(rank, people.Count + 1, player.Tables.znChallengeRankReward
                .Select(static row => new RankPrize(row.rank, row.rate, row.rewardtype, row.rewardcode, row.rewardcount)));
            player.Send(MAIL_TYPE.MT_CHALLENGE_RWD, prize.Type, prize.Code, prize.Count);
        }
    }
}
