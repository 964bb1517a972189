using Zuno.Protocol;
using Zuno.Puzzle;

namespace Zuno.Game;

/// <summary>How the hard stages of a brand challenge are played. They cost what those of the map do.</summary>
static class BrandChallengeStages
{
    /// <summary>Stages of a challenge, less one.</summary>
    const int Last = 4;

    public static readonly StageMode Mode = new()
    {
        EventType = INGAME_EVENT_TYPE.ZNCHALLENGE,
        Scene = StageModes.Lobby,
        Start = StartMode.Of<ToC_zncstagestart>(
            static order => new ToS_zncstagestart
            {
                episodeName = Stage.episodeName, stage = Stage.stageNo,
                charCode = order.charCode, useGiftHeart = order.useGiftHeart, boosters = order.boosters,
            },
            static reply => new(reply.inMysteryBoxEvent, reply.inChurrosEvent, reply.skillFailCount)
            {
                heartInGiftbox = reply.heartInGiftbox,
            }),
        UseItem = static item => new ToS_zncstageproc { item = item },
        Continue = static () => new ToS_zncstagecontinue { stage = Stage.stageNo, episodeName = Stage.episodeName },
        End = static () => new ToS_zncstageend { stage = Stage.stageNo, episodeName = Stage.episodeName },
        ReadClear = static data =>
        {
            var reply = (ToC_zncstageend)data;
            PlayState.Now.curStageData?.star = reply.star;
            return ClearReplies.Read(reply);
        },
        Setting = StageModes.MapSetting,
        HasFreeContinue = true,
        Rules = static () => MasterData.instance.znChallengeConfigData?.ToDictionary(static row => row.Key, static row => row.Value.znc_value) ?? [],
        PauseTitle = Title,
        FailTitle = Title,
        ClearTitle = Title,
        Marks = ClearMarks.None,
        AgainAfterClear = AgainButton.Hidden,
        HasNext = static () => Stage.stageIndex != Last,
        ShowsExperience = false,
        StartAgain = static (opened, closed) => BrandChallengeEvent.OfferStage(Stage, opened, closed),
        PaysTurns = true,
    };

    extension(PopupGameStart popup)
    {
        public void InitZnChallengeStart(ZNCStage stage, Action? openCallback = null, Action? closeCallback = null)
        {
            BrandChallengeState.Now.znChallengeStageInfo = stage;
            popup.InitEvent(INGAME_EVENT_TYPE.ZNCHALLENGE, stage.items, Title(), closeCallback);
            popup.SetUIMapData("Episode" + stage.episodeName, stage.stageNo);
            openCallback?.Invoke();
        }
    }

    static ZNCStage Stage => BrandChallengeState.Now.znChallengeStageInfo ?? new();

    static Caption Title() => new("CH_TITLE_CHALLENGE");
}
