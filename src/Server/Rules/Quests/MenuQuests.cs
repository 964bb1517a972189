using Zuno.Protocol;
using Zuno.Tables;

namespace Zuno.Server;

/// <summary>The special quest and the normal ones: which a player has, how far they are and what they bring.</summary>
static class MenuQuests
{
    /// <summary>The task of a quest that asks for a certain stage.</summary>
    const string StageQuest = "QUEST_SPECIAL_STAGE";

    public static void Count(Player player, Deed deed, int count)
    {
        if (!player.HasQuests)
            return;
        var quests = player.CurrentQuests();
        foreach (var quest in quests.Normal.Where(static quest => !quest.IsDone).ToList())
            if (player.Advance(player.NormalRow(quest), quest, deed, count))
            {
                quests.Finished++;
                quests.FinishedForSpecial++;
                quests.DueGroups.Add(quest.Group);
                player.Did(Deed.Quest);
            }
        if (quests.Special is { IsDone: false } special && player.IsSpecialOpen && player.Advance(player.SpecialRow(special), special, deed, count))
            quests.IsSpecialDue = true;
    }

    extension(Player player)
    {
        /// <summary>Quests begin to count with the stage of the first one.</summary>
        bool HasQuests => player.Progress.Highest >= player.Tables.normalQuestData.Where(static row => row.active == 1).Min(static row => row.condition_stage);

        public bool IsSpecialOpen => player.CurrentQuests() is { Special: { } special } quests
            && quests.FinishedForSpecial >= player.SpecialRow(special).quest_unlock_count;

        public DBQuestData NormalRow(Quest quest) => player.Tables.normalQuestData.Find(row => row.quest_key == quest.Key)!;

        public DBSpecialQuestData SpecialRow(Quest quest) => player.Tables.specialQuestData.Find(row => row.quest_key == quest.Key)!;

        /// <summary>The quests of now. Those whose time is over, or that no table has any more, have given way to new ones.</summary>
        public Quests CurrentQuests()
        {
            var quests = player.Get<Quests>();
            if (quests.NextNormal.IsOver(player.Now) || quests.Normal.Exists(quest => player.NormalRow(quest) == null))
            {
                quests.NextNormal.Start(player.Now, player.Settings.Value("QUEST_NORMAL_TIME"));
                quests.Normal = [.. player.Tables.normalQuestData.Select(static row => row.quest_group).Distinct().Order()
                    .Select(group => quests.Finished == 0 ? player.FirstQuest(group) : player.NextQuest(group, quests.Normal.Find(quest => quest.Group == group)))];
                quests.AreNew = true;
            }
            if (quests.NextSpecial.IsOver(player.Now) || quests.Special is not { } special || player.SpecialRow(special) == null)
            {
                quests.NextSpecial.Start(player.Now, player.Settings.Value("QUEST_SPECIAL_TIME"));
                quests.Special = player.Begin(player.Draw(player.Tables.specialQuestData, quests.Special));
                quests.FinishedForSpecial = 0;
            }
            return quests;
        }

        /// <summary>Another quest of a group.</summary>
        public Quest NextQuest(int group, Quest? before) => player.Begin(player.Draw(player.Tables.normalQuestData.FindAll(row => row.quest_group == group), before));

        /// <summary>Until the player has finished a quest, the first ones stay, for the tutorial leads to them.</summary>
        Quest FirstQuest(int group) => player.Begin(player.Tables.normalQuestData.Where(row => row.quest_group == group).MinBy(static row => row.quest_order)!);

        /// <summary>When the special quest began that asks for this stage; 0 when it doesn't.</summary>
        public long QuestOfStage(int stage) =>
            player.Get<Quests>() is { Special: { IsDone: false } special } quests && special.Stage == stage && player.IsSpecialOpen ? quests.NextSpecial.Since : 0;

        /// <summary>A play that the special quest has asked for was won. By now there may be another quest.</summary>
        public void FinishStageQuest(OpenPlay play)
        {
            if (play.StageQuest == 0)
                return;
            var quests = player.CurrentQuests();
            if (quests.NextSpecial.Since == play.StageQuest)
                quests.Special!.Value = quests.Special.Goal;
            quests.IsSpecialDue = player.News.QuestDone = true;
        }

        /// <summary>Gives what finished quests bring, once, and tells what the quest button shows.</summary>
        public QuestReward PayQuests()
        {
            var quests = player.CurrentQuests();
            var rewards = new QuestReward
            {
                newTag = quests.AreNew && player.HasQuests,
                specialTag = quests.Special is { IsDone: false } && player.IsSpecialOpen,
                normalRewards = [.. quests.DueGroups.SelectMany(group => player.GiveAll($"QUEST_NORMAL_REWARD_{group}"))],
                specialRewards = quests.IsSpecialDue ? player.GiveAll("QUEST_SPECIAL_REWARD_") : [],
            };
            quests.DueGroups.Clear();
            quests.IsSpecialDue = false;
            return rewards;
        }

        List<EventReward> GiveAll(string keyStart) => [.. player.Tables.questConfigData.Where(row => row.quest_key.StartsWith(keyStart, StringComparison.Ordinal))
            .Select(row => player.Give(row.costtype, row.costcode, row.costcount))];

        /// <summary>One of the quests that the player has come far enough for, another one than before if there is one.</summary>
        T Draw<T>(List<T> rows, Quest? before) where T : DBQuestData
        {
            var active = rows.FindAll(static row => row.active == 1);
            var reached = active.FindAll(row => row.condition_stage <= player.Progress.Highest);
            var others = reached.FindAll(row => row.quest_key != before?.Key);
            return others.Count > 0 ? others[player.Realm.Random.Next(others.Count)] : reached.FirstOrDefault() ?? active.MinBy(static row => row.condition_stage)!;
        }

        Quest Begin(DBQuestData row)
        {
            var unit = Math.Max(1, row.count_unit);
            return new()
            {
                Key = row.quest_key,
                Group = row.quest_group,
                Goal = Math.Max(1, row.count_min + unit * player.Realm.Random.Next((row.count_max - row.count_min) / unit + 1)),
                Stage = row.stringkey == StageQuest ? player.Realm.Random.Next(Math.Max(1, player.Progress.Highest - 1)) + 1 : 0,
            };
        }

        /// <returns>Whether this finished it.</returns>
        bool Advance(DBQuestData row, Quest quest, Deed deed, int count)
        {
            if (quest.Stage > 0 || Counting.DeedOf(row.stringkey) != deed)
                return false;
            quest.Value = Counting.Add(deed, quest.Value, count, quest.Goal);
            player.News.QuestDone |= quest.IsDone;
            return quest.IsDone;
        }
    }
}
