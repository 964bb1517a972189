using Zuno.Protocol;
using Zuno.Puzzle;

namespace Zuno.Game;

/// <summary>How battles are played. They start from a popup of their own.</summary>
static class TeamBattleStages
{
    public static readonly StageMode Mode = new()
    {
        Type = STAGETYPE.TEAMBATTLE,
        Scene = "TeamBattle",
        Goodbye = "TB_LOCK_END_01",
        BeforeGoodbye = TeamBattleEnds.ShowQuests,
        Start = StartMode.Of<ToC_teambattlestart>(static order => new ToS_teambattlestart { charCode = order.charCode, boosters = order.boosters }, Enter),
        UseItem = static item => new ToS_challengeproc { eventTplId = RankedChallengeState.Now.eventTplId, stage = GlobalDataManager.mapIndex, item = item },
        Continue = static () => new ToS_teambattlecontinue(),
        End = static () => new ToS_teambattleend(),
        PauseTitle = static () => new("TB_EVENT_NM"),
        LeaveQuestion = static _ => new("TB_PAUSE_DESC"),
        StartAgain = PopupTeamBattleStart.Again,
        AlwaysAsks = true,
        AfterRefusal = Refusal.None,
        ShowResult = static (reply, coins) => ShowResult((ToC_teambattleend)reply, coins),
    };

    static void ShowResult(ToC_teambattleend reply, int coins)
    {
        PopupManager.instance.Open<PopupTeamBattleClear>().ShowTeamBattleClearUI(reply, coins);
        // It compares with the standing before.
        TeamBattleEnds.Take(reply);
    }

    static StartedStage Enter(ToC_teambattlestart reply)
    {
        var battle = TeamBattleEvent.Record.Now!;
        (battle.leftCnt, battle.beforeScore, battle.prevMyRank) = (reply.left, reply.beforeScore, 0);
        // Battles find keys as long as the lobby has a box for them.
        return new(GlobalDataManager.keyBlockGen ? 1 : 0, 0, reply.skillFailCount);
    }
}
