using Zuno.Protocol;

namespace Zuno.Server;

/// <summary>The life of a normal stage: its start popup, start, items, continues and end.</summary>
static class NormalStages
{
    public static ToC_stageinfo stageinfo(Player player, ToS_stageinfo request)
    {
        player.MustBeOpen(request.stage);
        var record = player.Progress.Stages.GetValueOrDefault(request.stage);
        return new ToC_stageinfo
        {
            episode = player.Episode(request.stage),
            stage = request.stage,
            score = record?.Score ?? 0,
            star = record?.Stars ?? 0,
            curCharCode = player.Characters.Playing,
            stageType = "NORMAL",
            heartInGiftbox = player.MailedHearts,
            clearTicketInGiftbox = player.MailedTickets(MAIL_TYPE.MT_TICKET_SC),
            inChurrosEvent = player.IsFindingChurros ? 1 : 0,
            myBuddy = player.Character(player.Characters.Playing),
            items = player.Offer(StageMap.TurnBoosters, player.Taught(request.stage)),
            tutorial = [.. player.Lessons(request.stage).Select(static lesson => lesson.tutornumber)],
            slotCharacters = player.Team(request.slotCharCodes),
            stageRewardFlag = player.Progress.IsCleared(request.stage) ? 1 : 0,
        };
    }

    public static ToC_stagestart stagestart(Player player, ToS_stagestart request)
    {
        player.MustBeOpen(request.stage);
        var hearts = player.IsFree(request.stage) ? 0 : 1;
        var play = player.PlayOf(PlayMode.Normal, request.stage);
        play.Run = player.Running(StageClears.PrizeEvent)?.Id ?? "";
        play.StageQuest = player.QuestOfStage(request.stage);
        var boosters = player.Start(play, request.charCode, request.boosters, hearts, request.useGiftHeart, player.Taught(request.stage).Contains);
        player.Progress.Current = request.stage;
        return new ToC_stagestart
        {
            inMysteryBoxEvent = 1,
            inChurrosEvent = player.IsFindingChurros ? 1 : 0,
            skillFailCount = player.SkillFails,
            adContinueCoolTime = player.AdContinueWait,
            cbuTurnBuffTime = player.ComebackLeft,
            cbuContinueBuffTime = player.ComebackLeft,
            boosters = boosters,
        };
    }

    public static ToC_stageproc stageproc(Player player, ToS_stageproc request)
    {
        player.UseInPlay(PlayMode.Normal, request.item);
        return new();
    }

    public static ToC_stagecontinue stagecontinue(Player player, ToS_stagecontinue request) => new()
    {
        continuation = request.isFreeContinue ? player.ContinueAfterComeback()
            : request.isAdContinue ? player.ContinueForAd() : player.Continue(PlayMode.Normal),
        adContinueCoolTime = player.AdContinueWait,
    };

    public static ToC_stageresult stageresult(Player player, ToS_stageresult request)
    {
        // A win that is told late may be of a stage before: the player has begun another one on another device.
        var play = player.Playing(PlayMode.Normal);
        Refusal.Unless(request.stage == 0 || request.stage == play.Stage || play.IsTried, $"stage {play.Stage} is played by now");
        var outcome = player.End(PlayMode.Normal, request);
        player.Progress.Tutorials.UnionWith(request.tutorial ?? []);
        player.CountLosses(outcome.IsCleared);
        var reply = outcome.Tell(request, new ToC_stageresult());
        if (!outcome.IsCleared)
            return reply;

        var stage = outcome.Play.Stage;
        if (request.inSpecialQuest)
            player.FinishStageQuest(outcome.Play);
        var clear = player.Clear(stage, outcome.Stars, outcome.Score);
        reply.nextStOpFlag = clear.OpensNext ? 1 : 0;
        reply.newDecoFlag = clear.IsPerfect ? 1 : 0;
        reply.eventReward = clear.IsFirst ? player.GivePrize(outcome.Play) : null;
        reply.promotionEvent = clear.IsFirst ? player.Celebrate(stage) : null;
        return reply;
    }

    /// <summary>Also comes from the fail screen, where it ends the play.</summary>
    public static ToC_stageclear stageclear(Player player, ToS_stageclear request)
    {
        var stage = player.Progress.Highest;
        Refusal.Unless(stage >= player.Settings.Value("ticket_sc_condition_stage"), $"no ticket clears stage {stage}");
        Refusal.Unless(!player.Progress.IsCleared(stage), "every stage is cleared");
        player.UseTicket(MAIL_TYPE.MT_TICKET_SC);
        player.Set(new OpenPlay());
        var clear = player.Clear(stage, stars: 1, score: 0);
        player.MailPrize(stage);
        player.Celebrate(stage);
        return new ToC_stageclear
        {
            episode = player.Episode(stage),
            stage = stage,
            nextStOpFlag = clear.OpensNext ? 1 : 0,
            fstEpOpFlag = player.Episode(player.Progress.Highest) > player.Episode(stage) ? 1 : 0,
            star = 1,
        };
    }

    extension(Player player)
    {
        void MustBeOpen(int stage) =>
            Refusal.Unless(stage >= 1 && stage <= player.Progress.Highest, $"stage {stage} is locked");

        /// <summary>Beginners play without hearts, as long as they have not come further.</summary>
        bool IsFree(int stage) => Math.Max(stage, player.Progress.Highest) <= player.Settings.Value("heart_keep_stage");
    }
}
