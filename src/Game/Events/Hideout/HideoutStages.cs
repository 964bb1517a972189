using Zuno.Protocol;
using Zuno.Puzzle;

namespace Zuno.Game;

/// <summary>How the floors of the hideout are played: for likes.</summary>
static class HideoutStages
{
    /// <summary>The first day on which turns are missing.</summary>
    const int FirstHardDay = 9;

    public static readonly StageMode Mode = new()
    {
        EventType = INGAME_EVENT_TYPE.AZIT,
        Scene = "Azit",
        ShowsPrizesAfterEnd = true,
        TurnReduction = static () => HideoutState.Now.cur_AzitDay < FirstHardDay ? 0 : MasterData.instance.Settings.Value("AZ_DEBUFF_VALUE"),
        Start = StartMode.Of<ToC_azitstart>(
            static order => new ToS_azitstart { stage = Floor, charCode = order.charCode, useGiftHeart = order.useGiftHeart, boosters = order.boosters },
            static reply => new(reply.inMysteryBoxEvent, 0, reply.skillFailCount)
            {
                heartInGiftbox = reply.heartInGiftbox, realStage = reply.realStage,
            }),
        UseItem = static item => new ToS_azitproc { stage = Floor, item = item },
        Continue = static () => new ToS_azitcontinue { stage = Floor },
        End = static () => new ToS_azitend { stage = Floor },
        ReadClear = static data =>
        {
            var reply = (ToC_azitend)data;
            PlayState.Now.totalLikeCount = reply.totLike;
            return new() { Buddy = reply.myBuddy, Score = reply.score, Coins = ClearReplies.CoinsWon(reply), Marks = reply.like };
        },
        Setting = static key => MasterData.instance.GetAzitConfigData().GetValueOrDefault("AZ_" + key) is { } row ? (row.az_value, row.costcount) : null,
        PauseTitle = Title,
        AgainInPause = AgainButton.Grey,
        LeaveQuestion = static _ => new("AZ_PLAY_FAILED"),
        AlwaysAsks = true,
        AfterRefusal = Refusal.Message,
        ClearTitle = Title,
        Marks = ClearMarks.Likes,
        Prize = static () => new("AZ_ICN_LIKE", PlayState.Now.totalLikeCount, "icon_like"),
        NextCaption = "AZ_BTN_NEXT",
    };

    extension(PopupGameStart popup)
    {
        public void InitAzitStart(AzitStage stage, int day, Action? openCallback = null, Action? closeCallback = null)
        {
            HideoutState.Now.curAzitStage = stage;
            popup.InitEvent(INGAME_EVENT_TYPE.AZIT, stage.items, new("AZ_POP_START", day, stage.azitStage), closeCallback);
            popup.ShowRealStage(stage.realStage);
            openCallback?.Invoke();
        }
    }

    static int Floor => HideoutState.Now.curAzitStage?.azitStage ?? 0;

    static Caption Title() => new("AZ_POP_START", HideoutState.Now.cur_AzitDay, Floor);
}
