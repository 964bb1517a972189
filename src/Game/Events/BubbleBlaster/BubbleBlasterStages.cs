using Zuno.Protocol;
using Zuno.Puzzle;

namespace Zuno.Game;

/// <summary>How the stages are played that win blasters.</summary>
static class BubbleBlasterStages
{
    public static readonly StageMode Mode = new()
    {
        EventType = INGAME_EVENT_TYPE.FIZZOGUN,
        Scene = StageModes.Lobby,
        Start = StartMode.Of<ToC_qygunstart>(
            static order => new ToS_qygunstart { eventType = Event, charCode = order.charCode, useGiftHeart = order.useGiftHeart, boosters = order.boosters },
            static reply => new(reply.inMysteryBoxEvent, reply.inChurrosEvent, reply.skillFailCount)
            {
                heartInGiftbox = reply.heartInGiftbox, realStage = reply.realStage,
            }),
        UseItem = static item => new ToS_qygunproc { eventType = Event, item = item },
        Continue = static () => new ToS_qyguncontinue { stage = Stage, eventType = Event },
        End = static () => new ToS_qygunend { stage = Stage, eventType = Event },
        ReadClear = static data =>
        {
            var reply = (ToC_qygunend)data;
            PlayState.Now.totalFizzoGunCount = reply.gun;
            return new() { Buddy = reply.myBuddy, Score = reply.score, Coins = ClearReplies.CoinsWon(reply), Marks = reply.star };
        },
        Setting = static key => MasterData.instance.GetFizzoGunConfigData().GetValueOrDefault("ZG_" + key) is { } row ? (row.zg_value, row.costcount) : null,
        PauseTitle = Title,
        FailTitle = Title,
        ClearTitle = Title,
        Prize = static () => new("EV_FIZZOGUN_NM", PlayState.Now.totalFizzoGunCount, "icon_fizzo_s",
            BubbleBlasterEvent.Skin(BubbleBlasterEvent.Record.Now?.eventCode ?? "", "main")),
        StartAgain = static (opened, closed) => BubbleBlasterEvent.OpenStage(Event, opened, closed),
    };

    extension(PopupGameStart popup)
    {
        public void InitFizzoStart(ToC_qygunstageinfo stage, Action? openCallback = null, Action? closeCallback = null)
        {
            GlobalDataManager.UserData.slotCharDataListForStartPacket = stage.slotCharacters;
            popup.InitEvent(INGAME_EVENT_TYPE.FIZZOGUN, stage.items, Title(), closeCallback);
            GlobalDataManager.UserData.userCurStage = stage.realStage - 1;
            UIManager.instance.heartCountInGiftBox = stage.heartInGiftbox;
            popup.ShowRealStage(stage.realStage);
            openCallback?.Invoke();
        }
    }

    static string Event => BubbleBlasterEvent.EventType;

    /// <summary>The number of the entered stage, from 1.</summary>
    static int Stage => GlobalDataManager.UserData.userCurStage + 1;

    static Caption Title() => new("ZG_EVENT_NM");
}
