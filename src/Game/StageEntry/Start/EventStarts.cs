using Zuno.Protocol;
using Zuno.Puzzle;

namespace Zuno.Game;

/// <summary>The start popup for stages of events. What opens it has told who stands ready: <see cref="UserData.slotCharDataListForStartPacket"/>.</summary>
public static class EventStarts
{
    static MasterData Data => MasterData.instance;

    extension(PopupGameStart popup)
    {
        /// <summary>A floor of the hideout.</summary>
        public void InitAzitStart(AzitStage stage, int day, Action? openCallback = null, Action? closeCallback = null)
        {
            HideoutState.Now.curAzitStage = stage;
            popup.InitEvent(INGAME_EVENT_TYPE.AZIT, stage.items, new("AZ_POP_START", day, stage.azitStage), closeCallback);
            SetUIMapDataForRealStage(popup, stage.realStage);
            openCallback?.Invoke();
        }

        public void InitFizzoStart(ToC_qygunstageinfo stage, Action? openCallback = null, Action? closeCallback = null)
        {
            GlobalDataManager.UserData.slotCharDataListForStartPacket = stage.slotCharacters;
            popup.InitEvent(INGAME_EVENT_TYPE.FIZZOGUN, stage.items, new("ZG_EVENT_NM"), closeCallback);
            GlobalDataManager.UserData.userCurStage = stage.realStage - 1;
            UIManager.instance.isHeartInGiftbox = stage.heartInGiftbox > 0;
            SetUIMapDataForRealStage(popup, stage.realStage);
            openCallback?.Invoke();
        }

        /// <summary>A wave for the friend of <see cref="WaveState.Now.waveCharType"/>.</summary>
        /// <param name="stage">The first one of the wave.</param>
        public void InitWaveStart(WaveStage stage, Action? openCallback = null, Action? closeCallback = null)
        {
            popup.InitEvent(INGAME_EVENT_TYPE.WAVE, stage.items, new("WE_STAGE_TITLE", Guest()), closeCallback, stage);
            popup.ShowRun(Data.Settings["WE_ENTER_COST"], new("WE_MISSION_DESC", stage.stage_count));
            openCallback?.Invoke();
        }

        public void InitWave2Start(Wave2StageInfo stage, Action? openCallback = null, Action? closeCallback = null)
        {
            var first = stage.stageInfo!;
            var play = stage.clearCount + 1;
            JigsawState.Now.wave2StageInfo = stage;
            WaveState.Now.waveCharType = GuestOf(stage.waveOrder);
            popup.InitEvent(INGAME_EVENT_TYPE.WAVE2, first.items, new("WE2_STAGE_TITLE", Guest(), play), closeCallback, first);
            var turns = GOHelper.GetLevelData(first)?.turnCount;
            popup.ShowRun(Data.Settings.Numbered("WE2_ENTER_COST_", play), new("WE2_STAGE_DESC", turns, first.stage_count), rises: true);
            openCallback?.Invoke();
        }

        public void InitZnChallengeStart(ZNCStage stage, Action? openCallback = null, Action? closeCallback = null)
        {
            BrandChallengeState.Now.znChallengeStageInfo = stage;
            popup.InitEvent(INGAME_EVENT_TYPE.ZNCHALLENGE, stage.items, new("CH_TITLE_CHALLENGE"), closeCallback);
            popup.SetUIMapData("Episode" + stage.episodeName, stage.stageNo);
            openCallback?.Invoke();
        }

        /// <summary>A stage file that a developer tries out; no server hears of it.</summary>
        /// <param name="testMapFileName">Without its ending.</param>
        /// <param name="testIdx">The stage in it, from 1.</param>
        public void InitTestMap(string testMapFileName, int testIdx, Action? openCallback = null, Action? closeCallback = null)
        {
            var isTimed = testMapFileName.Contains("CU", StringComparison.Ordinal);
            popup.InitEvent(isTimed ? INGAME_EVENT_TYPE.CHEERUP : INGAME_EVENT_TYPE.NONE, [], Caption.Plain($"{testMapFileName}_{testIdx}"), closeCallback);
            PlayState.Now.isTestMode = true;
            UIManager.instance.stageType = isTimed ? STAGETYPE.CHEERUP : STAGETYPE.NORMAL;
            if (popup.SetUIMapData(testMapFileName, testIdx) is { } level && EnumConverter.dataToMission(level.mission) == EN_CND.SUPERSCORE)
                PlayState.Now.ingameEventType = INGAME_EVENT_TYPE.ZNCHALLENGE;
            openCallback?.Invoke();
        }
    }

    /// <summary>A stage that is numbered through all episodes.</summary>
    static void SetUIMapDataForRealStage(PopupGameStart popup, int realStage)
    {
        var place = EpisodePlace.Of(realStage);
        popup.SetUIMapData($"Episode{place.Episode}", place.MapIndex);
    }

    static string? Guest() => Data.getString("COM_" + WaveState.Now.waveCharType);

    /// <summary>The type of the friend whom a wave of the jigsaw brings; it stands behind the "C_" of the code.</summary>
    static string GuestOf(int waveOrder)
    {
        var rewards = Data.Settings.EventText(UIManager.instance.wave2EventData!.eventCode, "WE2_CLEAR_REWARD");
        return Data.GetWave2ClearRewardData(rewards)[$"{waveOrder}"].rewardcode[2..4];
    }
}
