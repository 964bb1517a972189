using Zuno.Protocol;

namespace Zuno.Game;

/// <summary>How the start popup starts the stages of one mode.</summary>
public sealed record StartMode(Func<StartOrder, ToS_UBase> Request, Func<ToC_UBase, StartedStage> Read)
{
    public static StartMode Of<TReply>(Func<StartOrder, ToS_UBase> request, Func<TReply, StartedStage> read) where TReply : ToC_UBase =>
        new(request, reply => read((TReply)reply));
}

/// <summary>Who plays, with which boosters, and whether a heart of the mailbox pays for it.</summary>
public sealed record StartOrder(string charCode, int useGiftHeart, List<ItemInfo> boosters)
{
    /// <summary>Orders the entered stage of a map.</summary>
    public ToS_stagestart OnMap(ToS_stagestart request)
    {
        (request.episode, request.stage) = (GlobalDataManager.UserData.userCurEpisode + 1, GlobalDataManager.UserData.userCurStage + 1);
        (request.charCode, request.useGiftHeart, request.boosters) = this;
        return request;
    }
}
