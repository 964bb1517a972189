using Zuno.Engine;
using Zuno.Protocol;

namespace Zuno.Game;

/// <summary>NIBBET's wheel in the lobby: when the next spin is free, or that one is.</summary>
public sealed class SpinButton : Component, ISpecialEventButton
{
    public ZNLabel rouletteRemainLabel;

    Routine? _rouletteTimeCheck;
    bool isOpening;

    public void Show(ToC_lounge reply)
    {
        if (reply.loginEvent is not { } spin)
            return;
        Object.Active = spin.rmnTime >= 1;
        refreshRightBtn(spin.completeFlag, Math.Min(spin.cooltime, spin.rmnTime));
    }

    public void onRouletteBtn()
    {
        if (isOpening)
            return;
        isOpening = true;
        this.Ask<ToC_logineventscene>(new ToS_logineventscene(), reply =>
        {
            isOpening = false;
            PopupManager.instance.Open<PopupSpinEvent>().initSpinPopup(reply);
        }, onFailure: () => isOpening = false);
    }

    /// <param name="completeFlag">1 when the gift for many spins waits.</param>
    /// <param name="cooltime">Seconds until the next free spin, in this fair or at the beginning of the next one.</param>
    public void refreshRightBtn(int completeFlag, long cooltime)
    {
        Object.Find("OBJ_EventBadge")!.Get<BadgeEvent>()!.Set_Badge(completeFlag == 1 ? GoodsBadgeType.NEW : GoodsBadgeType.NONE);
        _rouletteTimeCheck?.Stop();
        ShowFree(cooltime <= 0);
        if (cooltime > 0 && Object.ActiveInHierarchy)
            this.Restart(ref _rouletteTimeCheck, Countdown.timeCheck(World.Time.UnixNow, cooltime, rouletteRemainLabel, () => ShowFree(true)));
    }

    void ShowFree(bool isFree)
    {
        Object.Find("OpenEffect")!.Active = isFree;
        if (isFree)
            rouletteRemainLabel.SetKey("EVENT_LG_BTN_GO");
    }
}
