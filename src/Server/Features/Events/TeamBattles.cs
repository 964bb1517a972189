/*
 * Takes a player through a team battle: choosing a team, starting, using items, continuing once
 * and ending. The choice, the best score and the boosters of the battle under way lie in
 * TeamBattleState under the run's id, where the quest count reads them too. The other players are
 * not stored; the player's place and the team's average are worked out from one made-up crowd and
 * the part of the event that is over.
 */
using Zuno.Protocol;

namespace Zuno.Server;

/// <summary>Battles against the clock for one of two teams.</summary>
static class TeamBattles
{
    const string Event = "EV_TEAMBATTLE";

    const string ContinueProduct = "IT_ADDTIME_10";

    /// <summary>How far the teams' averages part, and how often in an event the lead changes.</summary>
    const double LeadShare = 0.03, LeadChanges = 3;

    /// <summary>
    /// The player is not among these 1000, which is why teambattleend reports 1001 users.
    /// </summary>
    static readonly Crowd people = new(count: 1000, median: 45_000, good: 80_000, best: 180_000);

    public static ToC_teambattleselectteam teambattleselectteam(Player player, ToS_teambattleselectteam request)
    {
        var run = player.MustRun(Event);
        var state = player.Get<TeamBattleState>(run.Id);
        Refusal.Unless(state.Team == "", "a team is chosen once");
        // Checked against the event's own rows, since the team is stored as sent and can't be
        // changed afterwards.
        Refusal.Unless(player.TeamHeads(run.Code).Contains(request.teamCharCode), $"{request.teamCharCode} leads no team");
        state.Team = request.teamCharCode;
        return new();
    }

    public static ToC_teambattlestart teambattlestart(Player player, ToS_teambattlestart request)
    {
        var run = player.MustRun(Event);
        var state = player.Get<TeamBattleState>(run.Id);
        Refusal.Unless(state.Team != "", "no team yet");
        // Paid once the team is known to be chosen, and before FreeBattlesLeft is read for the
        // reply, so that "left" already leaves out this battle.
        int hearts = player.PayBattle();
        var play = new OpenPlay { Mode = PlayMode.TeamBattle, Run = run.Id, Episode = player.EventText(run.Code, "TB_MAP"), Record = 1 };
        // CountForQuest reads this at the end of the battle, so each start has to set it, to 0
        // when no boosters come.
        state.Boosters = request.boosters?.Count ?? 0;
        return new ToC_teambattlestart
        {
            boosters = player.Start(play, request.charCode, request.boosters, hearts, useGiftHeart: 0),
            left = player.FreeBattlesLeft,
            beforeScore = state.BestScore,
            skillFailCount = player.SkillFails,
        };
    }

    /// <summary>Team battles report their items by the name of an older contest.</summary>
    public static ToC_challengeproc challengeproc(Player player, ToS_challengeproc request)
    {
        player.UseInPlay(PlayMode.TeamBattle, request.item);
        return new();
    }

    public static ToC_teambattlecontinue teambattlecontinue(Player player, ToS_teambattlecontinue request)
    {
        var play = player.Playing(PlayMode.TeamBattle);
        // The count belongs to the open play, so each new battle allows one continue again.
        Refusal.Unless(play.Continues == 0, "one continue a battle");
        player.Pay("RUBY", player.Tables.sellData[ContinueProduct].price);
        play.Continues++;
        return new() { beforeScore = player.Get<TeamBattleState>(play.Run).BestScore, newScore = request.score };
    }

    public static ToC_teambattleend teambattleend(Player player, ToS_teambattleend request)
    {
        var outcome = player.End(PlayMode.TeamBattle, new ToS_stageresult
        {
            stopFlag = request.stopFlag,
            score = request.score,
            acqCoin = request.acqCoin,
            skillFailCount = request.skillFailCount,
        });
        string run = outcome.Play.Run;
        var state = player.Get<TeamBattleState>(run);
        int before = state.BestScore;
        // A battle that was not cleared leaves the best score as it was, and below it counts for
        // no quest either.
        if (outcome.IsCleared)
            state.BestScore = Math.Max(before, outcome.Score);
        // Used for both the average and the rank, so that they tell of the same moment. The rank
        // is -1 while the best score is 0.
        double partOver = player.PartOver(run);
        return new ToC_teambattleend
        {
            beforeScore = before,
            newScore = outcome.Score,
            maxScore = state.BestScore,
            teamScore = player.TeamAverage(run, state.Team, partOver),
            usercnt = people.Count + 1,
            quest = outcome.IsCleared ? player.CountForQuest(run, request) : null,
            ranking = new RankData
            {
                rank = state.BestScore > 0 ? people.Rank(state.BestScore, partOver) : -1,
                userId = player.Id,
                userType = player.Account.UserType,
                snsId = player.Account.SnsId,
                userName = player.Account.Name,
                charCode = player.Characters.Playing,
                score = state.BestScore,
                teamCharCode = state.Team,
            },
        };
    }

    extension(Player player)
    {
        // The first head in table order is the team that TeamAverage adds the lead to.
        string[] TeamHeads(string run) =>
            [.. player.TeamBattleRows(run).Where(static row => row.tb_key.StartsWith("CHAR_TEAM")).Select(static row => row.rewardcode)];

        /// <summary>Free battles left today.</summary>
        int FreeBattlesLeft => player.Settings.Value("TB_FREE_COUNT") - player.Today<FreeBattles>().Taken;

        /// <returns>The hearts that the battle costs.</returns>
        int PayBattle()
        {
            // The counter lies in today's data, and a battle covered by it returns 0 hearts.
            if (player.FreeBattlesLeft > 0)
            {
                player.Today<FreeBattles>().Taken++;
                return 0;
            }
            int price = player.Settings.Value("TB_ENTER_COST");
            string currency = player.Settings.Value("TB_ENTER_COST_TYPE") switch { 1 => "RUBY", 2 => "HEART", _ => "COIN" };
            // Hearts are returned unpaid for player.Start to deal with, while the other currencies
            // are paid here.
            if (currency == "HEART")
                return price;
            player.Pay(currency, price);
            return 0;
        }

        /// <summary>The teams stay close, and the lead changes a few times.</summary>
        long TeamAverage(string run, string team, double partOver)
        {
            // The angle runs from 1 to 1 + 3π as partOver goes from 0 to 1, and the sign turns at
            // π, 2π and 3π, at about 0.23, 0.56 and 0.89 of the event. At the start the lead is
            // 0.03 * sin(1), about 0.025.
            double lead = LeadShare * Math.Sin(partOver * LeadChanges * Math.PI + 1);
            // One team gains what the other loses, so at the start they stand at about 1.025 and
            // 0.975 of the median.
            return (long)(people.Median(partOver) * (team == player.TeamHeads(run)[0] ? 1 + lead : 1 - lead));
        }
    }
}
