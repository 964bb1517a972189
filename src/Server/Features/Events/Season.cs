/*
 * Runs a season map whose stages are unlocked one by one and give up to a best star count each.
 * sestart opens a play on an unlocked stage, and seend records better stars, unlocks the next
 * stage and pays a first clear. The SeasonState of the run carries this between calls. Gifts for
 * the star total go through TakeStarGifts, which also notes them as taken, so the scene and the
 * mail of Settle can't pay the same one twice. SeasonInLobby calls Settle once the run has ended.
 */
using Zuno.Protocol;
using Zuno.Tables;

namespace Zuno.Server;

/// <summary>Plays on the season's own map. Its stars bring gifts.</summary>
static class Season
{
    const string Event = "EV_SEASON";

    public static ToC_sescene sescene(Player player, ToS_sescene request)
    {
        var run = player.MustRun(Event);
        var season = player.Get<SeasonState>(run.Id);
        season.HasJoined = true;
        // Copied before the reply is built, because TakeStarGifts moves StarRewardOrder inside the
        // initializer. Members are set in written order, so oldStarRewardOrder shows the gauge
        // before the gifts and lastStarRewardOrder the gauge after them; moving
        // lastStarRewardOrder above starRewards would make both equal.
        var paid = season.StarRewardOrder;
        var scene = new ToC_sescene
        {
            eventCode = run.Code,
            maxStage = season.Highest,
            curStage = season.Current,
            curCharCode = player.Characters.Playing,
            rmnTime = run.End - player.Now,
            totalStars = season.Stars.Values.Sum(),
            gettingStars = season.UnseenStars,
            oldStarRewardOrder = paid,
            starRewards = TakeStarGifts(player, run, season).ConvertAll(row => player.Give(row.rewardtype, row.rewardcode, row.rewardcount)),
            lastStarRewardOrder = season.StarRewardOrder,
            heartInGiftbox = player.MailedHearts,
            stages = [.. Enumerable.Range(1, player.Settings.Value("SE_STAGE_MAX")).Select(stage => new SeasonStageData
            {
                stage = stage,
                star = season.Stars.GetValueOrDefault(stage),
                stageType = "NORMAL",
                clearFlag = season.Stars.ContainsKey(stage) ? 1 : 0,
                items = player.Offer(StageMap.TurnBoosters),
            })],
            myBuddy = player.Character(player.Characters.Playing),
            effectCode = player.EventText(run.Code, "SE_EFFECT"),
            slotCharacters = player.Team(request.slotCharCodes),
        };
        // Cleared after the reply has taken the number, so stars won since the last visit to the
        // map are shown as new one time.
        season.UnseenStars = 0;
        return scene;
    }

    public static ToC_sestart sestart(Player player, ToS_sestart request)
    {
        var run = player.MustRun(Event);
        var season = player.Get<SeasonState>(run.Id);
        // Stages below Highest stay open for replays, which can still raise their stars.
        Refusal.Unless(request.stage >= 1 && request.stage <= season.Highest, $"season stage {request.stage} is locked");
        var play = new OpenPlay
        {
            Mode = PlayMode.Season,
            Run = run.Id,
            Stage = request.stage,
            Episode = player.EventText(run.Code, "SE_MAP"),
            Record = request.stage,
        };
        var boosters = player.Start(play, request.charCode, request.boosters, hearts: 1, request.useGiftHeart);
        season.Current = request.stage;
        return new ToC_sestart
        {
            inMysteryBoxEvent = 1,
            inChurrosEvent = player.IsFindingChurros ? 1 : 0,
            skillFailCount = player.SkillFails,
            cbuTurnBuffTime = player.ComebackLeft,
            cbuContinueBuffTime = player.ComebackLeft,
            heartInGiftbox = player.MailedHearts,
            boosters = boosters,
        };
    }

    public static ToC_seproc seproc(Player player, ToS_seproc request)
    {
        player.UseInPlay(PlayMode.Season, request.item);
        return new() { stage = request.stage };
    }

    public static ToC_secontinue secontinue(Player player, ToS_secontinue request) =>
        new() { continuation = player.Continue(PlayMode.Season) };

