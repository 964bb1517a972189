using Zuno.Protocol;
using Zuno.Puzzle;

namespace Zuno.Game;

/// <summary>What a round of the cheer-up hands to its stage. A round that is begun from another one keeps the characters of all rounds.</summary>
static class CheerUpPlay
{
    public static void Begin() => PlayState.Begin(INGAME_EVENT_TYPE.CHEERUP).stageType = STAGETYPE.CHEERUP;

    /// <summary>The server has agreed: the stage begins.</summary>
    public static void Enter(ToC_cheerupstart reply)
    {
        var user = GlobalDataManager.UserData;
        user.userCharCode = reply.charCode;
        PlayState.Now.beforeGameStartMyCoin = user.userCoin;
        CheerUpState.Now.m_cheerUpEventCode = reply.eventCode;
        CheerUpState.Now.m_cheerUpCurRound = reply.roundNo;
        CheerUpState.Now.m_cheerUpLastScore = reply.lastScore;
        CheerUpState.Now.m_cheerUpBestScore = reply.bestScore;
        CheerUpState.Now.m_cheerUpMaskCount = reply.mask;
        if (PanelCheerUpMain.peekInstance is { } main)
            (CheerUpState.Now.m_cheerUpCurRival, CheerUpState.Now.m_cheerUpRoundCharList) = (main.CheerSceneData.rival, main.Team.RoundCharList);
        SceneManager.instance.ChangeScene("Ingame");
    }

    /// <summary>Who cheers in a round, as it was when the first one began.</summary>
    public static CheerUpRoundChar? In(int round) => CheerUpState.Now.m_cheerUpRoundCharList?.Find(friend => friend.roundNo == round);

    /// <summary>The price of trying a round again so often.</summary>
    public static int RetryCost(int retryCount) => MasterData.instance.Settings.Numbered("CU_RETRY_COST_", retryCount).CostCount;
}
