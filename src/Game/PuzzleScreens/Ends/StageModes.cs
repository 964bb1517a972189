using Zuno.Protocol;
using Zuno.Puzzle;

namespace Zuno.Game;

/// <summary>The modes of stages, a row each.</summary>
static class StageModes
{
    const string Lobby = "Episode";

    /// <summary>Stages of a brand challenge, less one.</summary>
    const int LastChallenge = 4;

    static readonly StageMode normal = new()
    {
        Scene = Lobby,
        UseItem = static item => new ToS_stageproc { episode = User.userCurEpisode + 1, stage = GlobalDataManager.mapIndex, item = item },
        Continue = static () => new ToS_stagecontinue { stage = Stage },
        End = static () => new ToS_stageresult { stage = Stage, isFreeContinue = GlobalDataManager.cbuIsFreeContinue },
        ReadClear = ClearReplies.Normal,
        Setting = NormalSetting,
        PauseTitle = NormalTitle,
        FailTitle = NormalTitle,
        IsNormal = true,
        ClearTitle = NormalTitle,
        AgainAfterClear = AgainButton.Offered,
        NextCaption = static () => IsLastStage ? "AZ_BTN_MAIN" : "RESULT_CLEAR_NEXT",
        Next = static () => UI.nextStageOpenFlag = IsLastStage ? UI.nextStageOpenFlag : 1,
    };

