/*
 * Takes a player through one round at a time, from a look at it through the start, items and
 * continues to the end. cheerupstart checks round and character against CheerUpState, takes the
 * price and opens a play that carries the run's id and the round. cheerupend reads both back from
 * that play, so the score goes to the run in which the round began. A retry overwrites the round's
 * last score, while the best total is kept apart.
 */
using Zuno.Protocol;

namespace Zuno.Server;

/// <summary>The rounds of the cheer-up event, played against the clock and retried for rubies.</summary>
static class CheerUpRounds
{
    const string Event = "EV_CHEERUP";

    public static ToC_cheerupstageinfo cheerupstageinfo(Player player, ToS_cheerupstageinfo request) => new()
    {
        eventCode = player.MustRun(Event).Code,
        roundNo = request.roundNo,
        roundBuddy = player.Character(request.charCode) ?? throw new Refusal(Refusal.General, $"{request.charCode} is not owned"),
        heartInGiftbox = player.MailedHearts,
        items = player.Stock(StageMap.TimeBoosters),
    };

    public static ToC_cheerupstart cheerupstart(Player player, ToS_cheerupstart request)
    {
        var run = player.MustRun(Event);
        var state = player.Get<CheerUpState>(run.Id);
        var round = request.roundNo;
        var wasPlayed = state.Played.TryGetValue(round, out var played);
        // A round that was played needs isRetry, any other must be the next one. With NextRound at
        // 3, round 3 can start, a played round 1 needs isRetry, and round 4 is refused.
        Refusal.Unless(round is >= 1 and <= CheerUpState.Rounds && (wasPlayed ? request.isRetry : round == state.NextRound),
            $"round {round} can't be played now");
        Refusal.Unless(state.Team.GetValueOrDefault(round) == request.charCode, $"{request.charCode} doesn't cheer in round {round}");

        // Retries goes up before the price is looked up, so the first retry costs what is set for
        // number 1.
        if (wasPlayed)
            player.Pay(player.Settings.Numbered("CU_RETRY_COST_", ++played!.Retries));
        foreach (var booster in request.isRetryChance ? request.boosters ?? [] : [])
            BuyChance(player, booster);
        var play = new OpenPlay
        {
            Mode = PlayMode.CheerUp,
            Run = run.Id,
            Stage = round,
            Episode = player.EventText(run.Code, "CU_MAP"),
            Record = round,
        };
        // A retry was paid for above and takes no hearts. A mailed heart steps in when the round
        // costs hearts and the player has neither hearts nor unlimited ones.
        var hearts = wasPlayed ? 0 : player.Settings.Numbered("CU_ENTER_COST_", round).CostCount;
        var takesMailedHeart = hearts > 0 && player is { HeartCount: 0, UnlimitedHearts: 0 };
        // lastScore leaves out what this round brought before: with a total of 600, 200 of it from
        // this round, it is 400.
        return new ToC_cheerupstart
        {
            boosters = player.Start(play, request.charCode, request.boosters, hearts, takesMailedHeart ? 1 : 0),
            eventCode = run.Code,
            roundNo = round,
            charCode = request.charCode,
            isRetry = request.isRetry,
            isRetryChance = request.isRetryChance,
            lastScore = state.Total - (played?.LastScore ?? 0),
            bestScore = state.BestTotal,
            mask = state.Masks,
        };
    }

    public static ToC_cheerupproc cheerupproc(Player player, ToS_cheerupproc request)
    {
        player.UseInPlay(PlayMode.CheerUp, request.item);
        return new();
    }

    public static ToC_cheerupcontinue cheerupcontinue(Player player, ToS_cheerupcontinue request) =>
        new() { continueCnt = player.Continue(PlayMode.CheerUp) };

    public static ToC_cheerupend cheerupend(Player player, ToS_cheerupend request)
    {
        var outcome = player.End(PlayMode.CheerUp, request);
        var state = player.Get<CheerUpState>(outcome.Play.Run);
        var round = outcome.Play.Stage;
        var played = state.Played.GetValueOrDefault(round) ?? new CheerUpRoundState();
        // The end of a retry that comes when the next set has begun counts in none.
        if (round <= state.NextRound)
            state.Played[round] = played;
        // Who ends a round early keeps what it has brought so far.
        played.LastScore = outcome.Score;
        // LastScore may have dropped in a retry, so the best moves only when the total beats it.
        // BestScores gets a dictionary of its own, which later retries don't change.
        if (state.Total > state.BestTotal)
            (state.BestTotal, state.BestScores) = (state.Total, new(state.Played.ToDictionary(static round => round.Key, static round => round.Value.LastScore)));
        // The present count is the lower bound, so a negative mask takes none away: with 8 masks
        // and a maximum of 10, +5 gives 10 and -3 leaves 8. Math.Clamp throws if the count is
        // above the maximum beforehand.
        state.Masks = Math.Clamp(state.Masks + request.mask, state.Masks, player.Settings.Value("CU_MASK_MAX"));
        return new ToC_cheerupend
        {
            roundNo = round,
            retryCnt = played.Retries,
            isRetryChance = played.Retries == 0 && StageMap.TimeBoosters.Any(booster => player.Items[booster] == 0),
        };
    }

    /// <summary>A retry chance sells each booster that the player lacks at a special price.</summary>
    static void BuyChance(Player player, ItemInfo booster)
    {
        if (booster.itemAmount > 0)
            return;
        // Payment comes first, so an exception from it leaves the stock as it was.
        player.Pay(player.Settings["CU_RETRY_CHANCE_" + booster.itemCode]);
        player.Items[booster.itemCode]++;
    }
}
