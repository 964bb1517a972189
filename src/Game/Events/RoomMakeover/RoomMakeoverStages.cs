using Zuno.Protocol;
using Zuno.Puzzle;

namespace Zuno.Game;

/// <summary>How the stages of a wave of the room makeover are played. They start from the event's popup.</summary>
static class RoomMakeoverStages
{
    public static readonly StageMode Mode = WavePartyStages.Mode with
    {
        EventType = INGAME_EVENT_TYPE.WAVEDECO,
        Start = null,
        Badge = static () => null,
        Rules = JigsawStages.Rules,
        UseItem = static _ => null,
        Continue = static () => new ToS_wedstagecontinue { stage = WavePartyStages.Now.stage, waveOrder = MakeoverState.Now.waveDecoOrder },
        End = static () => new ToS_wedstageend
        {
            stage = WavePartyStages.Now.stage, waveOrder = MakeoverState.Now.waveDecoOrder, stageIndex = WavePartyStages.Now.index,
        },
        ReadClear = static data =>
        {
            var reply = (ToC_wedstageend)data;
            return ClearReplies.Read(reply) with
            {
                Buddy = null, Marks = 0, Coins = RunState.Now.waveAllCoin, NextStage = reply.nextStageInfo, Decoration = reply.finishReward,
            };
        },
        Setting = static key => MasterData.instance.waveDecoConfigData.GetValueOrDefault("WED_" + key) is { } row ? (row.wed_value, row.costcount) : null,
        PauseTitle = static () => WavePartyStages.Title("WED_PAUSE_TITLE", "WED_NM"),
        ClearTitle = static () => new("WED_NM"),
        ShowsExperience = false,
    };
}
