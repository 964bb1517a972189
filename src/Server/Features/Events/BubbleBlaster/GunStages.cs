using Zuno.Protocol;

namespace Zuno.Server;

/// <summary>Plays that win bubble blasters. Two such events may run one after the other; each request names its own.</summary>
static class GunStages
{
    public static ToC_qygunstageinfo qygunstageinfo(Player player, ToS_qygunstageinfo request)
    {
        var stage = player.GunStage(player.GunRun(request.eventType)).Stage;
        var record = player.Progress.Stages.GetValueOrDefault(stage);
        return new ToC_qygunstageinfo
        {
            eventType = request.eventType,
            realStage = stage,
            score = record?.Score ?? 0,
            star = record?.Stars ?? 0,
            curCharCode = player.Characters.Playing,
            stageType = "NORMAL",
            heartInGiftbox = player.MailedHearts,
            myBuddy = player.Character(player.Characters.Playing),
            items = player.Offer(StageMap.TurnBoosters),
            slotCharacters = player.Team(request.slotCharCodes),
        };
    }

    public static ToC_qygunstart qygunstart(Player player, ToS_qygunstart request)
    {
        var run = player.GunRun(request.eventType);
        var play = player.PlayOf(PlayMode.FizzoGun, player.GunStage(run).Stage);
        play.Run = run.Id;
        return new ToC_qygunstart
        {
            inMysteryBoxEvent = 1,
            inChurrosEvent = player.IsFindingChurros ? 1 : 0,
            eventType = request.eventType,
            realStage = play.Stage,
            boosters = player.Start(play, request.charCode, request.boosters, hearts: 1, request.useGiftHeart),
            skillFailCount = player.SkillFails,
            heartInGiftbox = player.MailedHearts,
        };
    }

    public static ToC_qygunproc qygunproc(Player player, ToS_qygunproc request)
    {
        player.UseInPlay(PlayMode.FizzoGun, request.item);
        return new() { eventType = request.eventType, realStage = player.Play.Stage };
    }

    public static ToC_qyguncontinue qyguncontinue(Player player, ToS_qyguncontinue request) => new()
    {
        continuation = player.Continue(PlayMode.FizzoGun),
        eventType = request.eventType,
        realStage = player.Play.Stage,
    };

    public static ToC_qygunend qygunend(Player player, ToS_qygunend request)
    {
        var outcome = player.End(PlayMode.FizzoGun, request);
        var state = player.Get<GunState>(outcome.Play.Run);
        var guns = outcome.IsCleared ? player.Settings.Value($"ZG_CLEAR_GUN_{outcome.Stars}") : 0;
        state.Guns += guns;
        state.UnseenGuns += guns;
        state.FailsInARow = outcome.IsCleared ? 0 : state.FailsInARow + 1;
        state.OffersEasierStage = player.MayPlayEasier(state);
        if (outcome.IsCleared)
            state.Stage = 0;
        return new ToC_qygunend
        {
            eventType = request.eventType,
            realStage = outcome.Play.Stage,
            stopFlag = request.stopFlag,
            missionFlag = request.missionFlag,
            causeOfFail = request.causeOfFail,
            score = outcome.Score,
            star = outcome.Stars,
            gun = guns,
            myBuddy = outcome.Buddy,
        };
    }

    /// <summary>Takes a stage from the easier half of what the player knows.</summary>
    public static ToC_qygundiffidown qygundiffidown(Player player, ToS_qygundiffidown request)
    {
        var state = player.GunStage(player.GunRun(request.eventType));
        Refusal.Unless(player.MayPlayEasier(state), "no easier stage yet");
        state.Stage = player.Realm.Random.Next(1, Math.Max(2, state.Stage));
        state.FailsInARow = 0;
        return new() { eventType = request.eventType, realStage = state.Stage };
    }

    extension(Player player)
    {
        /// <summary>The run of the event that a request names.</summary>
        /// <param name="mayBeOver">Its league can be seen until the prizes are gone.</param>
        public EventRun GunRun(string eventType, bool mayBeOver = false)
        {
            Refusal.Unless(eventType.StartsWith("EV_FIZZOGUN", StringComparison.Ordinal), $"{eventType} is no such event");
            return mayBeOver && player.Due(eventType) is { } run && player.Get<GunState>(run.Id).HasJoined ? run : player.MustRun(eventType);
        }

        bool MayPlayEasier(GunState state) => state.FailsInARow >= player.Settings.Value("ZG_DIFFICULTY_DOWN_FAIL");

        GunState GunStage(EventRun run)
        {
            var state = player.Get<GunState>(run.Id);
            if (state.Stage == 0)
                state.Stage = player.Realm.Random.Next(1, player.Progress.Highest + 1);
            return state;
        }
    }
}
