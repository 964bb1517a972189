using Zuno.Engine;
using Zuno.Protocol;
using Zuno.Puzzle;

namespace Zuno.Game;

/// <summary>Leads from the last turn of a play, won or lost, to the screen that closes it.</summary>
public sealed class StageEnding : Component, IStagePart
{
    const float FailMusicDelaySeconds = 1.5f;

    Stage stage = null!;
    ClearFailScreen CFScreen = null!;
    FailUI failUI = null!;
    ClearUI clearUI = null!;
    Action? whilePlaying;

    public void SetUp(Stage stage)
    {
        this.stage = stage;
        CFScreen = World.FindActive<ClearFailScreen>()!;
        failUI = World.FindActive<FailUI>()!;
        clearUI = World.FindActive<ClearUI>()!;
        whilePlaying = PopupManager.instance.onEscapeAction;
        PopupManager.instance.onEscapeAction = BackKey;
    }

    /// <summary>It is won: nothing can be bought for it any more.</summary>
    public void StageCleared() => PopupBuyItem.InActivePopup();

    /// <summary>A timed stage goes on when there is room again. The end of its time leads on by itself.</summary>
    public void StageFailed(EndReason reason)
    {
        if (reason == EndReason.NoTime)
            return;
        if (stage.start.IsTimed)
        {
            CFScreen.ShowNoSpaceTeamBattle();
            return;
        }
        PopupBuyItem.InActivePopup();
        SoundManager.instance.StopBGM();
        SoundManager.instance.PlaySound("ui_game_fail");
        Invoke(nameof(PlayFailBGM), FailMusicDelaySeconds);
        // That the time of a super score is over has been told already.
        if (stage.ends.endReason == EndReason.NoTime)
            OfferContinue(reason);
        else
            CFScreen.showFailScreen(reason, () => OfferContinue(reason));
    }

    public void PlayFailBGM()
    {
        if (stage.gameState == GameState.GS_END)
            SoundManager.instance.PlayBGM("bgm_fail");
    }

    public void RescueArrives() => CFScreen.Hide();

    public bool OffersMoreTime()
    {
        if (PlayState.Now.b_ForceFail)
            return false;
        failUI.ShowContinueTeamBattelPopup();
        return true;
    }

    /// <summary>All bonuses are paid.</summary>
    public void PlayEnded()
    {
        if (StageExits.LeaveTest())
            return;
        RunState.Now.carriedTurns = stage.waveFinish.TurnsLeft;
        StageReport.Now.sendStageEnd(isGivenUp: false, stage.start.IsTimed ? ShowTimedResult : ProcessShowClearScreen, static () => StageExits.Leave());
    }

    protected override void OnDestroyed()
    {
        if (PopupManager.peekInstance is { } popups && popups.onEscapeAction == BackKey)
            popups.onEscapeAction = null;
    }

    void BackKey()
    {
        if (failUI.BackKey() || clearUI.BackKey())
            return;
        // The next start was refused: nothing else leads out of a stage that has ended.
        if (StageReport.Now.IsDone && !CFScreen.IsShown)
            StageExits.Leave();
        else
            whilePlaying?.Invoke();
    }

    /// <summary>No continue is left, or there never was one: super scores are played against the clock.</summary>
    void OfferContinue(EndReason reason)
    {
        if (StageExits.LeaveTest())
            return;
        if (PlayState.Now.b_ForceFail || stage.goal == EN_CND.SUPERSCORE)
        {
            failUI.ShowTryAgainPopup();
            return;
        }
        failUI.ShowContinuePopup(reason);
        TutorialManager.showTutorialPopup(Type2AppearType.FAIL_OPEN, GameManager.instance!.highlightObj);
    }

    void ProcessShowClearScreen(ToC_Base reply)
    {
        var outcome = StageMode.Now.ReadClear!(reply);
        AfterPlay.Now.Clear(GlobalDataManager.UserData.userCurStage, outcome);
        if (outcome.NextStage is { } next)
        {
            ChosenBoosters.HandOn(stage);
            StageExits.Enter(next);
            return;
        }
        SoundManager.instance.PlaySound("vc_ui_mission_clear");
        SoundManager.instance.PlaySound("game_mission_clear_firework");
        SoundManager.instance.StopSound("game_bomb_spark");
        if (StageMode.Now.ShowsExperience && outcome.Buddy is { } buddy)
            CFScreen.showClearScreen(buddy, () => HandOut(outcome));
        else
            HandOut(outcome);
    }

    /// <summary>What a stage gives beside its score comes before the result.</summary>
    void HandOut(ClearOutcome outcome)
    {
        CFScreen.PlayClearBGM();
        if (outcome.Reward is { friend: { } friend })
        {
            PopupGacha.Welcome(friend, () => showEndUI(outcome));
        }
        else if (outcome.Reward is { } reward)
        {
            Message.Show(popup =>
            {
                popup.Init(SYSTEMPOPUP_TYPE.GACHA_REWARD_COIN, okCallback: _ => showEndUI(outcome));
                popup.SetGachaReward(outcome.RewardText, $"{GlobalDataManager.UserData.userCurStage + 1}", reward.rewardType, reward.rewardCode, reward.rewardCount);
            }, unanswered: () => showEndUI(outcome));
        }
        else if (GuidedTour.WalksOn)
        {
            StageExits.SendTutoStageStartPacket(outcome.Buddy);
        }
        else
        {
            showEndUI(outcome);
        }
    }

    void showEndUI(ClearOutcome outcome)
    {
        stage.ChangeGameStatus(GameState.GS_ENDUI);
        clearUI.ClearEndCommonUI(outcome);
        TutorialManager.showTutorialPopup(Type2AppearType.SUCCESS_OPEN, GameManager.instance!.highlightObj);
        if (outcome.Decoration is { } decoration)
            Rewards.ShowBooked("DECO_ITEM_GET_NEW", [decoration]);
    }

    void ShowTimedResult(ToC_Base reply)
    {
        var coins = (int)stage.statistics.GainCoin;
        if (StageMode.Now.ShowResult is { } show)
            show(reply, coins);
        else
            StageExits.Leave();
    }
}
