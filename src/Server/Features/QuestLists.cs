using Zuno.Protocol;

namespace Zuno.Server;

/// <summary>Shows the quests, changes and pays them.</summary>
static class QuestLists
{
    const int Finished = 2;

    public static ToC_quest quest(Player player, ToS_quest request)
    {
        player.CurrentQuests().AreNew = false;
        return player.Tell(new ToC_quest());
    }

    public static ToC_changequest changequest(Player player, ToS_changequest request)
    {
        var quests = player.CurrentQuests();
        var index = quests.Normal.FindIndex(quest => quest.Group == request.groupNo);
        Refusal.Unless(request.questType == "NQ" && index >= 0, "there is no such quest");
        Refusal.Unless(!quests.Normal[index].IsDone, "the quest is finished");
        switch (request.costKey)
        {
            case "QUEST_NORMAL_CHANGE":
                player.Pay(player.Settings[request.costKey]);
                break;
            case "AD":
                Refusal.Unless(quests.Ad.IsOver(player.Now), "no ad yet");
                quests.Ad.Start(player.Now, player.Settings.Value("QUEST_CHANGE_AD_TIME"));
                break;
            default:
                throw new Refusal(Refusal.General, $"nothing costs {request.costKey}");
        }
        quests.Normal[index] = player.NextQuest(request.groupNo, quests.Normal[index]);
        return player.Tell(new ToC_changequest());
    }

    public static ToC_checkquest checkquest(Player player, ToS_checkquest request) => new() { quest = player.PayQuests() };

    public static ToC_episodequest episodequest(Player player, ToS_episodequest request)
    {
        var last = player.Episode(player.Progress.Highest);
        Refusal.Unless(request.episode >= 1 && request.episode <= last, $"episode {request.episode} is locked");
        return new()
        {
            quest = player.EpisodeQuestsOf(request.episode),
            questState = player.RewardForAll(request.episode),
            earlierRewardCount = player.ReadyEpisodeRewards(request.episode - 1),
            laterRewardCount = player.ReadyEpisodeRewards(last) - player.ReadyEpisodeRewards(request.episode),
        };
    }

    public static ToC_episodequestreward episodequestreward(Player player, ToS_episodequestreward request) => new() { reward = player.PayEpisodeQuest(request.questId) };

    extension(Player player)
    {
        T Tell<T>(T reply) where T : ToC_quest
        {
            var quests = player.CurrentQuests();
            reply.specialQuests = [player.Fill(quests.Special!, new SpecialQuestData
            {
                curCount = Math.Min(quests.FinishedForSpecial, player.SpecialRow(quests.Special!).quest_unlock_count),
                unlockCount = player.SpecialRow(quests.Special!).quest_unlock_count,
            })];
            reply.normalQuests = quests.Normal.ConvertAll(quest => player.Fill(quest, new NormalQuestData()));
            reply.sqRmnTime = quests.NextSpecial.Left(player.Now);
            reply.nqRmnTime = quests.NextNormal.Left(player.Now);
            reply.adCooltime = quests.Ad.Left(player.Now);
            return reply;
        }

        T Fill<T>(Quest quest, T record) where T : NormalQuestData
        {
            record.questKey = quest.Key;
            record.questGroup = quest.Group;
            record.curValue = quest.Value;
            record.maxValue = quest.Goal;
            record.stage = quest.Stage;
            record.isComplete = quest.IsDone ? Finished : 0;
            return record;
        }
    }
}
