using Zuno.Protocol;

namespace Zuno.Server;

/// <summary>What everybody who took part wins at the end of a team battle: for the team, the place among all, and the place in the team.</summary>
static class TeamBattlePrizes
{
    /// <param name="Rank">The last place that wins it; 0 where a share of the players does.</param>
    /// <param name="Rate">That share, in percent.</param>
    readonly record struct Prize(int Rank, int Rate, string Type, string Code, int Count);

    extension(Player player)
    {
        public void GivePrizes(EventRun run, EventTeamBattleData result)
        {
            string team = result.winnerTeam == result.team ? "WIN_TEAM_REWARD" : "LOSE_TEAM_REWARD";
            var row = player.TeamBattleRows(run.Code).First(row => row.tb_key == team);
            string all = player.EventText(run.Code, "TB_RANK_REWARD_CODE"), within = player.EventText(run.Code, "TB_TEAMRANK_REWARD_CODE");
            result.teamReward = player.Give(row.rewardtype, row.rewardcode, row.rewardcount);
            result.reward = player.GiveFor(result.rank, result.invCount, player.Tables.teamBattleRankReward.Where(row => row.tb_rank_reward == all)
                .Select(static row => new Prize(row.rank, row.rate, row.rewardtype, row.rewardcode, row.rewardcount)));
            result.teamRankReward = player.GiveFor(result.teamRank, result.teamInvCount, player.Tables.teamBattleTeamRankReward.Where(row => row.tb_teamrank_reward == within)
                .Select(static row => new Prize(row.rank, row.rate, row.rewardtype, row.rewardcode, row.rewardcount)));
        }

        EventReward GiveFor(int rank, int count, IEnumerable<Prize> prizes)
        {
            var prize = prizes.First(prize => prize.Rank > 0 ? rank <= prize.Rank : rank * 100 <= prize.Rate * count);
            return player.Give(prize.Type, prize.Code, prize.Count);
        }
    }
}
