using Zuno.Protocol;
using Zuno.Tables;

namespace Zuno.Server;

/// <summary>The cheer-up event around its rounds: who cheers, the gifts for passing the rival and for masks, the tour for newcomers.
/// What was won can still be taken while the league's reward is due.</summary>
static class CheerUp
{
    const int SkipTour = 1, EndTour = 2;

    /// <summary>A set that is complete makes room for the next one here, so that its last round can be tried again until then.</summary>
    public static ToC_cheerupscene cheerupscene(Player player, ToS_cheerupscene request)
    {
        var run = player.MustKnowCheerUp();
        var state = player.Get<CheerUpState>(run.Id);
        // Who has too few friends yet is invited once there are enough.
        state.HasJoined |= player.Characters.Owned.Count >= CheerUpState.Rounds;
        var isSetFinished = state.Played.Count == CheerUpState.Rounds;
        if (isSetFinished)
        {
            state.Set++;
            state.Played.Clear();
        }
        var (top, own) = player.CheerUpRanking(run, state);
        var masks = player.Masks(state);
        return new()
        {
            eventCode = run.Code,
            rmnTime = Math.Max(0, run.End - player.Now),
            roundNo = state.NextRound,
            rival = state.RivalGifts,
            tutorial = player.Get<CheerUpTour>().IsOver ? 1 : 0,
            lastScore = state.Total,
            bestScore = state.BestTotal,
            mask = masks.mask,
            maskGiftCount = masks.maskGiftCount,
            maskGiftTime = masks.maskGiftTime,
            maskSpecialCount = masks.maskSpecialCount,
            maskSpecialRewarded = masks.maskSpecialRewarded,
            episodeStar = player.Progress.Stages.Values.Sum(static stage => stage.Stars),
            roundSet = state.Set,
            roundSetFinished = isSetFinished,
            buddys = player.Characters.Owned.Keys.Select(code => player.Character(code)!)
                .Select(static friend => new CheerUpBuddy { charCode = friend.charCode, level = friend.level, breakCount = friend.breakCount }).ToList(),
            leader = player.Captains(run),
            rounds = [.. state.Team.Select(place => new CheerUpRoundInfo
            {
                roundNo = place.Key,
                charCode = place.Value,
                lastScore = state.Played.GetValueOrDefault(place.Key)?.LastScore ?? 0,
                bestScore = state.BestScores.GetValueOrDefault(place.Key),
            })],
            potions = player.Potions(),
            topRanking = top,
            myRanking = own,
        };
    }

    /// <summary>Changes any of the rounds that weren't played yet.</summary>
    public static ToC_cheerupbuddy cheerupbuddy(Player player, ToS_cheerupbuddy request)
    {
        var state = player.Get<CheerUpState>(player.MustRun("EV_CHEERUP").Id);
        // Rounds for which nobody is left come without a number.
        foreach (var round in (request.rounds ?? []).Where(static round => round.roundNo != 0))
        {
            Refusal.Unless(round.roundNo is > 0 and <= CheerUpState.Rounds, $"there is no round {round.roundNo}");
            Refusal.Unless(player.Owns(round.charCode), $"{round.charCode} is not owned");
            Refusal.Unless(round.roundNo >= state.NextRound || state.Team.GetValueOrDefault(round.roundNo) == round.charCode, $"round {round.roundNo} was played");
            state.Team[round.roundNo] = round.charCode;
        }
        Refusal.Unless(state.Team.Values.Distinct().Count() == state.Team.Count, "a friend cheers once in a set");
        return new() { rounds = [.. state.Team.Select(static place => new CheerUpRound { roundNo = place.Key, charCode = place.Value })] };
    }

    public static ToC_cheeruprivalgift cheeruprivalgift(Player player, ToS_cheeruprivalgift request)
    {
        var run = player.MustKnowCheerUp();
        var state = player.Get<CheerUpState>(run.Id);
        var gift = player.NextRivalGift(run, state) ?? throw new Refusal(Refusal.General, "all gifts were taken");
        Refusal.Unless(state.BestTotal > gift.cu_score_need, "the rival is ahead");
        state.RivalGifts++;
        return new() { rival = state.RivalGifts, reward = player.Give(gift.rewardtype, gift.rewardcode, gift.rewardcount) };
    }

