using Zuno.Protocol;
using Zuno.Puzzle;

namespace Zuno.Game;

/// <summary>Who plays, with which boosters, and whether a heart of the mailbox pays for it.</summary>
public sealed record StartOrder(string charCode, int useGiftHeart, List<ItemInfo> boosters);

/// <summary>How the start popup starts the stages of one mode.</summary>
public sealed record StartMode(Func<StartOrder, ToS_UBase> Request, Func<ToC_UBase, StartedStage> Read);

/// <summary>A row for each mode that is started from the start popup. The others have start screens of their own.</summary>
public static class StartModes
{
    public static readonly IReadOnlyDictionary<INGAME_EVENT_TYPE, StartMode> All = new Dictionary<INGAME_EVENT_TYPE, StartMode>
    {
        [INGAME_EVENT_TYPE.NONE] = Mode<ToC_stagestart>(static order => OnMap(new ToS_stagestart(), order), ReadMapStage),
        [INGAME_EVENT_TYPE.SEASON] = Mode<ToC_sestart>(static order => OnMap(new ToS_sestart(), order),
            static reply => ReadMapStage(reply) with { heartInGiftbox = reply.heartInGiftbox }),
        [INGAME_EVENT_TYPE.AZIT] = Mode<ToC_azitstart>(
            static order => new ToS_azitstart
            {
                stage = GlobalDataManager.curAzitStage!.azitStage, charCode = order.charCode, useGiftHeart = order.useGiftHeart, boosters = order.boosters,
            },
            static reply => new(reply.inMysteryBoxEvent, 0, reply.skillFailCount)
            {
                boosters = reply.boosters, heartInGiftbox = reply.heartInGiftbox, realStage = reply.realStage,
            }),
        [INGAME_EVENT_TYPE.FIZZOGUN] = Mode<ToC_qygunstart>(
            static order => new ToS_qygunstart
            {
                eventType = BubbleBlasterEvent.EventType, charCode = order.charCode, useGiftHeart = order.useGiftHeart, boosters = order.boosters,
            },
            static reply => new(reply.inMysteryBoxEvent, reply.inChurrosEvent, reply.skillFailCount)
            {
                boosters = reply.boosters, heartInGiftbox = reply.heartInGiftbox, realStage = reply.realStage,
            }),
        [INGAME_EVENT_TYPE.WAVE] = Mode<ToC_wavestart>(
            static order => new ToS_wavestart { charCode = order.charCode, useGiftHeart = order.useGiftHeart, boosters = order.boosters },
            static reply => new(reply.inMysteryBoxEvent, reply.inChurrosEvent, reply.skillFailCount)
            {
                boosters = reply.boosters, heartInGiftbox = reply.heartInGiftbox,
            }),
        [INGAME_EVENT_TYPE.WAVE2] = Mode<ToC_wave2start>(
            static order => new ToS_wave2start
            {
                waveOrder = GlobalDataManager.wave2StageInfo!.waveOrder, charCode = order.charCode, useGiftHeart = order.useGiftHeart, boosters = order.boosters,
            },
            static reply => new(reply.inMysteryBoxEvent, reply.inChurrosEvent, reply.skillFailCount)
            {
                boosters = reply.boosters, heartInGiftbox = reply.heartInGiftbox,
            }),
        [INGAME_EVENT_TYPE.ZNCHALLENGE] = Mode<ToC_zncstagestart>(
            static order => new ToS_zncstagestart
            {
                episodeName = GlobalDataManager.znChallengeStageInfo!.episodeName, stage = GlobalDataManager.znChallengeStageInfo.stageNo,
                charCode = order.charCode, useGiftHeart = order.useGiftHeart, boosters = order.boosters,
            },
            static reply => new(reply.inMysteryBoxEvent, reply.inChurrosEvent, reply.skillFailCount)
            {
                boosters = reply.boosters, heartInGiftbox = reply.heartInGiftbox,
            }),
    };

    static StartMode Mode<TReply>(Func<StartOrder, ToS_UBase> request, Func<TReply, StartedStage> read) where TReply : ToC_UBase =>
        new(request, reply => read((TReply)reply));

    static ToS_stagestart OnMap(ToS_stagestart request, StartOrder order)
    {
        (request.episode, request.stage) = (GlobalDataManager.UserData.userCurEpisode + 1, GlobalDataManager.UserData.userCurStage + 1);
        (request.charCode, request.useGiftHeart, request.boosters) = order;
        return request;
    }

    internal static StartedStage ReadMapStage(ToC_stagestart reply) => new(reply.inMysteryBoxEvent, reply.inChurrosEvent, reply.skillFailCount)
    {
        boosters = reply.boosters, adContinueCoolTime = reply.adContinueCoolTime,
        cbuTurnBuffTime = reply.cbuTurnBuffTime, cbuContinueBuffTime = reply.cbuContinueBuffTime,
    };
}
