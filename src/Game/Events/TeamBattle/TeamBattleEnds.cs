using Zuno.Engine;
using Zuno.Protocol;

namespace Zuno.Game;

/// <summary>Keeps the standing in the team battle up to date after a play.</summary>
static class TeamBattleEnds
{
    public static void Take(ToC_teambattleend reply)
    {
        if (TeamBattleEvent.Record.Now is not { } battle)
            return;
        battle.prevMyRank = battle.myRank;
        battle.myRank = reply.ranking?.rank ?? battle.myRank;
        battle.teamScore = reply.teamScore;
        battle.quest = GetEndNextQuest(reply);
    }

    /// <summary>What finished quests have brought is booked, and told only here: one after the other, the oldest first.</summary>
    public static IEnumerator<Wait> ShowQuests()
    {
        while (TeamBattleEvent.Record.Now is { endQuestList: [var quest, ..] } battle)
        {
            battle.endQuestList.RemoveAt(0);
            yield return Wait.Over(read => PopupManager.instance.Open<PopupQuestCompletedUI>().Init(battle.eventCode, $"{quest.tbOrder}", read));
            yield return Wait.Over(read => PopupGacha.WelcomeAll([quest.reward], read));
        }
    }

    /// <summary>The quest after the one that was met, from its beginning; null behind the last.</summary>
    static TeamBattleQuest? GetEndNextQuest(ToC_teambattleend reply)
    {
        var battle = TeamBattleEvent.Record.Now!;
        var data = MasterData.instance;
        if (reply.quest == null || data.GetTeamBattleEvent(battle.eventCode).GetValueOrDefault("TB_QUEST_CODE") is not { } code)
            return battle.quest;
        var order = reply.quest.tbOrder + 1;
        return data.GetTeamBattleQuest(code.tb_value).ContainsKey($"{order}")
            ? new() { tbOrder = order } : null;
    }
}
