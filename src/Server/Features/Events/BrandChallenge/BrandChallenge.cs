using Zuno.Protocol;
using Zuno.Tables;

namespace Zuno.Server;

/// <summary>The brand challenge: each day the player chooses one of two sets of hard stages. Their points count in the season's ranking and let characters grow.</summary>
static class BrandChallenge
{
    /// <summary>Shortly before new stages come anyway, none are sold.</summary>
    const int LastSeconds = 60;

    public static ToC_zncscene zncscene(Player player, ToS_zncscene request)
    {
        var season = player.ChallengeSeason;
        var state = player.Challenge(season);
        if (!state.HasChosen && state.Sets.Count == 0)
            state.Sets = player.DrawSets(season);
        var (top, own) = player.ChallengeRanking(season, state.SeasonPoints);
        return new()
        {
            seasonNo = season.Day / season.Row.days,
            seasonRemainTime = season.End - player.Now,
            stageRemainTime = player.ChallengeDayLeft,
            stageResetCount = state.Resets,
            seasonPoint = state.SeasonPoints,
            totalPoint = state.TotalPoints,
            currentPoint = state.Points,
            selectSet = Tell(state.Sets),
            charType = state.CharType,
            stageList = Tell(state.Stages),
            topRanking = top,
            myRanking = own,
        };
    }

    public static ToC_zncselect zncselect(Player player, ToS_zncselect request)
    {
        var state = player.Challenge(player.ChallengeSeason);
        Refusal.Unless(!state.HasChosen, "a set was chosen");
        if (state.Sets.Count == 0)
            throw NewDay("the sets were those of yesterday");
        Refusal.Unless(request.selectNo >= 1 && request.selectNo <= state.Sets.Count, $"there is no set {request.selectNo}");
        var chosen = state.Sets[request.selectNo - 1];
        (state.Sets, state.CharType, state.Stages) = ([], chosen.CharType, chosen.Stages);
        state.Met.AddRange(chosen.Stages.Select(static stage => stage.Id));
        return new() { charType = state.CharType, stageList = Tell(state.Stages) };
    }

    /// <summary>Sells another choice.</summary>
    public static ToC_zncreset zncreset(Player player, ToS_zncreset request)
    {
        var season = player.ChallengeSeason;
        var state = player.Challenge(season);
        if (!state.HasChosen)
            throw NewDay("the next sets are there already");
        Refusal.Unless(player.ChallengeDayLeft > LastSeconds, "new stages come by themselves");
        player.Pay("RUBY", player.Tables.GetZnChallengeResetPrice(state.Resets++));
        state.Clear();
        state.Sets = player.DrawSets(season);
        return new() { stageResetCount = state.Resets, selectSet = Tell(state.Sets) };
    }

    public static ToC_znclevelup znclevelup(Player player, ToS_znclevelup request)
    {
        var state = player.Challenge(player.ChallengeSeason);
        var price = player.Settings.Value("ZNC_LEVELUP_SCORE");
        Refusal.Unless(state.Points >= price, $"{state.Points} of {price} points");
        state.Points -= price;
        return new() { currentPoint = state.Points, myBuddy = player.LevelUp(request.charCode) };
    }

    public static ToC_zncstageinfo zncstageinfo(Player player, ToS_zncstageinfo request)
    {
        var stage = player.Chosen(request.episodeName, request.stage);
        return new ToC_zncstageinfo
        {
            episodeName = stage.Episode,
            stage = stage.Number,
            curCharCode = player.Characters.Playing,
            heartInGiftbox = player.MailedHearts,
            clearTicketInGiftbox = player.MailedTickets(MAIL_TYPE.MT_TICKET_SC),
            myBuddy = player.Character(player.Characters.Playing),
            slotCharacters = player.Team(request.slotCharCodes),
            items = player.Offer(StageMap.TurnBoosters),
        };
    }

    public static ToC_zncstagestart zncstagestart(Player player, ToS_zncstagestart request)
    {
        var stage = player.Chosen(request.episodeName, request.stage);
        var stages = player.Get<ChallengeState>().Stages;
        Refusal.Unless(stage != stages[^1] || stages[..^1].TrueForAll(static other => other.IsCleared), "the last stage needs the others");
        var play = new OpenPlay { Mode = PlayMode.ZnChallenge, Episode = "Episode" + stage.Episode, Record = stage.Number };
        return new ToC_zncstagestart
        {
            inMysteryBoxEvent = 1,
            inChurrosEvent = player.IsFindingChurros ? 1 : 0,
            boosters = player.Start(play, request.charCode, request.boosters, hearts: 1, request.useGiftHeart),
            curCharCode = player.Characters.Playing,
            skillFailCount = player.SkillFails,
            heartInGiftbox = player.MailedHearts,
        };
    }

    public static ToC_zncstageproc zncstageproc(Player player, ToS_zncstageproc request)
    {
        player.UseInPlay(PlayMode.ZnChallenge, request.item);
        return new();
    }

    public static ToC_zncstagecontinue zncstagecontinue(Player player, ToS_zncstagecontinue request) => new()
    {
        continuation = player.Continue(PlayMode.ZnChallenge),
        curCharCode = player.Characters.Playing,
        skillFailCount = player.SkillFails,
    };

    public static ToC_zncstageend zncstageend(Player player, ToS_zncstageend request)
    {
        var outcome = player.End(PlayMode.ZnChallenge, request);
        var reply = outcome.Tell(request, new ToC_zncstageend());
        reply.curCharCode = player.Characters.Playing;
        reply.skillFailCount = player.SkillFails;

        var state = player.Get<ChallengeState>();
        var stage = state.Stages.Find(stage => "Episode" + stage.Episode == outcome.Play.Episode && stage.Number == outcome.Play.Record);
        if (!outcome.IsCleared || stage is null or { IsCleared: true })
            return reply;
        stage.IsCleared = true;
        var points = player.Tables.GetZnChallengeDifficultyScore(stage.Episode);
        state.SeasonPoints += points;
        state.TotalPoints += points;
        state.Points += points;
        return reply;
    }

    /// <summary>The request was about stages of the day before.</summary>
    static Refusal NewDay(string details) => new(Refusal.EventOver, details, "CH_ALERT_NEW_STAGES");

    static List<ZNCSelectSet> Tell(List<ChallengeSet> sets) =>
        [.. sets.Select(static (set, index) => new ZNCSelectSet { selectNo = index + 1, charType = set.CharType, stageList = Tell(set.Stages) })];

    static List<ZNCStage> Tell(List<ChallengeStage> stages) =>
        stages.ConvertAll(static stage => new ZNCStage { episodeName = stage.Episode, stageNo = stage.Number, isComplete = stage.IsCleared });

    extension(Player player)
    {
        /// <summary>A stage of today's set. One of yesterday's is over.</summary>
        ChallengeStage Chosen(string episode, int number) =>
            player.Challenge(player.ChallengeSeason).Stages.Find(stage => stage.Episode == episode && stage.Number == number)
            ?? throw NewDay($"{episode} {number} is not in the chosen set");
    }
}
