using Zuno.Engine;
using Zuno.Protocol;

namespace Zuno.Game;

/// <summary>NIBBET's wheel at the fair. The server has drawn before it turns; while it is fast, the slots are laid so that it stops on the prize.</summary>
public sealed class PopupSpinEvent : Popup
{
    const float WheelDelaySeconds = 0.55f, SlotsDelaySeconds = 0.8f, SpinSeconds = 6.2f, WheelSoundDelaySeconds = 0.3f;
    const string Waiting = "event_spin_wait";
    const int BonusTaken = 2;

    public ZNLabel currentRemainTimeLabel, eventRemainTimeLabel, procCountLabel, tapText;
    public ProgressBar procBar;
    public SceneObject glowEffect, unavailablePanel, spinRoulettePanel, btnGo, btnTime, normalBar, adBtn, done;
    public ZNButton maxButton;
    public Animator spinAnimator, skAnimator;
    public FigureView sa;
    public List<SceneObject> results;

    List<Roulette> slots = [];
    InputGuard.Hold? spinning;
    bool isUnavailable;

    /// <summary>The wheel turns: nothing else can be pressed.</summary>
    public bool disableAction => spinning != null;

    public static void Ask() => Send<ToC_logineventscene>(new ToS_logineventscene(), static reply => PopupManager.instance.Open<PopupSpinEvent>().initSpinPopup(reply));

    public void initSpinPopup(ToC_logineventscene scene)
    {
        SoundManager.instance.PlaySound("popup_basic");
        slots = scene.roulette ?? [];
        EndSpin();
        setupResult(first: 0);
        setupEventReward(scene.eventProc!);
        refreshPanels(scene.cooltime, scene.rmnTime, scene.adCooltime);
    }

    public void onGoBtn()
    {
        if (!disableAction)
            Spin<ToC_logineventproc>(new ToS_logineventproc());
    }

    public void onAdBtn()
    {
        if (!disableAction)
            this.Ask<ToC_adbtnpushspinqf>(new ToS_adbtnpushspinqf(), _ => AdsManager.instance.ShowAd(FiveRewardType.NIBBET, onAdSuccess));
    }

    public void onProcBtn()
    {
        if (disableAction)
            return;
        this.Ask<ToC_logineventreward>(new ToS_logineventreward(), reply =>
        {
            Refresh(reply.eventProc!, reply.cooltime, reply.rmnTime, reply.adCooltime);
            ShowReward(new() { rewardType = reply.eventProc!.rewardType, rewardCode = reply.eventProc.rewardCode, rewardCount = reply.eventProc.rewardCount });
        });
    }

    public void onCloseBtn()
    {
        if (!disableAction)
            Close();
    }

    public override void onPopupClose(bool byBackKey)
    {
        spinning = null;
        SoundManager.instance.StopSound(Waiting);
    }

    void onAdSuccess()
    {
        if (!disableAction)
            Spin<ToC_adwatchforspinqf>(new ToS_adwatchforspinqf());
    }

    void Spin<TReply>(ToS_Base request) where TReply : ToC_logineventproc
    {
        spinning = HoldBackKey();
        btnGo.Get<ZNButton>()!.IsEnabled = false;
        this.Ask<TReply>(request, reply => StartRoutine(spinRoulette(reply)), onFailure: EndSpin);
    }

    IEnumerator<Wait> spinRoulette(ToC_logineventproc spin)
    {
        adBtn.Active = false;
        skAnimator.Play("SpinSK_anima_start");
        yield return Wait.Seconds(WheelDelaySeconds);
        SoundManager.instance.PlaySound("event_spin_roulette_start", delay: WheelSoundDelaySeconds);
        spinAnimator.Play("Spinevent_anima_start");
        yield return Wait.Seconds(SlotsDelaySeconds - WheelDelaySeconds);
        setupResult(spin.resultOfRoulette);
        yield return Wait.Seconds(SpinSeconds - SlotsDelaySeconds);
        EndSpin();
        var gone = World.Time.UnixNow - spin.packetTime;
        if (spin.eventProc is { } progress)
            Refresh(progress, spin.cooltime - gone, spin.rmnTime - gone, spin.adCooltime - gone);
        var won = slots[spin.resultOfRoulette];
        ShowReward(new() { rewardType = won.rewardType, rewardCode = won.rewardCode, rewardCount = won.rewardCount });
    }

    void EndSpin()
    {
        spinning?.Dispose();
        spinning = null;
        btnGo.Get<ZNButton>()!.IsEnabled = true;
    }

    void ShowReward(EventReward reward) => Rewards.ShowMailed("TITLE_SPIN_NIBBET", [reward], Clicked_Close);

    void Refresh(EventProc progress, long cooltime, long rmnTime, long adCooltime)
    {
        setupEventReward(progress);
        refreshPanels(cooltime, rmnTime, adCooltime);
        EpisodeManager.Find<SpinButton>()?.refreshRightBtn(progress.completeFlag, Math.Min(cooltime, rmnTime));
    }

    void setupEventReward(EventProc progress)
    {
        var isTaken = progress.completeFlag == BonusTaken;
        var isFull = !isTaken && progress.procCount >= progress.max;
        glowEffect.Active = maxButton.IsEnabled = isFull;
        normalBar.Active = !isTaken;
        procCountLabel.Object.Active = !isTaken && !isFull;
        tapText.Object.Active = isFull;
        done.Active = isTaken;
        maxButton.Object.Find("Check")!.Active = isTaken;
        procCountLabel.SetLiteral($"{progress.procCount}/{progress.max}");
        procBar.Value = progress.max == 0 ? 0 : progress.procCount / (float)progress.max;
    }

    /// <param name="first">The entry that lies at the winning mark when the wheel rests.</param>
    void setupResult(int first)
    {
        for (var i = 0; i < results.Count && slots.Count > 0; i++)
        {
            var slot = slots[(first + i) % slots.Count];
            var picture = results[i].Find("Present/Present (1)")!.Get<SpriteView>()!;
            GOHelper.SetRewardIcon(picture, slot.rewardType, slot.rewardCode);
            if (picture.Atlas?.Find(slot.icon) != null)
                picture.SpriteName = slot.icon;
            results[i].Find("Label")!.Get<ZNLabel>()!.SetLiteral(GOHelper.GetRewardCnt(slot.rewardType, slot.rewardCode, slot.rewardCount));
        }
    }

    void refreshPanels(long cooltime, long rmnTime, long adCooltime)
    {
        isUnavailable = rmnTime < cooltime;
        unavailablePanel.Active = isUnavailable;
        spinRoulettePanel.Active = !isUnavailable;
        if (isUnavailable)
            SoundManager.instance.PlaySound(Waiting);
        eventRemainTimeLabel.CountDown(rmnTime, over: BeginNextFair);
        enableGoBtn(cooltime <= 0);
        adBtn.Active = !isUnavailable && cooltime > 0 && adCooltime <= 0;
        // The next fair begins with a free spin.
        if (cooltime > 0)
            currentRemainTimeLabel.CountDown(Math.Min(cooltime, rmnTime), over: () => enableGoBtn(true));
        btnTime.Parent!.Get<GridLayout>()!.Reposition();
    }

    /// <summary>While the wheel turns, its reply begins the countdown anew.</summary>
    void BeginNextFair()
    {
        if (!disableAction)
            this.Ask<ToC_logineventscene>(new ToS_logineventscene(), initSpinPopup);
    }

    void enableGoBtn(bool isFree)
    {
        btnGo.Active = isFree && !isUnavailable;
        btnTime.Active = !btnGo.Active;
        if (btnGo.Active)
            adBtn.Active = false;
    }
}
