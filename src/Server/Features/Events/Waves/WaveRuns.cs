using Zuno.Protocol;
using Zuno.Tables;

namespace Zuno.Server;

/// <summary>Waves: runs of several stages that one start pays for. After a clear the next stage begins at once.</summary>
static class WaveRuns
{
    const string FileStart = "Episode";

    extension(Player player)
    {
        /// <summary>Pays for a run and opens its first stage.</summary>
        /// <param name="order">Which wave it is, from 1.</param>
        /// <returns>The boosters with what is left of them.</returns>
        public List<ItemInfo> StartRun(
            List<OpenPlay> stages, EventRun run, int order, Setting price, string charCode, List<ItemInfo>? boosters, int useGiftHeart)
        {
            var costsHearts = price.CostType == "HEART";
            if (!costsHearts)
                player.Pay(price);
            (stages[0].Run, stages[0].Stage) = (run.Id, order);
            return player.Start(stages[0], charCode, boosters, costsHearts ? price.CostCount : 0, useGiftHeart);
        }

        /// <summary>After a clear, opens the next stage of the wave. The last one wins the wave.</summary>
        /// <param name="stagesOf">The stages of a wave, by the run of its event and its number.</param>
        /// <param name="win">Gives what a wave wins.</param>
        public (WaveStage? Next, T? Won) GoOn<T>(
            Outcome outcome, ToS_stageresult report, Func<string, int, List<OpenPlay>> stagesOf, Func<string, int, T?> win) where T : class
        {
            if (!outcome.IsCleared)
                return (null, null);
            var stages = stagesOf(outcome.Play.Run, outcome.Play.Stage);
            var index = outcome.Play.Index + 1;
            if (index >= stages.Count)
                return (null, win(outcome.Play.Run, outcome.Play.Stage));
            var next = stages[index];
            (next.Run, next.Stage, next.Index) = (outcome.Play.Run, outcome.Play.Stage, index);
            (next.Character, next.Continues) = (outcome.Play.Character, outcome.Play.Continues);
            next.CoinsBooked = Math.Max(report.acqCoin, outcome.Play.CoinsBooked);
            next.KeysBooked = Math.Max(report.key, outcome.Play.KeysBooked);
            player.Set(next);
            return (player.Tell(stages, index), null);
        }

        /// <summary>A stage of a run, as the client gets to know it.</summary>
        public WaveStage Tell(List<OpenPlay> stages, int index) => new()
        {
            episode = stages[index].Episode[FileStart.Length..],
            index = index,
            stage = stages[index].Record,
            stageType = "NORMAL",
            items = player.Offer(StageMap.TurnBoosters),
            stage_count = stages.Count,
        };
    }

    /// <summary>The stages of a file that was made for one wave, a record for each normal stage that it was made of.</summary>
    public static List<OpenPlay> StagesOfFile(PlayMode mode, string file, string madeOf) =>
        [.. madeOf.Split(',').Select((_, index) => new OpenPlay { Mode = mode, Episode = FileStart + file, Record = index + 1 })];
}