    public static ToC_seend seend(Player player, ToS_seend request)
    {
        var outcome = player.End(PlayMode.Season, request);
        var season = player.Get<SeasonState>(outcome.Play.Run);
        // Read before the new stars are stored. Both the gain and the clear reward depend on the
        // old count, and 0 stands for a stage that has no stars yet.
        int stage = outcome.Play.Stage, starsBefore = season.Stars.GetValueOrDefault(stage);
        // Just the improvement counts: going from 2 stars to 3 adds 1 and stores 3, while a replay
        // with 1 star adds 0 and keeps the 2.
        var newStars = Math.Max(0, outcome.Stars - starsBefore);
        // Worked out before Highest changes, since the reply needs it too. With Highest at 5,
        // clearing stage 5 opens stage 6 and replaying stage 3 opens nothing. At SE_STAGE_MAX the
        // map doesn't grow any more.
        var opensNext = outcome.IsCleared && stage == season.Highest && stage < player.Settings.Value("SE_STAGE_MAX");
        if (newStars > 0)
            season.Stars[stage] = outcome.Stars;
        season.UnseenStars += newStars;
        if (opensNext)
            season.Highest++;
        return new ToC_seend
        {
            stage = stage,
            stopFlag = request.stopFlag,
            missionFlag = request.missionFlag,
            causeOfFail = request.causeOfFail,
            nextStOpFlag = opensNext ? 1 : 0,
            score = outcome.Score,
            star = outcome.Stars,
            newStar = newStars,
            myBuddy = outcome.Buddy,
            clearReward = outcome.IsCleared && starsBefore == 0 ? RewardClear(player, outcome.Play) : null,
        };
    }

    /// <summary>Gifts for stars that the map didn't show any more.</summary>
    public static void Settle(Player player, EventRun run)
    {
        // Calling this again is harmless: StarRewardOrder has moved past the mailed gifts, so the
        // next call finds none of them.
        foreach (var gift in TakeStarGifts(player, run, player.Get<SeasonState>(run.Id)))
            player.SendReward(MAIL_TYPE.MT_SE_STAR_RWD, gift.rewardtype, gift.rewardcode, gift.rewardcount);
    }

    /// <summary>
    /// A stage without a row in the reward table gives null, and the reply then carries no clear
    /// reward.
    /// </summary>
    static EventReward? RewardClear(Player player, OpenPlay play)
    {
        var rewards = player.EventText(play.Run, "SE_CLEAR_REWARD");
        var row = player.Tables.seasonClearRewardData.Find(row => row.se_clear_reward == rewards && row.stage == play.Stage);
        return row == null ? null : player.Give(row.rewardtype, row.rewardcode, row.rewardcount);
    }

    /// <summary>The gifts on the gauge that the stars have reached since the last time.</summary>
    static List<DBSeasonStarRewardData> TakeStarGifts(Player player, EventRun run, SeasonState season)
    {
        var rewards = player.EventText(run.Code, "SE_STAR_REWARD");
        var stars = season.Stars.Values.Sum();
        var reached = player.Tables.seasonStarRewardData
            .FindAll(row => row.se_star_reward == rewards && row.se_order > season.StarRewardOrder && row.se_star_need <= stars);
        // Adding the count relies on se_order running without gaps from 1 and on se_star_need not
        // falling as it rises. From order 2, reaching rows 3 and 4 adds 2 and gives 4, the last
        // row paid. A gap in the table would leave the number too low, and a paid row would be
        // found again.
        season.StarRewardOrder += reached.Count;
        return reached;
    }

    extension(Player player)
    {
        /// <summary>The season in the lobby. After its end the map is closed.</summary>
        public SeasonEventData? SeasonInLobby()
        {
            if (player.Due(Event) is not { } run)
                return null;
            // The end itself already counts as over, so rmnTime below is at least 1.
            if (player.Now >= run.End)
            {
                Settle(player, run);
                return null;
            }
            var season = player.Get<SeasonState>(run.Id);
            // completeFlag compares the number of stages with stars to the size of the map. This
            // works because seend adds an entry to Stars just when a stage gains stars.
            return new()
            {
                eventCode = run.Code,
                newParticipation = !season.HasJoined,
                completeFlag = season.Stars.Count == player.Settings.Value("SE_STAGE_MAX"),
                rmnTime = run.End - player.Now,
            };
        }
    }
}
