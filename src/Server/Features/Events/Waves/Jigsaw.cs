/*
 * Runs an event of waves that are first won in order and can be repeated once all are won.
 * wave2start checks which wave may be played and sets its price, and wave2end hands the outcome to
 * GoOn together with Stages and WinFriend, which find the wave's stages and book a won wave.
 * WaveState holds the next wave to win and the clears of each wave; the scene and the lobby report
 * from it.
 */
using Zuno.Protocol;
using Zuno.Tables;

namespace Zuno.Server;

/// <summary>The second wave event: each wave wins a character and a piece of a picture, and can be played again when all are done.</summary>
static class Jigsaw
{
    const string Event = "EV_WAVE2";

    public static ToC_wave2scene wave2scene(Player player, ToS_wave2scene request)
    {
        var run = player.MustRun(Event);
        var state = player.Get<WaveState>(run.Id);
        // Opening the scene is enough to count as joined, and the lobby then stops reporting a new
        // participation.
        state.HasJoined = true;
        return new ToC_wave2scene
        {
            eventCode = run.Code,
            rmnTime = run.End - player.Now,
            clearWaveOrder = state.Order - 1,
            waves = [.. player.Waves(run.Code).Select(wave => new Wave2StageInfo
            {
                waveOrder = wave.we2_map_order,
                clearCount = state.Clears.GetValueOrDefault(wave.we2_map_order),
                stageInfo = player.Tell(player.Stages(run.Code, wave.we2_map_order), 0),
            })],
            heartApplyCount = player.HeartOffersUsed(run),
            heartInGiftbox = player.MailedHearts,
            myBuddy = player.Character(player.Characters.Playing),
            slotCharacters = player.Team(request.slotCharCodes),
        };
    }

    public static ToC_wave2start wave2start(Player player, ToS_wave2start request)
    {
        var run = player.MustRun(Event);
        var state = player.Get<WaveState>(run.Id);
        var clears = state.Clears.GetValueOrDefault(request.waveOrder);
        // The order stands one past the last won wave, so a missing reward row there means that
        // all waves are won.
        var isDone = player.Reward(run.Code, state.Order) == null;
        // Until all are won, only the next wave is open. Afterwards any wave is, while its clears
        // are below the limit: with a limit of 3, a wave cleared twice can be played once more. A
        // wave that doesn't exist has 0 clears and is refused later, by Stages.
        Refusal.Unless(isDone ? clears < player.Settings.Value("WE2_PLAY_COUNT_MAX") : request.waveOrder == state.Order,
            $"wave {request.waveOrder} can't be played now");
        // The price depends on the clears of this wave: the first play reads number 1 of
        // WE2_ENTER_COST_, and after two clears it is number 3. A failed run adds no clear, so the
        // next try costs the same.
        return new ToC_wave2start
        {
            inMysteryBoxEvent = 1,
            inChurrosEvent = player.IsFindingChurros ? 1 : 0,
            boosters = player.StartRun(player.Stages(run.Code, request.waveOrder), run, request.waveOrder,
                player.Settings.Numbered("WE2_ENTER_COST_", clears + 1), request.charCode, request.boosters, request.useGiftHeart),
            curCharCode = player.Characters.Playing,
            skillFailCount = player.SkillFails,
            waveOrder = request.waveOrder,
            heartInGiftbox = player.MailedHearts,
        };
    }

    public static ToC_wave2proc wave2proc(Player player, ToS_wave2proc request)
    {
        player.UseInPlay(PlayMode.Wave2, request.item);
        return new();
    }

    public static ToC_wave2continue wave2continue(Player player, ToS_wave2continue request) => new()
    {
        continuation = player.Continue(PlayMode.Wave2),
        curCharCode = player.Characters.Playing,
        skillFailCount = player.SkillFails,
    };

    public static ToC_wave2end wave2end(Player player, ToS_wave2end request)
    {
        var outcome = player.End(PlayMode.Wave2, request);
        // Stages and WinFriend go along as functions, so that GoOn can look up the wave and book
        // the win. Its two results fill the reply, and so it runs before Tell.
        var (next, friend) = player.GoOn(outcome, request, player.Stages, player.WinFriend);
        return outcome.Tell(request, new ToC_wave2end
        {
            curCharCode = player.Characters.Playing,
            skillFailCount = player.SkillFails,
            nextStageInfo = next,
            finishReward = friend,
        });
    }

    extension(Player player)
    {
        public Wave2Info? JigsawInLobby()
        {
            // Without a running event the lobby shows nothing of it.
            if (player.Running(Event) is not { } run)
                return null;
            var state = player.Get<WaveState>(run.Id);
            return new()
            {
                eventCode = run.Code,
                rmnTime = run.End - player.Now,
                newParticipation = !state.HasJoined,
                completeFlag = player.Reward(run.Code, state.Order) == null,
                clearWaveOrder = state.Order - 1,
            };
        }

        CharacterData WinFriend(string run, int order)
        {
            var state = player.Get<WaveState>(run);
            // A repeated wave must not set the player back: winning wave 2 again with the order at
            // 6 leaves it at 6, while winning wave 6 makes it 7.
            state.Order = Math.Max(state.Order, order + 1);
            // This count limits the repeats and picks the next price in wave2start.
            state.Clears[order] = state.Clears.GetValueOrDefault(order) + 1;
            // The reward row has to exist, as the null check is switched off here.
            return player.Meet(player.Reward(run, order)!);
        }

        /// <summary>The character that a wave wins; none after the last wave.</summary>
        string? Reward(string run, int order)
        {
            var rewards = player.EventText(run, "WE2_CLEAR_REWARD");
            // The event's text names a group of rows, and the order picks one within it. The null
            // for an order without a row is what wave2start and the lobby take as "all done".
            return player.Tables.wave2ClearRewardData.Find(row => row.we2_clear_reward == rewards && row.we2_order == order)?.rewardcode;
        }

        IEnumerable<DBWave2StageMapData> Waves(string run)
        {
            var map = player.EventText(run, "WE2_MAP");
            // Tables hold the waves of several maps side by side, so only those of the map named
            // by the event are kept.
            return player.Tables.wave2StageMapData.Where(row => row.we2_map == map);
        }

        List<OpenPlay> Stages(string run, int order)
        {
            // The order can come straight from a request, so an unknown one ends in a refusal
            // instead of a null wave.
            var wave = player.Waves(run).FirstOrDefault(row => row.we2_map_order == order)
                ?? throw new Refusal(Refusal.General, $"there is no wave {order}");
            return WaveRuns.StagesOfFile(PlayMode.Wave2, wave.we2_episode, wave.stagemap);
        }
    }
}