    static readonly StageMode teamBattle = new()
    {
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

    static readonly StageMode cheerUp = new()
    {
        Scene = "CheerUp",
        UseItem = static item => new ToS_cheerupproc { item = item },
        Continue = static () => new ToS_cheerupcontinue { roundNo = GlobalDataManager.m_cheerUpCurRound },
        End = static () => new ToS_cheerupend { roundNo = GlobalDataManager.m_cheerUpCurRound, charCode = User.userCharCode },
        Setting = static key => Data.cheerUpConfigData.GetValueOrDefault("CU_" + key) is { } row ? (row.cu_value, row.costcount) : null,
        PauseTitle = static () => new("CU_COM_ROUND", GlobalDataManager.m_cheerUpCurRound),
        AgainInPause = AgainButton.Hidden,
        LeaveQuestion = static stage => new("CU_CONFIRM_MAIN", stage.statistics.lastScore),
        AlwaysAsks = true,
        AfterRefusal = Refusal.None,
    };

    static readonly StageMode season = new()
    {
        Scene = "Season",
        UseItem = static item => new ToS_seproc { stage = GlobalDataManager.mapIndex, item = item },
        Continue = static () => new ToS_secontinue { stage = Stage },
        End = static () => new ToS_seend { stage = Stage },
        ReadClear = ClearReplies.Season,
        Setting = static key => Data.GetSeasonConfigData().GetValueOrDefault("SE_" + key) is { } row ? (row.se_value, row.costcount) : null,
        PauseTitle = static () => new("SE_EVENT_NUM", Stage),
        FailTitle = static () => new("COM_STAGENUM", Stage),
        ClearTitle = static () => new("SE_EVENT_NUM", Stage),
        AgainAfterClear = AgainButton.Offered,
        NextCaption = static () => IsLastSeasonStage ? "POP_PAUSE_2" : "RESULT_CLEAR_NEXT",
        StartAgain = static (opened, closed) => PopupSeasonEventStart.Open(User.userCurStage, opened, closed),
    };

    static readonly StageMode hideout = new()
    {
        Scene = "Azit",
        UseItem = static item => new ToS_azitproc { stage = Floor, item = item },
        Continue = static () => new ToS_azitcontinue { stage = Floor },
        End = static () => new ToS_azitend { stage = Floor },
        ReadClear = ClearReplies.Hideout,
        Setting = static key => Data.GetAzitConfigData().GetValueOrDefault("AZ_" + key) is { } row ? (row.az_value, row.costcount) : null,
        PauseTitle = FloorTitle,
        AgainInPause = AgainButton.Grey,
        LeaveQuestion = static _ => new("AZ_PLAY_FAILED"),
        AlwaysAsks = true,
        AfterRefusal = Refusal.Message,
        ClearTitle = FloorTitle,
        Marks = ClearMarks.Likes,
        NextCaption = static () => "AZ_BTN_NEXT",
    };

    static readonly StageMode gun = new()
    {
        Scene = Lobby,
        UseItem = static item => new ToS_qygunproc { eventType = GunEvent, item = item },
        Continue = static () => new ToS_qyguncontinue { stage = Stage, eventType = GunEvent },
        End = static () => new ToS_qygunend { stage = Stage, eventType = GunEvent },
        ReadClear = ClearReplies.Gun,
        Setting = static key => Data.GetFizzoGunConfigData().GetValueOrDefault("ZG_" + key) is { } row ? (row.zg_value, row.costcount) : null,
        PauseTitle = static () => new("ZG_EVENT_NM"),
        FailTitle = static () => new("ZG_EVENT_NM"),
        ClearTitle = static () => new("ZG_EVENT_NM"),
        Next = static () => UI.fizzoGunNextStageOpenFlag = 1,
        StartAgain = static (opened, closed) => BubbleBlasterEvent.OpenStage(GunEvent, opened, closed),
    };

    static readonly StageMode wave = new()
    {
        Scene = Lobby,
        UseItem = static item => new ToS_waveproc { stage = Wave.stage, item = item },
        Continue = static () => new ToS_wavecontinue { stage = Wave.stage, eventType = "WAVE" },
        End = static () => new ToS_waveend { stage = Wave.stage, index = Wave.index },
        ReadClear = ClearReplies.Wave,
        Setting = static key => Data.GetWaveConfigData("WE_" + key) is { } row ? (row.we_value, row.costcount) : null,
        PauseTitle = static () => WaveTitle("WE_PAUSE_TITLE", "COM_" + GlobalDataManager.waveCharType),
        AgainInPause = AgainButton.Grey,
        LeaveQuestion = static _ => new("FC_POP_PAUSE_DESC"),
        AfterRefusal = Refusal.SecondChance,
        ClearTitle = static () => new("WE_STAGE_TITLE", Data.getString("COM_" + GlobalDataManager.waveCharType)),
        Marks = ClearMarks.None,
        NextCaption = static () => "AZ_BTN_MAIN",
        IsRun = true,
        PaysTurns = true,
    };

    static readonly StageMode jigsaw = wave with
    {
        Scene = "Wave2",
        SceneAfterFail = Lobby,
        UseItem = static item => new ToS_wave2proc { item = item },
        Continue = static () => new ToS_wave2continue { stage = Wave.stage, waveOrder = JigsawWave.waveOrder },
        End = static () => new ToS_wave2end { stage = Wave.stage, waveOrder = JigsawWave.waveOrder, stageIndex = Wave.index },
        ReadClear = ClearReplies.Jigsaw,
        Setting = static key => Data.wave2ConfigData.GetValueOrDefault("WE2_" + key) is { } row ? (row.we2_value, row.costcount) : null,
        PauseTitle = static () => WaveTitle("WE2_PAUSE_TITLE", "COM_" + GlobalDataManager.waveCharType),
        LeaveQuestion = static _ => new(JigsawWave.clearCount != 0 ? "WE2_POP_PAUSE_RUBY_DESC" : "FC_POP_PAUSE_DESC"),
        ClearTitle = static () => new("WE2_STAGE_TITLE", Data.getString("COM_" + GlobalDataManager.waveCharType), JigsawWave.clearCount + 1),
        NextCaption = static () => HasNextJigsaw ? "RESULT_CLEAR_NEXT" : "AZ_BTN_MAIN",
        Next = static () => UI.nextStageOpenFlag = 1,
    };

    static readonly StageMode makeover = wave with
    {
        UseItem = static _ => null,
        Continue = static () => new ToS_wedstagecontinue { stage = Wave.stage, waveOrder = GlobalDataManager.waveDecoOrder },
        End = static () => new ToS_wedstageend { stage = Wave.stage, waveOrder = GlobalDataManager.waveDecoOrder, stageIndex = Wave.index },
        ReadClear = ClearReplies.Makeover,
        Setting = static key => Data.waveDecoConfigData.GetValueOrDefault("WED_" + key) is { } row ? (row.wed_value, row.costcount) : null,
        PauseTitle = static () => WaveTitle("WED_PAUSE_TITLE", "WED_NM"),
        ClearTitle = static () => new("WED_NM"),
        ShowsExperience = false,
    };

    static readonly StageMode challenge = new()
    {
        Scene = Lobby,
        UseItem = static item => new ToS_zncstageproc { item = item },
        Continue = static () => new ToS_zncstagecontinue { stage = Challenge.stageNo, episodeName = Challenge.episodeName },
        End = static () => new ToS_zncstageend { stage = Challenge.stageNo, episodeName = Challenge.episodeName },
        ReadClear = ClearReplies.Challenge,
        Setting = NormalSetting,
        PauseTitle = static () => new("CH_TITLE_CHALLENGE"),
        FailTitle = static () => new("CH_TITLE_CHALLENGE"),
        ClearTitle = static () => new("CH_TITLE_CHALLENGE"),
        Marks = ClearMarks.None,
        AgainAfterClear = AgainButton.Hidden,
        NextCaption = static () => Challenge.stageIndex == LastChallenge ? "AZ_BTN_MAIN" : "RESULT_CLEAR_NEXT",
        Next = static () => UI.openForceEvent = Challenge.stageIndex == LastChallenge ? "" : "EV_ZNCHALLENGE",
        ShowsExperience = false,
        StartAgain = static (opened, closed) => BrandChallengeEvent.OfferStage(Challenge, opened, closed),
        PaysTurns = true,
    };

    public static StageMode Of(STAGETYPE type, INGAME_EVENT_TYPE eventType) => type switch
    {
        STAGETYPE.TEAMBATTLE => teamBattle,
        STAGETYPE.CHEERUP => cheerUp,
        _ => eventType switch
        {
            INGAME_EVENT_TYPE.SEASON => season,
            INGAME_EVENT_TYPE.AZIT => hideout,
            INGAME_EVENT_TYPE.FIZZOGUN => gun,
            INGAME_EVENT_TYPE.WAVE => wave,
            INGAME_EVENT_TYPE.WAVE2 => jigsaw,
            INGAME_EVENT_TYPE.ZNCHALLENGE => challenge,
            INGAME_EVENT_TYPE.WAVEDECO => makeover,
            _ => normal,
        },
    };

    static UserData User => GlobalDataManager.UserData;

    static UIManager UI => UIManager.instance;

    static MasterData Data => MasterData.instance;

    /// <summary>The number of the entered stage, from 1.</summary>
    static int Stage => User.userCurStage + 1;

    static int Floor => GlobalDataManager.curAzitStage?.azitStage ?? 0;

    static string GunEvent => BubbleBlasterEvent.EventType;

    static WaveStage Wave => GlobalDataManager.waveStage ?? new();

    static Wave2StageInfo JigsawWave => GlobalDataManager.wave2StageInfo ?? new();

    static ZNCStage Challenge => GlobalDataManager.znChallengeStageInfo ?? new();

    static bool IsLastStage => GlobalDataManager.maxStageCount == Stage;

    static bool IsLastSeasonStage => season.Setting("STAGE_MAX")?.Value == Stage;

    static bool HasNextJigsaw
    {
        get
        {
            if (GlobalDataManager.wave2IsAllClear || UI.wave2EventData is not { } running)
                return false;
            var map = Data.GetWave2EventData(running.eventCode).GetValueOrDefault("WE2_MAP")?.we2_value;
            return map != null && JigsawWave.waveOrder < Data.GetWave2StageMapData(map).Count;
        }
    }

    static (int Value, int Cost)? NormalSetting(string key) =>
        Data.GetNRStageData("NR_" + key) is { } row ? (row.nr_value, row.costcount) : null;

    static Caption NormalTitle() => UI.isGameStartFromSpecialQuest ? new("Q_POP_START_TITLE") : new("COM_STAGENUM", Stage);

    static Caption FloorTitle() => new("AZ_POP_START", GlobalDataManager.cur_AzitDay, Floor);

    static Caption WaveTitle(string key, string name) => new(key, Data.getString(name), Wave.index + 1, GlobalDataManager.waveStageCount);
}
