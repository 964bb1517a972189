/*
 * Handles the requests of a team battle and pays its prizes. A player picks a team once, then
 * starts battles for a free turn or a price, may continue each one once, and ends them, which can
 * raise the best score and finish a quest. These steps share TeamBattleState, kept under the run's
 * id, and TeamBattleRanks reads it to work out places and averages. After the event the prizes are
 * paid by Settle as mails or by the lobby, and IsRewarded lets only the first of the two pay.
 */
using Zuno.Protocol;

namespace Zuno.Server;

/// <summary>Battles against the clock for one of two teams.</summary>
static class TeamBattles
{
    const string Event = "EV_TEAMBATTLE";

    const string ContinueProduct = "IT_ADDTIME_10";

    public static ToC_teambattlescene teambattlescene(Player player, ToS_teambattlescene request)
    {
        var run = player.MustRun(Event);
        var state = player.Get<TeamBattleState>(run.Id);
        Refusal.Unless(state.Team != "", "no team yet");
        return new()
        {
            rmnTime = run.End - player.Now,
            eventCode = run.Code,
            curCharCode = player.Characters.Playing,
            myBuddy = player.Character(player.Characters.Playing),
            charCodes = [.. player.Characters.Owned.Keys],
            items = player.Offer(StageMap.TimeBoosters),
            teambattle = new TeamBattleRanks(player, run).Standing,
            left = player.FreeBattlesLeft,
            teamCharcode = state.Team,
            quest = player.PresentQuest(run.Id) is { } quest ? new() { tbOrder = quest.tb_order, curValue = state.QuestProgress } : null,
            slotCharacters = player.Team(request.slotCharCodes),
        };
    }

    public static ToC_teambattleselectteam teambattleselectteam(Player player, ToS_teambattleselectteam request)
    {
        var run = player.MustRun(Event);
        var state = player.Get<TeamBattleState>(run.Id);
        // An empty Team stands for "not chosen yet", and the other methods test for the same
        // value.
        Refusal.Unless(state.Team == "", "a team is chosen once");
        Refusal.Unless(player.TeamHeads(run.Code).Contains(request.teamCharCode), $"{request.teamCharCode} leads no team");
        state.Team = request.teamCharCode;
        return new();
    }

