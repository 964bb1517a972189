using Zuno.Protocol;
using Zuno.Puzzle;

namespace Zuno.Game;

/// <summary>Finds the mode of a stage. Each event has its own in its row; here is that of the map.</summary>
static class StageModes
{
    public const string Lobby = "Episode";

    static readonly StageMode map = new()
    {
        Scene = Lobby,
        Start = StartMode.Of<ToC_stagestart>(static order => order.OnMap(new ToS_stagestart()), StartedStage.OnMap),
        UseItem = static item => new ToS_stageproc { episode = User.userCurEpisode + 1, stage = GlobalDataManager.mapIndex, item = item },
        Continue = static () => new ToS_stagecontinue { stage = Stage },
        End = static () => new ToS_stageresult { stage = Stage, isFreeContinue = PlayState.Now.cbuIsFreeContinue },
        ReadClear = ClearReplies.OfMap,
        Badge = static () => PlayState.Now.inChurrosEvent == 1 ? ChurrosEvent.Badge : null,
        Setting = MapSetting,
        PauseTitle = Title,
        FailTitle = Title,
        IsNormal = true,
        HasFreeContinue = true,
        ClearTitle = Title,
        AgainAfterClear = AgainButton.Offered,
        HasNext = static () => GlobalDataManager.maxStageCount != Stage,
        StartAgain = static (opened, closed) => PopupGameStart.sendStagePopup(User.userCurStage, opened, closed, isSpecialQuest: PlayState.Now.isGameStartFromSpecialQuest),
    };

    /// <param name="type">That of a contest tells enough.</param>
    public static StageMode Of(STAGETYPE type, INGAME_EVENT_TYPE eventType)
    {
        var isContest = type is STAGETYPE.TEAMBATTLE or STAGETYPE.CHEERUP;
        foreach (var mode in GameEvents.Current.StageModes)
            if (isContest ? mode.Type == type : mode.EventType == eventType && eventType != INGAME_EVENT_TYPE.NONE)
                return mode;
        return map;
    }

    public static (int Value, int Cost)? MapSetting(string key) =>
        MasterData.instance.GetNRStageData("NR_" + key) is { } row ? (row.nr_value, row.costcount) : null;

    static UserData User => GlobalDataManager.UserData;

    /// <summary>The number of the entered stage, from 1.</summary>
    static int Stage => User.userCurStage + 1;

    static Caption Title() => PlayState.Now.isGameStartFromSpecialQuest ? new("Q_POP_START_TITLE") : new("COM_STAGENUM", Stage);
}
