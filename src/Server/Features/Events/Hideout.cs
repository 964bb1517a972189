/*
 * Lets a player climb floors whose stages are drawn from those already known, and turns cleared
 * floors into likes, gifts and a league place. azitscene begins a new day when one is done and
 * hands out what is due, azitstart opens a play on the current floor, and azitend adds the likes
 * and moves the floor up. HideoutState, kept per run, joins these calls. BeginNextDay,
 * TakeLikeGifts and TakePrize mark a reward as taken while returning it, so their callers must
 * deliver it: azitscene and the lobby directly, Settle by mail.
 */
using Zuno.Protocol;
using Zuno.Tables;

namespace Zuno.Server;

/// <summary>A tower to climb, a day at a time. Its floors bring likes, likes bring gifts and a place in a league.</summary>
static class Hideout
{
    const string Event = "EV_AZIT";

    /// <summary>The likes of the strongest in a league at the end.</summary>
    const int Best = 240;

    public static ToC_azitscene azitscene(Player player, ToS_azitscene request)
    {
        var run = player.Due(Event) ?? throw new Refusal(Refusal.EventOver, "the hideout is closed");
        var hideout = player.Get<HideoutState>(run.Id);
        hideout.HasJoined = true;
        // The var pattern matches any value and just names the gift; IsDayDone decides. This has
        // to run before the stages are checked below, because BeginNextDay empties them.
        var dayGift = hideout.IsDayDone && BeginNextDay(player, run, hideout) is var gift ? player.Give(gift.rewardtype, gift.rewardcode, gift.rewardcount) : null;
        // The floors offer what the gifts have brought.
        var likeGifts = TakeLikeGifts(player, run, hideout).ConvertAll(row => player.Give(row.rewardtype, row.rewardcode, row.rewardcount));
        // Stages are drawn once and stay in the state until the next day. azitstart does the same,
        // for a start that comes before the scene.
        if (hideout.Stages.Count == 0)
            hideout.Stages = ChooseStages(player);
        var ranking = new League(player, run, Best).Ranking(hideout.Likes);
        var me = Row(ranking.Find(member => member.UserId == player.Id));
        // The record reads UnseenLikes and SeenRank before they are reset below, so it tells the
        // change since the last scene: 50 likes with 12 unseen go out as oldCollect 38 and
        // lastCollect 50.
        var scene = new ToC_azitscene
        {
            eventCode = run.Code,
            leagueMaxPlayer = ranking.Count,
            maxAzitStage = hideout.Floor,
            curAzitStage = hideout.Floor,
            rmnTime = run.End - player.Now,
            totalLike = hideout.Likes,
            gettingLike = hideout.UnseenLikes,
            day = hideout.Day,
            heartInGiftbox = player.MailedHearts,
            oldRank = hideout.SeenRank,
            rank = me.rank,
            ranking = ranking.ConvertAll(Row),
            myRanking = me,
            myBuddy = player.Character(player.Characters.Playing),
            stages = [.. hideout.Stages.Select((stage, index) => new AzitStage
            {
                azitStage = index + 1,
                realStage = stage,
                stageType = "NORMAL",
                clearFlag = index + 1 < hideout.Floor ? 1 : 0,
                items = player.Offer(StageMap.TurnBoosters),
            })],
            dayClearReward = dayGift,
            charCodes = [.. player.Characters.Owned.Keys],
            slotCharacters = player.Team(request.slotCharCodes),
            oldCollect = hideout.Likes - hideout.UnseenLikes,
            lastCollect = hideout.Likes,
            collectRewards = likeGifts,
        };
        (hideout.UnseenLikes, hideout.SeenRank) = (0, me.rank);
        return scene;
    }

