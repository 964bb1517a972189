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
        UseItem = static item => new ToS_challengeproc { eventTplId = GlobalDataManager.eventTplId, stage = GlobalDataManager.mapIndex, item = item },
        Continue = static () => new ToS_teambattlecontinue(),
        End = static () => new ToS_teambattleend(),
        PauseTitle = static () => new("TB_EVENT_NM"),
        LeaveQuestion = static _ => new("TB_PAUSE_DESC"),
        StartAgain = PopupTeamBattleStart.Again,
        AlwaysAsks = true,
        AfterRefusal = Refusal.None,
    };
}
