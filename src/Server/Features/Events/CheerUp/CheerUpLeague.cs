using Zuno.Protocol;
using Zuno.Tables;

namespace Zuno.Server;

/// <summary>The league of the cheer-up event, its reward, and what the lobby shows of the event.</summary>
static class CheerUpLeague
{
    const string Event = "EV_CHEERUP";

    static readonly Crowd people = new(count: 2000, median: 330_000, good: 600_000, best: 1_600_000);

    static IEnumerable<(string Type, string Code, int Count)> Rewards(DBCheerUpLeagueGradeData grade)
    {
        yield return (grade.rewardtype1, grade.rewardcode1, grade.rewardcount1);
        if (grade.rewardtype2 != "")
            yield return (grade.rewardtype2, grade.rewardcode2, grade.rewardcount2);
    }

    extension(Player player)
    {
        /// <summary>The run that is on or, for players who took part, the last one while its reward is due.</summary>
        public EventRun? LastCheerUp() =>
            player.Due(Event) is { } run && (player.Now < run.End || player.Get<CheerUpState>(run.Id).HasJoined) ? run : null;

        public CheerUpInfo? CheerUpInLobby()
        {
            if (player.LastCheerUp() is not { } run)
                return null;
            var state = player.Get<CheerUpState>(run.Id);
            var record = new CheerUpInfo
            {
                eventCode = run.Code,
                // Nobody can take part with fewer friends than rounds, so the invitation comes with the last of them.
                type = state.HasJoined || player.Characters.Owned.Count < CheerUpState.Rounds ? "open" : "new",
                rmnTime = Math.Max(0, run.End - player.Now),
                rival = state.RivalGifts,
                bestScore = state.BestTotal,
                rankRewarded = state.HasLeagueReward,
            };
            if (player.Now < run.End || state.HasLeagueReward || state.BestTotal == 0)
                return record;
            var grade = player.CheerUpGrade(run, state);
            (record.rankGroup, record.rankOrder) = (grade.group, grade.cu_order);
            record.rankReward = [.. Rewards(grade).Select(reward => player.Give(reward.Type, reward.Code, reward.Count))];
            state.HasLeagueReward = true;
            return record;
        }

        /// <summary>The same by mail, for whoever was away until the event was gone.</summary>
        public void SendLeagueReward(EventRun run, CheerUpState state)
        {
            if (state.HasLeagueReward || state.BestTotal == 0)
                return;
            state.HasLeagueReward = true;
            foreach (var (type, code, count) in Rewards(player.CheerUpGrade(run, state)))
                player.SendReward(MAIL_TYPE.MT_CHEERUP_RWD, type, code, count);
        }

        /// <summary>The best players and the player's own row, with the places among the masters.</summary>
        public (CheerUpTopRank Top, CheerUpRank Own) CheerUpRanking(EventRun run, CheerUpState state)
        {
            var (top, own) = player.Ranking(people, run, state.BestTotal, static score => new CheerUpRank { score = score, masterRank = -1 });
            var masterScore = player.CheerUpGrades(run).MasterScore;
            foreach (var master in top.Append(own).Where(row => row.score >= masterScore))
                master.masterRank = master.rank;
            var masters = Math.Max(people.Rank(masterScore, player.PartOver(run)) - 1, top.Append(own).Max(static row => row.masterRank));
            return (new() { masterUserCnt = Math.Max(0, masters), ranker = top }, own);
        }

        /// <summary>The grade that the player has reached.</summary>
        public DBCheerUpLeagueGradeData CheerUpGrade(EventRun run, CheerUpState state)
        {
            var (top, own) = player.CheerUpRanking(run, state);
            return player.CheerUpGrades(run).Of(own.rank, own.masterRank, own.score, top.masterUserCnt);
        }

        List<DBCheerUpLeagueGradeData> CheerUpGrades(EventRun run)
        {
            var league = player.EventText(run.Code, "CU_LEAGUE_GRADE");
            return player.Tables.cheerUpLeagueGradeData.FindAll(row => row.cu_league_grade == league);
        }
    }
}
