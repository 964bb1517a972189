using Zuno.Protocol;
using Zuno.Puzzle;

namespace Zuno.Game;

/// <summary>Takes over what the reply to a won stage tells: of the map, and what modes share.</summary>
static class ClearReplies
{
    const string PrizeStage = "EV_STAGE_CLEAR";

    public static ClearOutcome OfMap(ToC_Base data)
    {
        var reply = (ToC_stageresult)data;
        if (reply.nextStOpFlag == 1)
            OpenNextStage();
        foreach (var prize in Lobby.list_EventStageClearData.Where(prize => prize.stage == User.userCurStage + 1))
            prize.clearFlag = 1;
        if (MasterData.instance.GetPromotionData(reply.promotionEvent?.promotionCode) is { } promotion)
            Lobby.list_Promotion.Add(promotion);
        PlayState.Now.curStageData?.star = reply.star;
        return Read(reply) with { Reward = PrizeOf(reply), RewardText = "EVENT_SC_ALERT01" };
    }

    /// <summary>What a prize stage has given; null for the others.</summary>
    public static EventReward? PrizeOf(ToC_stageresult reply) => reply.eventReward is { eventType: PrizeStage } prize
        ? new() { rewardType = prize.rewardType, rewardCode = prize.rewardCode, rewardCount = prize.rewardCount } : null;

    public static ClearOutcome Read(ToC_stageresult reply) => new()
    {
        Buddy = reply.myBuddy, Score = reply.score, Coins = CoinsWon(reply), Marks = reply.star, NewDecorations = reply.newDecoFlag == 1,
    };

    /// <summary>The reply tells what the player has now, not what came in.</summary>
    public static int CoinsWon(ToC_UBase reply) =>
        reply.freeCoin == ToC_UBase.emptyValue ? 0 : User.userCoin - PlayState.Now.beforeGameStartMyCoin;

    /// <summary>Another try may follow before the lobby tells how far the player is: what it costs and offers depends on that.</summary>
    static void OpenNextStage()
    {
        User.userMaxStage = User.userCurStage + 1;
        User.userMaxEpisode = EpisodePlace.Of(User.userMaxStage + 1).Episode - 1;
    }

    static UserData User => GlobalDataManager.UserData;

    static UIManager Lobby => UIManager.instance;
}
