using Zuno.Protocol;
using Zuno.Tables;

namespace Zuno.Server;

/// <summary>The quests of each episode, and the reward for all of them. They count from the moment in which the episode opens.</summary>
static class EpisodeQuests
{
    const string Rows = "EPISODE_QUEST", StageQuest = "CLEARSTAGE_NUM", ForAll = "PAGE";

    const int Open = 0, Ready = 1, Paid = 3;

    public static void Count(Player player, Deed deed, int count)
    {
        var book = player.Get<EpisodeQuestBook>();
        var last = player.Episode(player.Progress.Highest);
        foreach (var row in player.Tables.stampQuestData)
            if (row.eventcode == Rows && row.cs_page <= last && row.cs_type != ForAll && Counting.DeedOf(row.questcode) == deed)
                book.Values[row.cs_key] = Counting.Add(deed, book.Values.GetValueOrDefault(row.cs_key), count, row.targetvalue);
    }

    extension(Player player)
    {
        public List<QuestData> EpisodeQuestsOf(int episode) => [.. player.EpisodeRows(episode).Where(static row => row.cs_type != ForAll).Select(player.Record)];

        /// <summary>The rewards that the player can take, up to this episode: the last stage of one already leads to the next.</summary>
        public int ReadyEpisodeRewards(int lastEpisode) => player.Tables.stampQuestData
            .Count(row => row.eventcode == Rows && row.cs_page <= lastEpisode && player.Record(row).completeFlag == Ready);

        public QuestData RewardForAll(int episode) => player.Record(player.EpisodeRows(episode).First(static row => row.cs_type == ForAll));

        /// <summary>Pays a quest, or the reward for all, once.</summary>
        public QuestData PayEpisodeQuest(int id)
        {
            var row = player.Tables.stampQuestData.Find(row => row.eventcode == Rows && row.cs_key == id) ?? throw new Refusal(Refusal.General, $"there is no quest {id}");
            Refusal.Unless(player.Record(row).completeFlag == Ready, $"quest {id} has nothing to pay");
            player.Get<EpisodeQuestBook>().Paid.Add(id);
            player.Give(row.rewardtype, row.rewardcode, row.rewardcount);
            return player.Record(row);
        }

        IEnumerable<StampQuestData> EpisodeRows(int episode) => player.Tables.stampQuestData.Where(row => row.eventcode == Rows && row.cs_page == episode);

        QuestData Record(StampQuestData row)
        {
            var book = player.Get<EpisodeQuestBook>();
            var value = Math.Min(player.ValueOf(row), row.targetvalue);
            return new()
            {
                questId = row.cs_key,
                questType = row.questcode,
                curValue = value,
                maxValue = row.targetvalue,
                // The client knows tickets by their codes.
                rewardType = row.rewardtype == "TICKET" ? row.rewardcode : row.rewardtype,
                rewardCode = row.rewardcode,
                rewardCount = row.rewardcount,
                completeFlag = book.Paid.Contains(row.cs_key) ? Paid : value >= row.targetvalue ? Ready : Open,
            };
        }

        int ValueOf(StampQuestData row)
        {
            var book = player.Get<EpisodeQuestBook>();
            if (row.cs_type == ForAll)
                return player.EpisodeRows(row.cs_page).Count(other => other.cs_type != ForAll && book.Paid.Contains(other.cs_key));
            if (row.questcode == StageQuest)
                return player.Progress.IsCleared(row.conditionvalue) ? row.targetvalue : 0;
            return book.Values.GetValueOrDefault(row.cs_key);
        }
    }
}
