using System.Numerics;
using Zuno.Engine;
using Zuno.Puzzle;

namespace Zuno.Game;

/// <summary>A lost play: offers to go on with it, and after a refusal to try again or to leave.</summary>
public sealed class FailUI : Component, IStagePart
{
    const int ContinueTurns = 5;
    const float CharacterSize = 0.4f;
    const int CharacterOrder = 16;

    public SceneObject obj_Shown;
    public ContinueOffer continuePopup;
    public TimeOffer continuePopupTeamBattle;
    public SceneObject obj_AdContinue, m_adCharacterPos;
    public BadgeEvent m_adBadge;
    public SceneObject tryagainPopup, tryagainCharacterPos, obj_Comfort, obj_NormalBtns, obj_TicketBtns;
    public ZNLabel txt_StageNum;

    readonly ClickGuard clicks = new();
    Stage stage = null!;
    EndReason endReason;
    FigureView? character;

    static StageMode Mode => StageMode.Now;

    public void SetUp(Stage stage)
    {
        this.stage = stage;
        continuePopup.continueButton.btn_Continue.Clicks.Add(Clicked_Continue);
        continuePopupTeamBattle.continueButton.btn_Continue.Clicks.Add(Clicked_ContinueTeamBattle);
    }

    /// <summary>Offers turns, or room on a full board. Whoever is still being shown the game just tries again.</summary>
    public void ShowContinuePopup(EndReason reason)
    {
        endReason = reason;
        SoundManager.instance.StopSound("game_bomb_spark");
        if (GuidedTour.IsOn)
        {
            SetTryAgainPopup();
            return;
        }
        ShowOnly(continuePopup.Object);
        continuePopup.Show(stage, reason);
    }

    /// <summary>Offers time.</summary>
    public void ShowContinueTeamBattelPopup()
    {
        ShowOnly(continuePopupTeamBattle.Object);
        continuePopupTeamBattle.Show(stage);
    }

    /// <summary>The player wants no continue, or there is none: each mode ends in its own way.</summary>
    public void ShowTryAgainPopup()
    {
        clicks.Release();
        switch (Mode.AfterRefusal)
        {
            case Refusal.TryAgain when !ShowAdContinue():
                SetTryAgainPopup();
                break;
            case Refusal.Message:
                AskToLeave();
                break;
            case Refusal.SecondChance when continuePopup is { Object.ActiveInHierarchy: true, IsSecondChance: false }:
                continuePopup.ShowSecondChance();
                break;
            case Refusal.SecondChance:
                GiveUp();
                break;
        }
    }

    public void Hide()
    {
        clicks.Release();
        character?.Object.Destroy();
        character = null;
        obj_Shown.Active = false;
    }

    public void Clicked_Continue() => clicks.Answer(() => Buy(continuePopup.continueButton, ContinueOffer.ProductOf(endReason)));

    public void Clicked_ContinueTeamBattle() => clicks.Answer(() => Buy(continuePopupTeamBattle.continueButton, TimeOffer.Product));

    public void Clicked_ContinuePopupClose() => clicks.Answer(() =>
    {
        SoundManager.instance.StopSound("game_ct_run");
        ShowTryAgainPopup();
    });

    /// <summary>Without more time the score is made up, and its report leads on.</summary>
    public void Clicked_ContinueTeamBattlePopupClose() => clicks.Answer(() =>
    {
        Hide();
        stage.Clock.Start(stage.finish.processBonusTeamBattle());
    });

    public void Clicked_AdContinue() => clicks.Answer(() =>
        AdsManager.instance.ShowAd(FiveRewardType.CONTINUE, () => SendPacketContinue(ContinueOffer.ProductOf(endReason), ContinueKind.Ad), clicks.Release));

    public void Clicked_AdNo() => clicks.Answer(() =>
    {
        clicks.Release();
        SetTryAgainPopup();
    });

    /// <summary>The last offer to go on comes before the play is given up for a new one.</summary>
    public void Clicked_TryAgain() => clicks.Answer(() =>
    {
        SoundManager.instance.StopSound("game_ct_run");
        if (!continuePopup.Object.Active || !ShowAdContinue())
            End(static () => StageExits.StartAgain(closed: static () => StageExits.Leave(afterFail: true)));
    });

    public void Clicked_TryAgainPopupClose() => clicks.Answer(GiveUp);

    public void Clicked_ClearTicket() => ClearTicket.Use();

    /// <summary>The back key refuses what is offered, but to a new player who is guided. False when nothing is.</summary>
    public bool BackKey()
    {
        if (!obj_Shown.Active)
            return false;
        if (GuidedTour.IsOn)
            return true;
        if (continuePopupTeamBattle.Object.Active)
            Clicked_ContinueTeamBattlePopupClose();
        else if (continuePopup.Object.Active)
            Clicked_ContinuePopupClose();
        else if (obj_AdContinue.Active)
            Clicked_AdNo();
        else
            Clicked_TryAgainPopupClose();
        return true;
    }

