using Zuno.Protocol;

namespace Zuno.Server;

/// <summary>Plays of the stages that the player chose for the brand challenge.</summary>
static class BrandChallenge
{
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
        var stages = player.Get<ChallengeState>().Stages;
        var stage = player.Chosen(request.episodeName, request.stage);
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
        int points = player.Tables.znChallengeConfigData.Values.FirstOrDefault(row => row.znc_string == stage.Episode)?.znc_score ?? 0;
        state.SeasonPoints += points;
        state.TotalPoints += points;
        state.Points += points;
        return reply;
    }

    extension(Player player)
    {
        ChallengeStage Chosen(string episode, int number) =>
            player.Get<ChallengeState>().Stages.Find(stage => stage.Episode == episode && stage.Number == number)
            ?? throw new Refusal(Refusal.General, $"{episode} {number} is not in the chosen set");
    }
}
