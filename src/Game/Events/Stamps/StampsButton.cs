using Zuno.Engine;
using Zuno.Protocol;

namespace Zuno.Game;

/// <summary>The stamp book in the lobby. It glows while new stamps wait to be seen, and hurries in its last hours.</summary>
public sealed class StampsButton : Component, ISpecialEventButton
{
    const int HurrySeconds = 21_600;

    public SceneObject stampRewardEffect, stampAni, stampIconNormal, stampIconComplete, stampIconBell;
    public ZNLabel stampCntLabel;

    Routine? corStempEnd, corStempHurryUp;

    public void Show(ToC_lounge reply) => showStempBtn(reply.collectStampsEvent);

    public void onStempBtn() => PopupStampEvent.Ask();

    public void showStempBtn(EventCollectStamp? book)
    {
        corStempEnd?.Stop();
        corStempHurryUp?.Stop();
        var left = book?.SecondsLeft ?? 0;
        Object.Active = left > 0;
        if (left <= 0)
            return;
        this.Restart(ref corStempEnd, Countdown.timeCheck(World.Time.UnixNow, left, null, () => EventColumn.Remove(this)));
        Hurry(book!.stampFlag == 0 && left < HurrySeconds);
        if (book.stampFlag == 0 && left >= HurrySeconds)
            this.Restart(ref corStempHurryUp, Countdown.timeCheck(World.Time.UnixNow, left - HurrySeconds, null, () => Hurry(true)));
        showStampRewardEffect(book.completeFlag);
        showStampComplete(book.stampFlag);
    }

    public void showStampRewardEffect(int completeFlag) => stampRewardEffect.Active = completeFlag > 0;

    public void showStampComplete(int complete)
    {
        stampIconComplete.Active = complete == 1;
        stampIconNormal.Active = complete != 1;
        if (complete == 1)
            stampIconBell.Active = false;
        stampCntLabel.SetKey(complete == 1 ? "QUEST_EP_COMPLETE" : "EVENT_ST_BTN_COLLECTING");
    }

    void Hurry(bool hurries)
    {
        stampIconBell.Active = hurries;
        stampAni.Get<Animator>()!.Play(hurries ? "StempEvent_QZ_Anima2" : "StempEvent_QZ_Anima1");
    }
}
