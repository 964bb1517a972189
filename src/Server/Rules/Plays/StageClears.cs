using Zuno.Protocol;

namespace Zuno.Server;

/// <summary>What a clear of a normal stage changed on the map.</summary>
/// <param name="IsPerfect">It has its third star, and with it its decoration, for the first time.</param>
readonly record struct StageClear(bool IsFirst, bool IsPerfect, bool OpensNext);

/// <summary>Books clears of normal stages and their one-time gifts.</summary>
static class StageClears
{
    public const string PrizeEvent = "EV_STAGE_CLEAR";

    /// <summary>The prize stages that a player sees at once.</summary>
    const int MostPrizes = 8;

    extension(Player player)
    {
        public StageClear Clear(int stage, int stars, int score)
        {
            var progress = player.Progress;
            var isFirst = !progress.IsCleared(stage);
            if (!progress.Stages.TryGetValue(stage, out var record))
                progress.Stages.Add(stage, record = new StageRecord());
            var isPerfect = stars == Progress.MostStars && !progress.HasDecoration(stage);
            record.Stars = Math.Max(record.Stars, stars);
            record.Score = Math.Max(record.Score, score);
            if (isPerfect)
                player.Wallet.DecoPoints += player.Settings.Value("clear_deco");
            if (!isFirst)
                return new(isFirst, isPerfect, OpensNext: false);

            record.FirstClear = player.Now;
            progress.UnseenClears.Add(stage);
            player.Did(Deed.NewStage);
            var opensNext = stage == progress.Highest && stage < player.Settings.Value("stage_max");
            if (opensNext)
                progress.Highest++;
            return new(isFirst, isPerfect, opensNext);
        }

        /// <summary>Lets a player go on who had cleared the last stage before there were more. Returns whether that was so.</summary>
        public bool OpenNewStages()
        {
            var progress = player.Progress;
            if (!progress.IsCleared(progress.Highest) || progress.Highest >= player.Settings.Value("stage_max"))
                return false;
            progress.Highest++;
            return true;
        }

        /// <summary>The next stages of the stage-clear event, from where the player stood when it began; nothing while it doesn't run.</summary>
        public List<EventStageClearData> Prizes() => player.Running(PrizeEvent) is { } run ? player.Prizes(run) : [];

        List<EventStageClearData> Prizes(EventRun run)
        {
            var ahead = player.Realm.ServerTables.prizeStages.Where(row => row.eventcode == run.Code
                && (player.Progress.Stages.GetValueOrDefault(row.stage)?.FirstClear ?? run.Start) >= run.Start);
            return [.. ahead.Take(MostPrizes).Select(row => new EventStageClearData
            {
                stage = row.stage,
                eventType = PrizeEvent,
                rewardType = row.rewardtype,
                rewardCode = row.rewardcode,
                rewardCount = row.rewardcount,
                clearFlag = player.Progress.IsCleared(row.stage) ? 1 : 0,
                noteFlag = row.noteflag,
            })];
        }

        /// <summary>Gives what the stage-clear event promised when the play began.</summary>
        public EventStageClearData? GivePrize(OpenPlay play)
        {
            var prize = player.FindRun(play.Run) is { } run ? player.Prizes(run).Find(prize => prize.stage == play.Stage) : null;
            if (prize != null)
                player.Give(prize.rewardType, prize.rewardCode, prize.rewardCount);
            return prize;
        }

        /// <summary>The same by mail, for a stage that was skipped: no screen shows the prize then.</summary>
        public void MailPrize(int stage)
        {
            if (player.Prizes().Find(prize => prize.stage == stage) is { } prize)
                player.Send(MAIL_TYPE.MT_STAGE_RWD, prize.rewardType, prize.rewardCode, prize.rewardCount);
        }

        /// <summary>Gives the reward box of the oldest clear that has one, for the lobby to show.</summary>
        public EpisodeReward? OpenRewardBox()
        {
            var unseen = player.Progress.UnseenClears;
            while (unseen.Count > 0)
            {
                var stage = unseen[0];
                unseen.RemoveAt(0);
                if (player.Tables.episodeRewardData.Find(row => row.stage == stage) is { } box)
                    return new EpisodeReward
                    {
                        episode = box.episode,
                        stage = box.stage,
                        rewards = [.. box.Rewards().Select(reward => player.Give(reward.Type, reward.Code, reward.Count))],
                    };
            }
            return null;
        }
    }
}
