using Zuno.Protocol;

namespace Zuno.Server;

/// <summary>What everybody who took part wins at the end of a team battle: for the team, the place among all, and the place in the team.</summary>
static class TeamBattlePrizes
{
    extension(Player player)
    {
        public void GivePrizes(EventRun run, EventTeamBattleData result)
        {
            string team = result.winnerTeam == result.team ? "WIN_TEAM_REWARD" : "LOSE_TEAM_REWARD";
            var row = player.TeamBattleRows(run.Code).First(row => row.tb_key == team);
            string all = player.EventText(run.Code, "TB_RANK_REWARD_CODE"), within = player.EventText(run.Code, "TB_TEAMRANK_REWARD_CODE");
            result.teamReward = player.Give(row.rewardtype, row.rewardcode, row.rewardcount);
            result.reward = player.GivePrize(result.rank, result.invCount, player.Tables.teamBattleRankReward.Where(row => row.tb_rank_reward == all)
                .Select(static row => new RankPrize(row.rank, row.rate, row.rewardtype, row.rewardcode, row.rewardcount)));
            result.teamRankReward = player.GivePrize(result.teamRank, result.teamInvCount, player.Tables.teamBattleTeamRankReward.Where(row => row.tb_teamrank_reward == within)
                .Select(static row => new RankPrize(row.rank, row.rate, row.rewardtype, row.rewardcode, row.rewardcount)));
        }
    }
}