    public static ToC_azitstart azitstart(Player player, ToS_azitstart request)
    {
        var run = player.MustRun(Event);
        var hideout = player.Get<HideoutState>(run.Id);
        if (hideout.Stages.Count == 0)
            hideout.Stages = ChooseStages(player);
        // Clearing the last floor leaves Floor one above the number of stages, so the second test
        // refuses more plays until a new day begins: with 10 stages, floor 11 can't be started.
        Refusal.Unless(request.stage == hideout.Floor && request.stage <= hideout.Stages.Count, $"floor {request.stage} is not next");

        // The stage to play comes from the list, but the play's Stage is set to the floor. azitend
        // relies on that, and on Run, to find the state and the floor again.
        var play = player.PlayOf(PlayMode.Azit, hideout.Stages[request.stage - 1]);
        (play.Run, play.Stage) = (run.Id, request.stage);
        var boosters = player.Start(play, request.charCode, request.boosters, hearts: 1, request.useGiftHeart);
        return new ToC_azitstart
        {
            inMysteryBoxEvent = 1,
            stage = request.stage,
            realStage = hideout.Stages[request.stage - 1],
            skillFailCount = player.SkillFails,
            heartInGiftbox = player.MailedHearts,
            boosters = boosters,
        };
    }

    public static ToC_azitproc azitproc(Player player, ToS_azitproc request)
    {
        player.UseInPlay(PlayMode.Azit, request.item);
        return new() { stage = request.stage };
    }

    public static ToC_azitcontinue azitcontinue(Player player, ToS_azitcontinue request) =>
        new() { continuation = player.Continue(PlayMode.Azit) };

    public static ToC_azitend azitend(Player player, ToS_azitend request)
    {
        var outcome = player.End(PlayMode.Azit, request);
        var hideout = player.Get<HideoutState>(outcome.Play.Run);
        var floor = outcome.Play.Stage;
        var likes = outcome.IsCleared ? player.Settings.Numbered("AZ_STAGE_LIKE_", floor, player.Settings.Value("AZ_STAGE_MAX"), "F").Value : 0;
        // Likes is the sum for gifts and the league; UnseenLikes is the part that the next scene
        // reports and clears.
        hideout.Likes += likes;
        hideout.UnseenLikes += likes;
        if (outcome.IsCleared)
            hideout.Floor = floor + 1;
        // nextStOpFlag is 1 while a floor is left after a clear: with 10 stages, clearing floor 9
        // gives 1 and floor 10 gives 0. realStage falls back to 0 if the list has no such floor.
        return new ToC_azitend
        {
            day = hideout.Day,
            azitStage = floor,
            realStage = hideout.Stages.ElementAtOrDefault(floor - 1),
            stopFlag = request.stopFlag,
            missionFlag = request.missionFlag,
            causeOfFail = request.causeOfFail,
            nextStOpFlag = outcome.IsCleared && hideout.Floor <= hideout.Stages.Count ? 1 : 0,
            score = outcome.Score,
            like = likes,
            totLike = hideout.Likes,
            myBuddy = outcome.Buddy,
        };
    }

    /// <summary>Stages that the player knows, later ones for higher floors.</summary>
    static List<int> ChooseStages(Player player)
    {
        // Splits the known stages into equal bands, one for each floor, and draws one stage from
        // each. With 10 floors and 100 known stages the first floor gets 1 to 10 and the last 91
        // to 100. With fewer stages than floors, bands shrink to a single stage and neighbours may
        // repeat; with none known each floor gets stage 1.
        int floors = player.Settings.Value("AZ_STAGE_MAX"), known = player.Progress.Highest;
        return [.. Enumerable.Range(0, floors).Select(floor =>
            player.Realm.Random.Next(known * floor / floors, Math.Max(known * (floor + 1) / floors, known * floor / floors + 1)) + 1)];
    }

    /// <summary>What the player has reached and not got: the gift of a finished day, those for likes, and the prize of the league.</summary>
    public static void Settle(Player player, EventRun run)
    {
        var hideout = player.Get<HideoutState>(run.Id);
        if (hideout.IsDayDone && BeginNextDay(player, run, hideout) is var day)
            player.SendReward(MAIL_TYPE.MT_AZIT_DAY_RWD, day.rewardtype, day.rewardcode, day.rewardcount);
        foreach (var gift in TakeLikeGifts(player, run, hideout))
            player.SendReward(MAIL_TYPE.MT_EVENT, gift.rewardtype, gift.rewardcode, gift.rewardcount, "MT_AZIT_RWD");
        // TakePrize sets HasRankReward, so the flag and the likes must be tested before it is
        // called. The lobby uses the same flag, so the prize comes either there or by mail.
        if (hideout is { HasRankReward: false, Likes: > 0 } && TakePrize(player, run, hideout) is var prize)
            player.SendReward(MAIL_TYPE.MT_AZIT_RANK_RWD, prize.Type, prize.Code, prize.Count);
    }