    /// <summary>A box of the player's league for masks, or its special gift for a number of boxes.</summary>
    public static ToC_cheerupmaskgift cheerupmaskgift(Player player, ToS_cheerupmaskgift request)
    {
        var run = player.MustKnowCheerUp();
        var state = player.Get<CheerUpState>(run.Id);
        var settings = player.Settings;
        var gifts = player.MaskGifts(run, state);
        if (request.giftCode == ToS_cheerupmaskgift.Special)
        {
            Refusal.Unless(player.HasSpecialReady(state), "no special gift is ready");
            state.HasSpecialGift = true;
            gifts.RemoveAll(static row => row.constant != 0);
        }
        else
        {
            var masks = settings.Value("CU_MASK_NEED_COUNT");
            var today = player.Today<MaskBoxes>();
            Refusal.Unless(state.Masks >= masks, $"{state.Masks} of {masks} masks");
            Refusal.Unless(today.Opened < settings.Value("CU_MASK_GET_MAX"), "no box is left today");
            state.Masks -= masks;
            state.Boxes++;
            today.Opened++;
        }
        var gift = gifts.Count == 1 ? gifts[0] : player.Pick(gifts, static row => row.constant);
        var reply = player.Masks(state);
        reply.reward = player.Give(gift.rewardtype, gift.rewardcode, gift.rewardcount);
        return reply;
    }

    public static ToC_cheeruptutorial cheeruptutorial(Player player, ToS_cheeruptutorial request)
    {
        player.MustKnowCheerUp();
        var tour = player.Get<CheerUpTour>();
        Refusal.Unless(request.step is SkipTour or EndTour, $"the tour has no step {request.step}");
        Refusal.Unless(request.step == SkipTour || !tour.IsOver, "the tour has one gift");
        tour.IsOver = true;
        var gift = player.Settings["CU_TUTO_REWARD"];
        return new() { step = request.step, reward = request.step == EndTour ? player.Give(gift.CostType, gift.CostType, gift.CostCount) : null };
    }

    /// <summary>The special gift for mask boxes, the gifts for passing the rival, and the league's reward, as far as they weren't taken.</summary>
    public static void Settle(Player player, EventRun run)
    {
        var state = player.Get<CheerUpState>(run.Id);
        if (player.HasSpecialReady(state) && player.MaskGifts(run, state).Find(static row => row.constant == 0) is { } special)
            player.SendReward(MAIL_TYPE.MT_CHEERUP_RWD, special.rewardtype, special.rewardcode, special.rewardcount);
        state.HasSpecialGift = true;
        for (; player.NextRivalGift(run, state) is { } gift && state.BestTotal > gift.cu_score_need; state.RivalGifts++)
            player.SendReward(MAIL_TYPE.MT_CHEERUP_RWD, gift.rewardtype, gift.rewardcode, gift.rewardcount);
        player.SendLeagueReward(run, state);
    }

    extension(Player player)
    {
        bool HasSpecialReady(CheerUpState state) => !state.HasSpecialGift && state.Boxes >= player.Settings.Value("CU_MASK_SPECIAL_REWARD_COUNT");

        /// <summary>What is in the boxes of the player's league. The special gift is the one without a chance.</summary>
        List<DBCheerUpKavuMaskData> MaskGifts(EventRun run, CheerUpState state)
        {
            var league = player.CheerUpGrade(run, state).group;
            return player.Tables.cheerUpKavuMaskData.FindAll(row => row.group == league);
        }

        DBCheerUpRivalRewardData? NextRivalGift(EventRun run, CheerUpState state)
        {
            var gifts = player.EventText(run.Code, "CU_RIVAL_REWARD");
            return player.Tables.cheerUpRivalRewardData.Find(row => row.cu_rival_reward == gifts && row.cu_order == state.RivalGifts + 1);
        }

        EventRun MustKnowCheerUp() => player.LastCheerUp() ?? throw new Refusal(Refusal.EventOver, "no cheer-up is on");

        /// <summary>The captains take turns from the first day on. Those whose time is over are left out.</summary>
        List<CheerUpLeader> Captains(EventRun run)
        {
            var captains = player.EventText(run.Code, "CU_CHEERING_LD");
            var until = run.Start;
            return [.. player.Tables.cheerUpCheeringLdData.Where(row => row.cu_cheering_ld == captains).OrderBy(static row => row.cu_order)
                .Select(row => new CheerUpLeader { charType = row.charType, remainTime = (until += row.cu_buff_time) - player.Now })
                .Where(static captain => captain.remainTime > 0)];
        }

        ToC_cheerupmaskgift Masks(CheerUpState state) => new()
        {
            mask = state.Masks,
            maskGiftCount = player.Today<MaskBoxes>().Opened,
            maskGiftTime = player.DayLeft,
            maskSpecialCount = state.Boxes,
            maskSpecialRewarded = state.HasSpecialGift,
        };
    }
}
