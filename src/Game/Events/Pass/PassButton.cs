using Zuno.Engine;
using Zuno.Protocol;

namespace Zuno.Game;

/// <summary>The pass in the lobby: a mark when a reward waits, a bell in the last hour.</summary>
public sealed class PassButton : Component, ISpecialEventButton
{
    public EndBell bell;

    Routine? end;

    public void Show(ToC_lounge reply)
    {
        if (reply.znpassEvent is not { znpassRemainTime: > 0 } pass || PassRecord.Season == null)
            return;
        // The server counts the levels that are done, the game the one that is under way.
        pass.znpassLevel++;
        Object.Active = true;
        Mark();
        PassRecord.Atlas.Dress(Object.Find("IMG_Icon")!.Get<SpriteView>()!, "floating_icon");
        bell.Show(pass.znpassRemainTime);
        this.Restart(ref end, Countdown.timeCheck(World.Time.UnixNow, pass.znpassRemainTime, null, () => EventColumn.Remove(this)));
    }

    public void Clicked_ZNPass() => PopupZnPass.Ask();

    /// <summary>Calls while a gift waits.</summary>
    public void Mark()
    {
        var pass = PassRecord.Now!;
        var isComplete = pass.znpassLevel > PassRecord.Season?.max_lv && !pass.levelReward;
        Object.Find("OBJ_EventBadge")!.Get<BadgeEvent>()!.Set_Badge(pass.levelReward ? GoodsBadgeType.NEW : GoodsBadgeType.NONE);
        Object.Find("Title/TXT_Title")!.Get<ZNLabel>()!.SetKey(isComplete ? "COM_COMPLETE" : "ZNPASS_NM");
    }
}