    /// <summary>The last row is for all later days.</summary>
    static DBAzitDayRewardData BeginNextDay(Player player, EventRun run, HideoutState hideout)
    {
        var code = player.EventText(run.Code, "AZ_DAY_REWARD");
        var gifts = player.Tables.azDayRewardData.FindAll(row => row.az_day_reward == code);
        // Day counts from 1: with 7 rows, day 3 takes the third and day 9 the seventh. There must
        // be at least one row. The gift is picked before Day goes up, as it belongs to the
        // finished day.
        var gift = gifts[Math.Min(hideout.Day, gifts.Count) - 1];
        hideout.Day++;
        hideout.Floor = 1;
        // An empty list makes the next scene or start draw new stages.
        hideout.Stages = [];
        return gift;
    }

    static List<DBAzitLikeRewardData> TakeLikeGifts(Player player, EventRun run, HideoutState hideout)
    {
        var code = player.EventText(run.Code, "AZ_LIKE_REWARD");
        var reached = player.Tables.azLikeRewardData
            .FindAll(row => row.az_stage_reward == code && row.az_order > hideout.LikeRewardOrder && row.az_stage_need <= hideout.Likes);
        // The order advances by the number of rows, so az_order must run without gaps and the
        // needs must rise with it. From order 2 with 45 likes, rows 3 and 4 that need 30 and 40
        // are both returned and the order becomes 4.
        hideout.LikeRewardOrder += reached.Count;
        return reached;
    }

    /// <summary>
    /// Sets the flag without testing it, so callers check HasRankReward first. The rank is worked
    /// out from the likes at the time of the call.
    /// </summary>
    static RankPrize TakePrize(Player player, EventRun run, HideoutState hideout)
    {
        hideout.HasRankReward = true;
        var code = player.EventText(run.Code, "AZ_RANK_REWARD");
        return RankPrizes.Find(new League(player, run, Best).Me(hideout.Likes).Rank, League.Size, player.Tables.azRankRewardData.Where(row => row.az_rank_reward == code)
            .Select(static row => new RankPrize(row.rank, row.rate, row.rewardtype, row.rewardcode, row.rewardcount)));
    }

    static AzitRanking Row(LeagueMember member) => League.Row(member, new AzitRanking { like = member.Points });

    extension(Player player)
    {
        /// <summary>The hideout in the lobby. After its end it brings the prize of the league, once.</summary>
        public AzitEvent? HideoutInLobby()
        {
            if (player.Due(Event) is not { } run)
                return null;
            var hideout = player.Get<HideoutState>(run.Id);
            var isOver = player.Now >= run.End;
            // HasJoined is set by azitscene, so after the end the event shows just for those who
            // have opened it.
            if (isOver && !hideout.HasJoined)
                return null;
            // Built before the prize is taken, so getRankReward is still false in the reply that
            // carries the prize and true in later ones. SeenRank stays as it is, leaving the climb
            // for the scene to report.
            var record = new AzitEvent
            {
                eventCode = run.Code,
                day = hideout.Day,
                maxAzitStage = hideout.Floor,
                curAzitStage = hideout.Floor,
                totalLike = hideout.Likes,
                rmnTime = run.End - player.Now,
                newParticipation = !hideout.HasJoined,
                rankRewardPeriod = run.RewardsUntil - run.End,
                getRankReward = hideout.HasRankReward,
                oldRank = hideout.SeenRank,
                rank = new League(player, run, Best).Me(hideout.Likes).Rank,
            };
            if (isOver && hideout is { HasRankReward: false, Likes: > 0 } && TakePrize(player, run, hideout) is var prize)
                record.rankReward = player.Give(prize.Type, prize.Code, prize.Count);
            return record;
        }
    }
}
