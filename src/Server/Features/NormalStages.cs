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
        player.TakeAlong(request.charCode);
        player.PayEntry(player.IsFree(request.stage) ? 0 : 1, request.useGiftHeart);
        var taught = player.Taught(request.stage).ToList();
        var boosters = player.PayBoosters(request.boosters, taught.Contains);

        player.Progress.Current = request.stage;
        player.Open(player.PlayOf(PlayMode.Normal, request.stage));
        return new ToC_stagestart
        {
            skillFailCount = player.SkillFails,
            adContinueCoolTime = player.AdContinueWait,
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
        continuation = request.isAdContinue ? player.ContinueForAd() : player.Continue(PlayMode.Normal, "NR"),
        adContinueCoolTime = player.AdContinueWait,
    };

    public static ToC_stageresult stageresult(Player player, ToS_stageresult request)
    {
        int stage = player.Playing(PlayMode.Normal).Stage;
        var outcome = player.End(request);
        player.Progress.Tutorials.UnionWith(request.tutorial ?? []);
        var clear = outcome.IsCleared ? player.Clear(stage, outcome.Stars, outcome.Score) : default;
        return new ToC_stageresult
        {
            stopFlag = request.stopFlag,
            missionFlag = request.missionFlag,
            causeOfFail = request.causeOfFail,
            nextStOpFlag = clear.OpensNext ? 1 : 0,
            newDecoFlag = clear.IsFirst ? 1 : 0,
            score = outcome.Score,
            star = outcome.Stars,
            myBuddy = outcome.Buddy,
            eventReward = clear.IsFirst ? player.GivePrize(stage) : null,
        };
    }

    /// <summary>Also comes from the fail screen, where it ends the play.</summary>
    public static ToC_stageclear stageclear(Player player, ToS_stageclear request)
    {
        int stage = player.Progress.Highest;
        Refusal.Unless(stage >= player.Settings.Value("ticket_sc_condition_stage"), $"no ticket clears stage {stage}");
        Refusal.Unless(!player.Progress.IsCleared(stage), "every stage is cleared");
        player.UseTicket(MAIL_TYPE.MT_TICKET_SC);
        player.Play.Mode = PlayMode.None;
        var clear = player.Clear(stage, stars: 1, score: 0);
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
