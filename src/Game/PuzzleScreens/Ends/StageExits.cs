using Zuno.Engine;
using Zuno.Protocol;
using Zuno.Puzzle;

namespace Zuno.Game;

/// <summary>The ways out of a stage: to the scene of its mode, to its start popup, or straight into another stage.</summary>
static class StageExits
{
    public static void Leave(bool afterFail = false)
    {
        var mode = StageMode.Now;
        var scene = afterFail ? mode.SceneAfterFail ?? mode.Scene : mode.Scene;
        if (scene == StageModes.Lobby)
            PlayState.Now.ingameEventType = INGAME_EVENT_TYPE.NONE;
        if (mode is { IsOver: true, ShowsPrizesAfterEnd: false })
            EventEnd.Leave(GameManager.instance!, mode.Goodbye, mode.BeforeGoodbye is { } news ? Wait.Run(news()) : default);
        else
            SceneManager.instance.ChangeScene(scene);
    }

    /// <summary>Ends a stage that a developer tries out.</summary>
    /// <returns>False for a player's stage, which goes on as it should.</returns>
    public static bool LeaveTest()
    {
        if (!ZNBuildHelper.TestGameEnd())
            return false;
        PlayState.Now.ingameEventType = INGAME_EVENT_TYPE.NONE;
        Leave();
        return true;
    }

    /// <summary>Opens the start popup of the same stage. Where there is none or the event is over, and when the server doesn't answer, the stage is left.</summary>
    /// <param name="opened">Runs when the popup shows.</param>
    /// <param name="closed">Leaves the stage when the player doesn't start.</param>
    public static void StartAgain(Action? opened = null, Action? closed = null)
    {
        closed ??= static () => Leave();
        PopupManager.instance.initPopupManager();
        if (StageMode.Now is { IsOver: false, StartAgain: { } open })
            open(opened, closed);
        else
            closed();
    }

    /// <summary>Goes on to the next stage of the run without a pause.</summary>
    public static void Enter(WaveStage next)
    {
        RunState.Now.waveStage = next;
        PlayState.Now.list_Item = [.. next.items ?? []];
        SceneManager.instance.ChangeScene("Ingame");
    }

    /// <summary>The first guided stage leads straight into the second one. The friend plays on with what it has just learned.</summary>
    public static void SendTutoStageStartPacket(CharacterData? friend)
    {
        PlayState.Begin(INGAME_EVENT_TYPE.NONE);
        var user = GlobalDataManager.UserData;
        if (friend != null)
            user.slotCharDataListForStartPacket = [friend];
        user.userCurStage++;
        StageBriefing.SetUIMapDataForRealStage(user.userCurStage + 1);
        Asking.AskInScene<ToC_stagestart>(new ToS_stagestart
        {
            episode = user.userCurEpisode + 1, stage = user.userCurStage + 1, charCode = user.userCharCode, boosters = [],
        }, reply => StartedStage.OnMap(reply).Enter(user.userCharCode), static () => Leave());
    }
}
