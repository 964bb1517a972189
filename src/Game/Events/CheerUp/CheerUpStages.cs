using Zuno.Protocol;
using Zuno.Puzzle;

namespace Zuno.Game;

/// <summary>How rounds of the cheer-up are played. They start from a popup of their own.</summary>
static class CheerUpStages
{
    public static readonly StageMode Mode = new()
    {
        EventType = INGAME_EVENT_TYPE.CHEERUP,
        Type = STAGETYPE.CHEERUP,
        Scene = "CheerUp",
        ShowsPrizesAfterEnd = true,
        LoadingTips = "CU_POP_TIP_{0}",
        UseItem = static item => new ToS_cheerupproc { item = item },
        Continue = static () => new ToS_cheerupcontinue { roundNo = CheerUpState.Now.m_cheerUpCurRound },
        End = static () => new ToS_cheerupend { roundNo = CheerUpState.Now.m_cheerUpCurRound, charCode = GlobalDataManager.UserData.userCharCode },
        Setting = static key => MasterData.instance.cheerUpConfigData.GetValueOrDefault("CU_" + key) is { } row ? (row.cu_value, row.costcount) : null,
        PauseTitle = static () => new("CU_COM_ROUND", CheerUpState.Now.m_cheerUpCurRound),
        AgainInPause = AgainButton.Hidden,
        LeaveQuestion = static stage => new("CU_CONFIRM_MAIN", stage.statistics.lastScore),
        AlwaysAsks = true,
        AfterRefusal = Refusal.None,
        ShowResult = static (reply, coins) => PopupManager.instance.Open<PopupCheerUpClear>().Init((ToC_cheerupend)reply, coins),
    };
}
