using Zuno.Protocol;
using Zuno.Puzzle;

namespace Zuno.Game;

/// <summary>How the stages of a wave of the jigsaw are played.</summary>
static class JigsawStages
{
    public static readonly StageMode Mode = WavePartyStages.Mode with
    {
        EventType = INGAME_EVENT_TYPE.WAVE2,
        Scene = "Wave2",
        SceneAfterFail = StageModes.Lobby,
        Badge = static () => JigsawEvent.Record.Now is { eventCode: var code }
            ? new("WE2_ICN", UIManager.instance.GetWave2BundlePath(code, texture: false), "wave2_enterance_cale", "badge_object", code, "WE2_TEXTCOLOR", "WE2_TEXTCOLOR_EVENT_TEXT") : null,
        HalfHourProduct = "HEART_APPLY_30M_WAVE2",
        Rules = Rules,
        Start = StartMode.Of<ToC_wave2start>(
            static order => new ToS_wave2start { waveOrder = Wave.waveOrder, charCode = order.charCode, useGiftHeart = order.useGiftHeart, boosters = order.boosters },
            static reply => new(reply.inMysteryBoxEvent, reply.inChurrosEvent, reply.skillFailCount)
            {
                heartInGiftbox = reply.heartInGiftbox,
            }),
        UseItem = static item => new ToS_wave2proc { item = item },
        Continue = static () => new ToS_wave2continue { stage = WavePartyStages.Now.stage, waveOrder = Wave.waveOrder },
        End = static () => new ToS_wave2end { stage = WavePartyStages.Now.stage, waveOrder = Wave.waveOrder, stageIndex = WavePartyStages.Now.index },
        ReadClear = static data =>
        {
            var reply = (ToC_wave2end)data;
            return ClearReplies.Read(reply) with { Marks = 0, Coins = RunState.Now.waveAllCoin, NextStage = reply.nextStageInfo, Friend = reply.finishReward };
        },
        Setting = static key => Data.wave2ConfigData.GetValueOrDefault("WE2_" + key) is { } row ? (row.we2_value, row.costcount) : null,
        PauseTitle = static () => WavePartyStages.Title("WE2_PAUSE_TITLE", "COM_" + WaveState.Now.waveCharType),
        LeaveQuestion = static _ => new(Wave.clearCount != 0 ? "WE2_POP_PAUSE_RUBY_DESC" : "FC_POP_PAUSE_DESC"),
        ClearTitle = static () => new("WE2_STAGE_TITLE", WavePartyStages.Guest, Wave.clearCount + 1),
        HasNext = static () => HasNextWave,
    };

    extension(PopupGameStart popup)
    {
        public void InitWave2Start(Wave2StageInfo stage, Action? openCallback = null, Action? closeCallback = null)
        {
            var first = stage.stageInfo!;
            var play = stage.clearCount + 1;
            JigsawState.Now.wave2StageInfo = stage;
            WaveState.Now.waveCharType = GuestOf(stage.waveOrder);
            popup.InitEvent(INGAME_EVENT_TYPE.WAVE2, first.items, new("WE2_STAGE_TITLE", WavePartyStages.Guest, play), closeCallback, first);
            var turns = GOHelper.GetLevelData(first)?.turnCount;
            popup.ShowRun(Data.Settings.Numbered("WE2_ENTER_COST_", play), new("WE2_STAGE_DESC", turns, first.stage_count), rises: true);
            openCallback?.Invoke();
        }
    }

    /// <summary>The room makeover has the same.</summary>
    public static Dictionary<string, int> Rules() => Data.wave2ConfigData?.ToDictionary(static row => row.Key, static row => row.Value.we2_value) ?? [];

    static MasterData Data => MasterData.instance;

    static Wave2StageInfo Wave => JigsawState.Now.wave2StageInfo ?? new();

    static bool HasNextWave
    {
        get
        {
            if (JigsawState.Now.wave2IsAllClear || JigsawEvent.Record.Now is not { } running)
                return false;
            var map = Data.GetWave2EventData(running.eventCode).GetValueOrDefault("WE2_MAP")?.we2_value;
            return map != null && Wave.waveOrder < Data.GetWave2StageMapData(map).Count;
        }
    }

    /// <summary>The type of the friend whom a wave brings; it stands behind the "C_" of the code.</summary>
    static string GuestOf(int waveOrder)
    {
        var rewards = Data.Settings.EventText(JigsawEvent.Record.Now!.eventCode, "WE2_CLEAR_REWARD");
        return Data.GetWave2ClearRewardData(rewards)[$"{waveOrder}"].rewardcode[2..4];
    }
}
