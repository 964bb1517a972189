using Zuno.Protocol;

namespace Zuno.Server;

/// <summary>Plays on the floors of the hideout.</summary>
static class Hideout
{
    public static ToC_azitstart azitstart(Player player, ToS_azitstart request)
    {
        var run = player.MustRun("EV_AZIT");
        var hideout = player.Get<HideoutState>(run.Id);
        if (hideout.Stages.Count == 0)
            hideout.Stages = ChooseStages(player);
        Refusal.Unless(request.stage == hideout.Floor && request.stage <= hideout.Stages.Count, $"floor {request.stage} is not next");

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
        int floor = outcome.Play.Stage;
        int likes = outcome.IsCleared ? player.Settings.Numbered("AZ_STAGE_LIKE_", floor, player.Settings.Value("AZ_STAGE_MAX"), "F").Value : 0;
        hideout.Likes += likes;
        hideout.UnseenLikes += likes;
        if (outcome.IsCleared)
            hideout.Floor = floor + 1;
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
        int floors = player.Settings.Value("AZ_STAGE_MAX"), known = player.Progress.Highest;
        return [.. Enumerable.Range(0, floors).Select(floor =>
            player.Realm.Random.Next(known * floor / floors, Math.Max(known * (floor + 1) / floors, known * floor / floors + 1)) + 1)];
    }
}