    protected override void OnCreated() => GOHelper.setLayerRecursive(Object, DimmedLayers.LiftedLayer + 1);

    void Buy(ContinueButton button, string product)
    {
        if (Purse.Owned("RUBY") >= button.continuePrice)
            SendPacketContinue(product, button.IsFree ? ContinueKind.Free : ContinueKind.Paid);
        else
            NoMoneyBuyRubyPopup();
    }

    /// <summary>Time matters here, so the shop opens without a question.</summary>
    void NoMoneyBuyRubyPopup()
    {
        clicks.Release();
        Purse.OpenShop("RUBY", returns: true);
    }

    void SendPacketContinue(string product, ContinueKind kind) => ContinueRequests.Send(stage, product, kind, GoOn, clicks.Release);

    /// <summary>Play goes on with what was bought.</summary>
    void GoOn()
    {
        var isTime = continuePopupTeamBattle.Object.Active;
        Hide();
        if (isTime)
        {
            stage.continues.AddTime(TimeOffer.SecondsOf(stage));
            return;
        }
        SoundManager.instance.StopAllSound();
        World.FindActive<StageSounds>()!.playGameBGM();
        if (endReason == EndReason.NoRoom)
            stage.continues.UseKingHammer();
        else
            stage.continues.AddTurns(ContinueTurns);
    }

    /// <summary>Once in a while the first continue can be had for an ad.</summary>
    bool ShowAdContinue()
    {
        var waited = World.Time.UnixNow - PlayState.Now.adContinueStartTime - PlayState.Now.adContinueCoolTime;
        if (!Mode.IsNormal || stage.goal == EN_CND.SUPERSCORE || PlayState.Now.isGameStartFromSpecialQuest || PlayState.Now.freeContinueBuffTime > 0
            || waited < 1 || PlayState.Now.continueCount > 0 || obj_AdContinue.ActiveInHierarchy)
            return false;
        ShowOnly(obj_AdContinue);
        m_adBadge.Set_Badge(GoodsBadgeType.FREE);
        SetCharacter(m_adCharacterPos, "JOY");
        return true;
    }

    void SetTryAgainPopup()
    {
        if (Mode.IsOver)
        {
            GiveUp();
            return;
        }
        ShowOnly(tryagainPopup);
        SoundManager.instance.PlaySound("game_mission_fail", repeat: true);
        SoundManager.instance.PlaySound("vc_ui_try_again");
        SetCharacter(tryagainCharacterPos, "FAIL");
        (Mode.FailTitle ?? Mode.PauseTitle)().Show(txt_StageNum);
        obj_Comfort.Active = GuidedTour.IsOn;
        obj_TicketBtns.Active = !GuidedTour.IsOn && ClearTicket.IsOffered;
        obj_NormalBtns.Active = !obj_TicketBtns.Active;
    }

    /// <summary>The hideout asks before a floor is given up; the offer stays behind the question while there is one.</summary>
    void AskToLeave()
    {
        var mayGoOn = continuePopup.Object.ActiveInHierarchy && PlayState.Now.continueCount < PlayState.Now.maxContinueCount;
        if (mayGoOn)
            Message.Ask(GiveUp, "AZ_PLAY_FAILED");
        else
            Message.Tell(GiveUp, "AZ_PLAY_CON_FAILED");
    }

    void GiveUp() => End(static () => StageExits.Leave(afterFail: true));

    /// <summary>Reports the lost play. When the server doesn't hear of it, the stage is left all the same.</summary>
    void End(Action then)
    {
        StageReport.Now.sendStageEnd(isGivenUp: false, _ =>
        {
            SoundManager.instance.StopSound("game_mission_fail");
            then();
        }, static () => StageExits.Leave(afterFail: true));
    }

    void ShowOnly(SceneObject shown)
    {
        clicks.Release();
        PopupManager.instance.BeginOffer();
        obj_Shown.Active = true;
        foreach (var popup in (ReadOnlySpan<SceneObject>)[continuePopup.Object, continuePopupTeamBattle.Object, obj_AdContinue, tryagainPopup])
            popup.Active = popup == shown;
    }

    void SetCharacter(SceneObject parent, string animation)
    {
        character?.Object.Destroy();
        character = GOHelper.InstantiateCharacter(GlobalDataManager.UserData.userCharCode, parent, Vector2.Zero, new(CharacterSize), CharacterOrder);
        GOHelper.setCharacterAnimation(character, animation, loop: true, applySound: true);
    }
}
