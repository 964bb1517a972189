using Zuno.Protocol;
using Zuno.Puzzle;

namespace Zuno.Game;

/// <summary>How the stages of a wave are played, one after the other in one run. Those of the other events with waves differ little.</summary>
static class WavePartyStages
{
    public static readonly StageMode Mode = new()
    {
        EventType = INGAME_EVENT_TYPE.WAVE,
        Scene = StageModes.Lobby,
        Badge = static () => WavePartyEvent.Record.Now is { eventCode: var code }
            ? new("WE_ICN", WavePartyEvent.SkinOf(code), "badge_bg", "badge_object", code, "WE_TEXTCOLOR", "WE_TEXTCOLOR_EVENT_TEXT") : null,
        Start = StartMode.Of<ToC_wavestart>(
            static order => new ToS_wavestart { charCode = order.charCode, useGiftHeart = order.useGiftHeart, boosters = order.boosters },
            static reply => new(reply.inMysteryBoxEvent, reply.inChurrosEvent, reply.skillFailCount)
            {
                heartInGiftbox = reply.heartInGiftbox,
            }),
        UseItem = static item => new ToS_waveproc { stage = Now.stage, item = item },
        Continue = static () => new ToS_wavecontinue { stage = Now.stage, eventType = "WAVE" },
        End = static () => new ToS_waveend { stage = Now.stage, index = Now.index },
        ReadClear = static data =>
        {
            var reply = (ToC_waveend)data;
            return ClearReplies.Read(reply) with { Marks = 0, Coins = RunState.Now.waveAllCoin, NextStage = reply.nextStage, Friend = reply.finishReward };
        },
        Setting = static key => MasterData.instance.GetWaveConfigData("WE_" + key) is { } row ? (row.we_value, row.costcount) : null,
        PauseTitle = static () => Title("WE_PAUSE_TITLE", "COM_" + WaveState.Now.waveCharType),
        AgainInPause = AgainButton.Grey,
        LeaveQuestion = static _ => new("FC_POP_PAUSE_DESC"),
        AfterRefusal = Refusal.SecondChance,
        ClearTitle = static () => new("WE_STAGE_TITLE", Guest),
        Marks = ClearMarks.None,
        HasNext = static () => false,
        IsRun = true,
        HalfHourProduct = "HEART_APPLY_30M_WAVE",
        Rules = static () => MasterData.instance.GetWaveConfigAllData().ToDictionary(static row => row.Key, static row => row.Value.we_value),
        PaysTurns = true,
    };

    /// <summary>The stage of the run that is played.</summary>
    public static WaveStage Now => RunState.Now.waveStage ?? new();

    /// <summary>The name of the friend whom the wave brings.</summary>
    public static string? Guest => MasterData.instance.getString("COM_" + WaveState.Now.waveCharType);

    extension(PopupGameStart popup)
    {
        /// <param name="stage">The first one of the wave.</param>
        public void InitWaveStart(WaveStage stage, Action? openCallback = null, Action? closeCallback = null)
        {
            popup.InitEvent(INGAME_EVENT_TYPE.WAVE, stage.items, new("WE_STAGE_TITLE", Guest), closeCallback, stage);
            popup.ShowRun(MasterData.instance.Settings["WE_ENTER_COST"], new("WE_MISSION_DESC", stage.stage_count));
            openCallback?.Invoke();
        }
    }

    /// <summary>Tells how far the run has come.</summary>
    public static Caption Title(string key, string name) => new(key, MasterData.instance.getString(name), Now.index + 1, RunState.Now.waveStageCount);
}
