/*
 * Lets a player win the waves of a decoration event one after another. WaveState.Order holds the
 * next wave: wedstagestart accepts just that one and hands the plays built by Stages to StartRun.
 * wedstageend closes the current play and, while GoOn still returns a next stage, answers with it.
 * When none is left, it moves Order on and pays the reward of the wave just won.
 */
using Zuno.Protocol;

namespace Zuno.Server;

/// <summary>The wave-decoration event: each wave wins the next decoration of a room.</summary>
static class RoomMakeover
{
    public static ToC_wedstagestart wedstagestart(Player player, ToS_wedstagestart request)
    {
        var run = player.MustRun("EV_WAVEDECO");
        // Equality shuts out waves already won as well as later ones: with Order 3, both 2 and 4
        // are refused.
        Refusal.Unless(request.waveOrder == player.Get<WaveState>(run.Id).Order, $"wave {request.waveOrder} is not next");
        player.StartRun(player.Stages(run.Code, request.waveOrder), run, request.waveOrder, player.Settings["WED_ENTER_COST"],
            player.Characters.Playing, boosters: null, request.useGiftHeart);
        return new ToC_wedstagestart
        {
            inMysteryBoxEvent = 1,
            inChurrosEvent = player.IsFindingChurros ? 1 : 0,
            waveOrder = request.waveOrder,
            skillFailCount = player.SkillFails,
            heartInGiftbox = player.MailedHearts,
        };
    }

    public static ToC_wedstagecontinue wedstagecontinue(Player player, ToS_wedstagecontinue request) =>
        new() { continuation = player.Continue(PlayMode.WaveDeco), skillFailCount = player.SkillFails };

    public static ToC_wedstageend wedstageend(Player player, ToS_wedstageend request)
    {
        var outcome = player.End(PlayMode.WaveDeco, request);
        var reply = outcome.Tell(request, new ToC_wedstageend());
        reply.skillFailCount = player.SkillFails;
        // A failed play leaves Order as it was, so the same wave can be started again.
        if (!outcome.IsCleared)
            return reply;

        var (run, order) = (outcome.Play.Run, outcome.Play.Stage);
        reply.nextStageInfo = player.GoOn(player.Stages(run, order), outcome, request);
        if (reply.nextStageInfo != null)
            return reply;
        // The wave counts as won from here on. The reward is still looked up with the local order:
        // winning wave 3 stores 4 and pays row 3.
        player.Get<WaveState>(run).Order = order + 1;
        string rewards = player.EventText(run, "WED_CLEAR_REWARD");
        var reward = player.Tables.waveDecoClearRewardData.Find(row => row.wed_clear_reward == rewards && row.wed_order == order)!;
        reply.finishReward = player.Give(reward.rewardtype, reward.rewardcode, reward.rewardcount);
        return reply;
    }

    extension(Player player)
    {
        List<OpenPlay> Stages(string run, int order)
        {
            string map = player.EventText(run, "WED_MAP");
            var wave = player.Tables.waveDecoStageMapData.Find(row => row.wed_map == map && row.wed_map_order == order)
                ?? throw new Refusal(Refusal.General, $"there is no wave {order}");
            return WaveRuns.StagesOfFile(PlayMode.WaveDeco, wave.wed_episode, wave.stagemap);
        }
    }
}
