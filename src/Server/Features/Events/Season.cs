using Zuno.Protocol;

namespace Zuno.Server;

/// <summary>Plays on the season's own map.</summary>
static class Season
{
    public static ToC_sestart sestart(Player player, ToS_sestart request)
    {
        var run = player.MustRun("EV_SEASON");
        var season = player.Get<SeasonState>(run.Id);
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
        int stage = outcome.Play.Stage, starsBefore = season.Stars.GetValueOrDefault(stage);
        int newStars = Math.Max(0, outcome.Stars - starsBefore);
        bool opensNext = outcome.IsCleared && stage == season.Highest && stage < player.Settings.Value("SE_STAGE_MAX");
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

    static EventReward? RewardClear(Player player, OpenPlay play)
    {
        string rewards = player.EventText(play.Run, "SE_CLEAR_REWARD");
        var row = player.Tables.seasonClearRewardData.Find(row => row.se_clear_reward == rewards && row.stage == play.Stage);
        return row == null ? null : player.Give(row.rewardtype, row.rewardcode, row.rewardcount);
    }
}
