/*
 * Reads a team battle's event rows and moves the player through its chain of quests. PresentQuest
 * finds the quest whose order equals the Quest number in TeamBattleState, and CountForQuest adds
 * one battle to its progress. A finished quest pays its reward at once and moves that number on,
 * so the next call finds the next quest.
 */
using Zuno.Protocol;
using Zuno.Tables;

namespace Zuno.Server;

/// <summary>The quests of a team battle come one after the other; each counts battles from its own beginning.</summary>
static class TeamBattleQuests
{
    extension(Player player)
    {
        public List<TeamBattleEventData> TeamBattleRows(string run) =>
            player.Tables.teamBattleEvent.FindAll(row => row.eventcode == run.Split(' ')[0]);

        // Table order matters: TeamBattleRanks takes the heads by index 0 and 1, so an event needs
        // at least two such rows.
        public string[] TeamHeads(string run) =>
            [.. player.TeamBattleRows(run).Where(static row => row.tb_key.StartsWith("CHAR_TEAM")).Select(static row => row.rewardcode)];

        /// <summary>The quest to finish next; null when all are done.</summary>
        public TeamBattleQuestData? PresentQuest(string run)
        {
            var quests = player.EventText(run, "TB_QUEST_CODE");
            var order = player.Get<TeamBattleState>(run).Quest;
            return player.Tables.teamBattleQuestData.Find(row => row.tb_quest_code == quests && row.tb_order == order);
        }

        /// <returns>The quest, when this battle finished it.</returns>
        public TeamBattleQuest? CountForQuest(string run, ToS_teambattleend battle)
        {
            var state = player.Get<TeamBattleState>(run);
            if (player.PresentQuest(run) is not { } quest)
                return null;
            // A combo keeps the best single battle, so 12 after 20 stays 20, while the other kinds
            // add up.
            state.QuestProgress = quest.quest_code switch
            {
                "TASK_STAGE" => state.QuestProgress + 1,
                "TASK_LINE" => state.QuestProgress + battle.lineCrushes,
                "TASK_SCORE" => state.QuestProgress + battle.score,
                "TASK_COMBO" => Math.Max(state.QuestProgress, battle.topComboCount),
                "TASK_BOOSTER" => state.QuestProgress + state.Boosters,
                _ => throw new ArgumentException($"nobody counts {quest.quest_code}"),
            };
            if (state.QuestProgress < quest.targetvalue)
                return null;
            var reward = player.Give(quest.rewardtype, quest.rewardcode, quest.rewardcount);
            state.Quest++;
            // What goes beyond the target is dropped: with target 10, progress 8 and 5 more lines,
            // the quest ends at 13, curValue tells 10 and the next quest begins at 0.
            state.QuestProgress = 0;
            return new() { tbOrder = quest.tb_order, curValue = quest.targetvalue, reward = reward };
        }
    }
}
