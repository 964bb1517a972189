using Zuno.Protocol;

namespace Zuno.Game;

/// <summary>Takes over what the replies to a won stage tell, each mode its own.</summary>
static class ClearReplies
{
    const string PrizeStage = "EV_STAGE_CLEAR";

    public static ClearOutcome Normal(ToC_Base data)
    {
        var reply = (ToC_stageresult)data;
        foreach (var prize in UI.list_EventStageClearData.Where(prize => prize.stage == User.userCurStage + 1))
            prize.clearFlag = 1;
        if (MasterData.instance.GetPromotionData(reply.promotionEvent?.promotionCode) is { } promotion)
            UI.list_Promotion.Add(promotion);
        UI.UpdateStageStar(reply.star);
        UI.lastClearStageIndex = User.userCurStage;
        var reward = reply.eventReward is { eventType: PrizeStage } prizes ? prizes : null;
        return Read(reply) with
        {
            Reward = reward == null ? null : new() { rewardType = reward.rewardType, rewardCode = reward.rewardCode, rewardCount = reward.rewardCount },
            RewardText = "EVENT_SC_ALERT01",
        };
    }

    public static ClearOutcome Season(ToC_Base data)
    {
        var reply = (ToC_seend)data;
        OpenNext(reply.nextStOpFlag);
        SeasonState.Now.Clear(reply.stage, reply.star);
        return new() { Buddy = reply.myBuddy, Score = reply.score, Coins = CoinsWon(reply), Marks = reply.star, Reward = reply.clearReward, RewardText = "SE_CLEAR_RWD" };
    }

    public static ClearOutcome Hideout(ToC_Base data)
    {
        var reply = (ToC_azitend)data;
        OpenNext(reply.nextStOpFlag);
        GlobalDataManager.totalLikeCount = reply.totLike;
        return new() { Buddy = reply.myBuddy, Score = reply.score, Coins = CoinsWon(reply), Marks = reply.like };
    }

    public static ClearOutcome Gun(ToC_Base data)
    {
        var reply = (ToC_qygunend)data;
        CloseNext(-1);
        GlobalDataManager.totalFizzoGunCount = reply.gun;
        return new() { Buddy = reply.myBuddy, Score = reply.score, Coins = CoinsWon(reply), Marks = reply.star };
    }

    public static ClearOutcome Wave(ToC_Base data)
    {
        var reply = (ToC_waveend)data;
        CloseNext(-1);
        if (reply.nextStage == null)
        {
            GlobalDataManager.waveFinishReward = reply.finishReward;
            GlobalDataManager.b_waveOpenPopup = true;
        }
        return Read(reply) with { Marks = 0, NextStage = reply.nextStage };
    }

    public static ClearOutcome Jigsaw(ToC_Base data)
    {
        var reply = (ToC_wave2end)data;
        CloseNext((GlobalDataManager.wave2StageInfo?.waveOrder ?? 0) - 1);
        if (reply.nextStageInfo == null)
            GlobalDataManager.waveFinishReward = reply.finishReward;
        return Read(reply) with { Marks = 0, Coins = GlobalDataManager.waveAllCoin, NextStage = reply.nextStageInfo };
    }

    public static ClearOutcome Makeover(ToC_Base data)
    {
        var reply = (ToC_wedstageend)data;
        CloseNext(GlobalDataManager.waveDecoOrder - 1);
        GlobalDataManager.b_waveDecoOpenPopup |= reply.nextStageInfo == null;
        return Read(reply) with
        {
            Buddy = null, Marks = 0, Coins = GlobalDataManager.waveAllCoin, NextStage = reply.nextStageInfo, Decoration = reply.finishReward,
        };
    }

    public static ClearOutcome Challenge(ToC_Base data)
    {
        var reply = (ToC_zncstageend)data;
        UI.UpdateStageStar(reply.star);
        UI.lastClearStageIndex = User.userCurStage;
        return Read(reply);
    }

    static ClearOutcome Read(ToC_stageresult reply) => new()
    {
        Buddy = reply.myBuddy, Score = reply.score, Coins = CoinsWon(reply), Marks = reply.star, NewDecorations = reply.newDecoFlag == 1,
    };

    /// <summary>The reply tells what the player has now, not what came in.</summary>
    static int CoinsWon(ToC_UBase reply) =>
        reply.freeCoin == ToC_UBase.emptyValue ? 0 : User.userCoin - GlobalDataManager.beforeGameStartMyCoin;

    static void OpenNext(int isOpen)
    {
        if (UI.nextStageOpenFlag == 0)
            UI.nextStageOpenFlag = isOpen;
        UI.lastClearStageIndex = User.userCurStage;
    }

    static void CloseNext(int cleared)
    {
        UI.nextStageOpenFlag = 0;
        UI.lastClearStageIndex = cleared;
    }

    static UserData User => GlobalDataManager.UserData;

    static UIManager UI => UIManager.instance;
}
