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
        Start = StartMode.Of<ToC_wave2start>(
            static order => new ToS_wave2start { waveOrder = Wave.waveOrder, charCode = order.charCode, useGiftHeart = order.useGiftHeart, boosters = order.boosters },
            static reply => new(reply.inMysteryBoxEvent, reply.inChurrosEvent, reply.skillFailCount)
            {
                boosters = reply.boosters, heartInGiftbox = reply.heartInGiftbox,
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
        ClearTitle = static () => new("WE2_STAGE_TITLE", Data.getString("COM_" + WaveState.Now.waveCharType), Wave.clearCount + 1),
        HasNext = static () => HasNextWave,
    };

    static MasterData Data => MasterData.instance;

    static Wave2StageInfo Wave => JigsawState.Now.wave2StageInfo ?? new();

    static bool HasNextWave
    {
        get
        {
            if (JigsawState.Now.wave2IsAllClear || UIManager.instance.wave2EventData is not { } running)
                return false;
            var map = Data.GetWave2EventData(running.eventCode).GetValueOrDefault("WE2_MAP")?.we2_value;
            return map != null && Wave.waveOrder < Data.GetWave2StageMapData(map).Count;
        }
    }
}
