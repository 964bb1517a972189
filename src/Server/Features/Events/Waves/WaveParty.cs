using Zuno.Protocol;
using Zuno.Tables;

namespace Zuno.Server;

/// <summary>The wave event: each wave is a run through normal stages and wins a character.</summary>
static class WaveParty
{
    const string Event = "EV_WAVE";

    public static ToC_wavescene wavescene(Player player, ToS_wavescene request)
    {
        var run = player.MustRun(Event);
        var state = player.Get<WaveState>(run.Id);
        state.HasJoined = true;
        var stages = player.Reward(run.Code, state.Order) == null ? [] : player.Stages(run.Code, state.Order);
        var scene = new ToC_wavescene
        {
            eventCode = run.Code,
            waveOrder = state.Order,
            curCharCode = player.Characters.Playing,
            rmnTime = run.End - player.Now,
            oldClearStage = state.SeenStages,
            lastClearStage = state.ClearedStages,
            heartInGiftbox = player.MailedHearts,
            stage_count = stages.Count,
            heartApplyCount = player.HeartOffersUsed(run),
            currentStage = stages.Count == 0 ? null : player.Tell(stages, 0),
            myBuddy = player.Character(player.Characters.Playing),
            slotCharacters = player.Team(request.slotCharCodes),
            clearStageRewards = [.. player.Gifts(run.Code)
                .Where(gift => gift.we_stage_need > state.SeenStages && gift.we_stage_need <= state.ClearedStages)
                .Select(static gift => new EventReward { rewardType = gift.rewardtype, rewardCode = gift.rewardcode, rewardCount = gift.rewardcount })],
            openRmnTimes = player.Openings(run),
        };
        state.SeenStages = state.ClearedStages;
        return scene;
    }

    public static ToC_wavestart wavestart(Player player, ToS_wavestart request)
    {
        var run = player.MustRun(Event);
        var state = player.Get<WaveState>(run.Id);
        Refusal.Unless(player.Reward(run.Code, state.Order) != null, "every character has come");
        Refusal.Unless(player.IsThere(run, state.Order), "the next character is still away");
        return new ToC_wavestart
        {
            inMysteryBoxEvent = 1,
            inChurrosEvent = player.IsFindingChurros ? 1 : 0,
            boosters = player.StartRun(player.Stages(run.Code, state.Order), run, state.Order, player.Settings["WE_ENTER_COST"],
                request.charCode, request.boosters, request.useGiftHeart),
            stage = player.Play.Record,
            skillFailCount = player.SkillFails,
            heartInGiftbox = player.MailedHearts,
        };
    }

    public static ToC_waveproc waveproc(Player player, ToS_waveproc request)
    {
        player.UseInPlay(PlayMode.Wave, request.item);
        return new();
    }

    public static ToC_wavecontinue wavecontinue(Player player, ToS_wavecontinue request) =>
        new() { continuation = player.Continue(PlayMode.Wave), eventType = request.eventType };

    public static ToC_waveend waveend(Player player, ToS_waveend request)
    {
        var outcome = player.End(PlayMode.Wave, request);
        if (outcome.IsCleared)
            player.SendGift(outcome.Play.Run);
        var (next, friend) = player.GoOn(outcome, request, player.Stages, player.WinFriend);
        return outcome.Tell(request, new ToC_waveend { nextStage = next, finishReward = friend });
    }

    extension(Player player)
    {
        public WaveEvent? WavePartyInLobby()
        {
            if (player.Running(Event) is not { } run)
                return null;
            var state = player.Get<WaveState>(run.Id);
            var guest = player.Reward(run.Code, state.Order);
            return new()
            {
                eventCode = run.Code,
                rmnTime = run.End - player.Now,
                newParticipation = !state.HasJoined,
                completeFlag = guest == null,
                charCode = guest != null && player.IsThere(run, state.Order) ? guest[2..4] : "",
            };
        }

        /// <summary>Counts a cleared stage. Its gift is sent at once, since the event may be over before the player sees the gauge again.</summary>
        void SendGift(string run)
        {
            var cleared = ++player.Get<WaveState>(run).ClearedStages;
            foreach (var gift in player.Gifts(run).Where(gift => gift.we_stage_need == cleared))
                player.SendReward(MAIL_TYPE.MT_EVENT, gift.rewardtype, gift.rewardcode, gift.rewardcount, "MT_WE_GIFT");
        }

        CharacterData WinFriend(string run, int order)
        {
            player.Get<WaveState>(run).Order = order + 1;
            return player.Meet(player.Reward(run, order)!);
        }

        /// <summary>The character that a wave wins; none after the last wave.</summary>
        string? Reward(string run, int order)
        {
            var rewards = player.EventText(run, "WE_CLEAR_REWARD");
            return player.Tables.waveClearRewardData.Find(row => row.we_clear_reward == rewards && row.we_order == order)?.rewardcode;
        }

        List<OpenPlay> Stages(string run, int order) =>
            [.. player.EventText(run, $"WE_MAP_{order:00}").Split(',').Select(stage => player.PlayOf(PlayMode.Wave, int.Parse(stage)))];

        /// <summary>What cleared stages bring.</summary>
        IEnumerable<DBWaveStageReward> Gifts(string run)
        {
            var gifts = player.EventText(run, "WE_STAGE_REWARD");
            return player.Tables.waveStageRewardData.Where(row => row.we_stage_reward == gifts);
        }

        /// <summary>The seconds until each character arrives, once the one before is there.</summary>
        List<long> Openings(EventRun run)
        {
            var passed = player.Now - run.Start;
            List<long> openings = [];
            foreach (var wait in player.EventText(run.Code, "WE_OPEN_WAIT").Split(',').Select(long.Parse))
            {
                openings.Add(Math.Clamp(wait - passed, 0, wait));
                passed = Math.Max(0, passed - wait);
            }
            return openings;
        }

        bool IsThere(EventRun run, int order) => player.Openings(run).Take(order).Sum() <= CoolTime.Tolerance;
    }
}