    public static ToC_teambattlestart teambattlestart(Player player, ToS_teambattlestart request)
    {
        var run = player.MustRun(Event);
        var state = player.Get<TeamBattleState>(run.Id);
        // This comes before PayBattle, so that a player without a team loses neither a free battle
        // nor money.
        Refusal.Unless(state.Team != "", "no team yet");
        var hearts = player.PayBattle();
        var play = new OpenPlay { Mode = PlayMode.TeamBattle, Run = run.Id, Episode = player.EventText(run.Code, "TB_MAP"), Record = 1 };
        // Kept until the battle ends, when CountForQuest adds it for a quest that counts boosters.
        // No list counts as 0, which also clears the number of the battle before.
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
        // Tested before paying, so that a second continue costs nothing; the count goes up only
        // after the payment.
        Refusal.Unless(play.Continues == 0, "one continue a battle");
        player.Pay("RUBY", player.Tables.sellData[ContinueProduct].price);
        play.Continues++;
        // The score of the request is only sent back. The best score changes when the battle ends.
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
            lineCrushes = request.lineCrushes,
            topComboCount = request.topComboCount,
            key = request.key,
            churros = request.churros,
        });
        // The run is the one the battle was started in, taken from the play and not from the event
        // open now.
        var run = player.RunOf(outcome.Play.Run);
        var state = player.Get<TeamBattleState>(run.Id);
        // Taken before the update, so that the reply can show the old best beside the new one.
        var before = state.BestScore;
        // Once the prizes are paid, the places stay.
        if (outcome.IsCleared && !state.IsRewarded)
            state.BestScore = Math.Max(before, outcome.Score);
        // Built after the best score is set, because the constructor sorts the rankings right
        // away. Built earlier, a first battle would still show the player at rank -1.
        var ranks = new TeamBattleRanks(player, run);
        return new ToC_teambattleend
        {
            beforeScore = before,
            newScore = outcome.Score,
            maxScore = state.BestScore,
            teamScore = ranks.Average(state.Team),
            usercnt = ranks.Count,
            quest = outcome.IsCleared ? player.CountForQuest(run.Id, request) : null,
            ranking = ranks.Own,
        };
    }

    /// <summary>The prizes of the team and of the places.</summary>
    public static void Settle(Player player, EventRun run)
    {
        var state = player.Get<TeamBattleState>(run.Id);
        // Without a team there is no prize, and a set IsRewarded means that the lobby or an
        // earlier call has paid.
        if (state.IsRewarded || state.Team == "")
            return;
        state.IsRewarded = true;
        var result = player.Tell(run, state);
        player.TellPrizes(run, result);
        // With a score of 0 TellPrizes fills in the team's prize alone. OfType drops the two that
        // are null, so one mail goes out instead of three.
        foreach (var prize in new[] { result.teamReward, result.reward, result.teamRankReward }.OfType<EventReward>())
            player.SendReward(MAIL_TYPE.MT_EVENT, prize.rewardType, prize.rewardCode, prize.rewardCount, "MT_TB_RWD");
    }

    extension(Player player)
    {
        /// <summary>What the lobby shows of it. After its end that is the result, for some days: whoever ends the game before it shows sees it the next time.</summary>
        public EventTeamBattleData? TeamBattleInLobby()
        {
            if (player.Due(Event) is not { } run)
                return null;
            var state = player.Get<TeamBattleState>(run.Id);
            var isOver = player.Now >= run.End;
            // The result is told only to players with a team; before the end the event shows to
            // the others too.
            if (isOver && state.Team == "")
                return null;
            var record = player.Tell(run, state);
            if (!isOver)
                return record;
            // Filled in on each call, also when already paid, so that the result can be shown
            // again. It has to come before GivePrizes, which reads teamReward without a null
            // check.
            player.TellPrizes(run, record);
            if (!state.IsRewarded)
                player.GivePrizes(record);
            // From here on teambattleend leaves the best score alone, so a battle that ends late
            // can't move a place that has been paid for.
            state.IsRewarded = true;
            return record;
        }

        EventTeamBattleData Tell(EventRun run, TeamBattleState state)
        {
            // One object gives the places, the counts and the winner, so they all come from the
            // same sorted lists.
            var ranks = new TeamBattleRanks(player, run);
            return new()
            {
                eventCode = run.Code,
                type = player.Now >= run.End ? "reward" : "open",
                rmnTime = run.End - player.Now,
                rank = ranks.Own.rank,
                teamRank = ranks.OwnInTeam.rank,
                invCount = ranks.Count,
                teamInvCount = ranks.TeamCount,
                leftCnt = player.FreeBattlesLeft,
                score = state.BestScore,
                team = state.Team,
                winnerTeam = ranks.Winner,
            };
        }

        /// <summary>Free battles left today.</summary>
        int FreeBattlesLeft => player.Settings.Value("TB_FREE_COUNT") - player.Today<FreeBattles>().Taken;

        /// <returns>The hearts that the battle costs.</returns>
        int PayBattle()
        {
            // Free battles go first: with a TB_FREE_COUNT of 3, the fourth battle of the day is
            // the first to cost something.
            if (player.FreeBattlesLeft > 0)
            {
                player.Today<FreeBattles>().Taken++;
                return 0;
            }
            var price = player.Settings.Value("TB_ENTER_COST");
            var currency = player.Settings.Value("TB_ENTER_COST_TYPE") switch { 1 => "RUBY", 2 => "HEART", _ => "COIN" };
            // Hearts are not taken here. The price goes back to teambattlestart, which hands it to
            // player.Start; rubies and coins are paid below, and the 0 keeps hearts out of it.
            if (currency == "HEART")
                return price;
            player.Pay(currency, price);
            return 0;
        }
    }
}
