using Zuno.Protocol;

namespace Zuno.Server;

/// <summary>What is won at the end of a team battle: a prize for the team, and two more for who has played: for the place among all and in the team.</summary>
static class TeamBattlePrizes
{
    extension(Player player)
    {
        public void TellPrizes(EventRun run, EventTeamBattleData result)
        {
            var team = result.winnerTeam == result.team ? "WIN_TEAM_REWARD" : "LOSE_TEAM_REWARD";
            var row = player.TeamBattleRows(run.Code).First(row => row.tb_key == team);
            result.teamReward = new() { rewardType = row.rewardtype, rewardCode = row.rewardcode, rewardCount = row.rewardcount };
            if (result.score == 0)
                return;
            string all = player.EventText(run.Code, "TB_RANK_REWARD_CODE"), within = player.EventText(run.Code, "TB_TEAMRANK_REWARD_CODE");
            result.reward = RankPrizes.Find(result.rank, result.invCount, player.Tables.teamBattleRankReward.Where(row => row.tb_rank_reward == all)
                .Select(static row => new RankPrize(row.rank, row.rate, row.rewardtype, row.rewardcode, row.rewardcount))).Reward;
            result.teamRankReward = RankPrizes.Find(result.teamRank, result.teamInvCount, player.Tables.teamBattleTeamRankReward.Where(row => row.tb_teamrank_reward == within)
                .Select(static row => new RankPrize(row.rank, row.rate, row.rewardtype, row.rewardcode, row.rewardcount))).Reward;
        }

        /// <summary>Gives what a result names. The lobby shows it to players who took part; the others read of their team's prize in a mail.</summary>
        public void GivePrizes(EventTeamBattleData result)
        {
            var team = result.teamReward!;
            if (result is not { reward: { } all, teamRankReward: { } within })
            {
                player.SendReward(MAIL_TYPE.MT_EVENT, team.rewardType, team.rewardCode, team.rewardCount, "MT_TB_RWD");
                return;
            }
            foreach (var prize in (ReadOnlySpan<EventReward>)[team, all, within])
                prize.friend = player.Give(prize.rewardType, prize.rewardCode, prize.rewardCount).friend;
        }
    }
}
