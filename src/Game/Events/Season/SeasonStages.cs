using Zuno.Protocol;
using Zuno.Puzzle;

namespace Zuno.Game;

/// <summary>How the stages on the map of a season are played.</summary>
static class SeasonStages
{
    public static readonly StageMode Mode = new()
    {
        EventType = INGAME_EVENT_TYPE.SEASON,
        Scene = "Season",
        Start = StartMode.Of<ToC_sestart>(static order => order.OnMap(new ToS_sestart()),
            static reply => StartedStage.OnMap(reply) with { heartInGiftbox = reply.heartInGiftbox }),
        UseItem = static item => new ToS_seproc { stage = GlobalDataManager.mapIndex, item = item },
        Continue = static () => new ToS_secontinue { stage = Stage },
        End = static () => new ToS_seend { stage = Stage },
        ReadClear = static data =>
        {
            var reply = (ToC_seend)data;
            SeasonState.Now.Clear(reply);
            return new()
            {
                Buddy = reply.myBuddy, Score = reply.score, Coins = ClearReplies.CoinsWon(reply), Marks = reply.star,
                Reward = reply.clearReward, RewardText = "SE_CLEAR_RWD",
                OpensStage = reply.nextStOpFlag == 1, IsFinale = IsLast,
            };
        },
        Setting = Setting,
        PauseTitle = static () => new("SE_EVENT_NUM", Stage),
        FailTitle = static () => new("COM_STAGENUM", Stage),
        ClearTitle = static () => new("SE_EVENT_NUM", Stage),
        AgainAfterClear = AgainButton.Offered,
        HasNext = static () => !IsLast,
        LeaveCaption = "POP_PAUSE_2",
        StartAgain = static (opened, closed) => PopupSeasonEventStart.Open(GlobalDataManager.UserData.userCurStage, opened, closed),
    };

    /// <summary>The number of the entered stage, from 1.</summary>
    static int Stage => GlobalDataManager.UserData.userCurStage + 1;

    static bool IsLast => Setting("STAGE_MAX")?.Value <= Stage;

    static (int Value, int Cost)? Setting(string key) =>
        MasterData.instance.GetSeasonConfigData().GetValueOrDefault("SE_" + key) is { } row ? (row.se_value, row.costcount) : null;
}
