/*
 * Leads a player through the waves of an event in order. wavestart opens the wave that
 * WaveState.Order names, and waveend moves on stage by stage until the wave has no next one. Then
 * the character is won, the order goes up and a waiting time starts, which wavestart checks before
 * the next wave.
 */
using Zuno.Protocol;

namespace Zuno.Server;

/// <summary>The wave event: each wave is a run through normal stages and wins a character.</summary>
static class WaveParty
{
    public static ToC_wavestart wavestart(Player player, ToS_wavestart request)
    {
        var run = player.MustRun("EV_WAVE");
        var state = player.Get<WaveState>(run.Id);
        // No reward row for the present order means that the last wave is behind the player.
        Refusal.Unless(player.Reward(run.Code, state.Order) != null, "every character has come");
        Refusal.Unless(state.Opening.IsOver(player.Now), "the next character is still away");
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
        var reply = outcome.Tell(request, new ToC_waveend());
        if (!outcome.IsCleared)
            return reply;

        // Run and wave come from the play that ended, so the result counts for the wave that was
        // started.
        var (run, order) = (outcome.Play.Run, outcome.Play.Stage);
        var state = player.Get<WaveState>(run);
        state.ClearedStages++;
        reply.nextStage = player.GoOn(player.Stages(run, order), outcome, request);
        // While stages remain, neither the order nor the waiting time changes, and no character is
        // won.
        if (reply.nextStage != null)
            return reply;
        state.Order = order + 1;
        // The wait is that of the next wave, but the reward below is still looked up by the order
        // just finished.
        state.Opening.Start(player.Now, player.Wait(run, state.Order));
        reply.finishReward = player.Meet(player.Reward(run, order)!);
        return reply;
    }

    extension(Player player)
    {
        /// <summary>The character that a wave wins; none after the last wave.</summary>
        string? Reward(string run, int order)
        {
            string rewards = player.EventText(run, "WE_CLEAR_REWARD");
            return player.Tables.waveClearRewardData.Find(row => row.we_clear_reward == rewards && row.we_order == order)?.rewardcode;
        }

        // Wave 3 reads WE_MAP_03, and a text of "12,15" gives the plays of stages 12 and 15 in
        // that order.
        List<OpenPlay> Stages(string run, int order) =>
            [.. player.EventText(run, $"WE_MAP_{order:00}").Split(',').Select(stage => player.PlayOf(PlayMode.Wave, int.Parse(stage)))];

        /// <summary>Seconds for which a character stays away after the one before has come.</summary>
        int Wait(string run, int order)
        {
            string[] waits = player.EventText(run, "WE_OPEN_WAIT").Split(',');
            // Orders count from 1: with "0,60", wave 2 waits 60 seconds, and wave 3, past the end
            // of the list, waits 0.
            return order <= waits.Length ? int.Parse(waits[order - 1]) : 0;
        }
    }
}
