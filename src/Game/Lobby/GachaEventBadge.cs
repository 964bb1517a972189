using Zuno.Engine;
using Zuno.Protocol;

namespace Zuno.Game;

/// <summary>Marks the gacha button while an event of the draws runs.</summary>
public sealed class GachaEventBadge : Component
{
    public BadgeEvent obj_GachaNew;

    Routine? corTimerGacha;

    /// <summary>Shows the first event that runs, and nothing once it is over.</summary>
    public void Show()
    {
        corTimerGacha?.Stop();
        corTimerGacha = null;
        var lobby = UIManager.instance;
        if (!Show(GoodsBadgeType.EVENT, lobby.propUpData)
            && !Show(GoodsBadgeType.SPECIAL, lobby.specialGachaData)
            && !Show(GoodsBadgeType.NEW, lobby.newCharData))
            obj_GachaNew.Set_Badge(GoodsBadgeType.NONE);
    }

    bool Show(GoodsBadgeType type, Timed? running)
    {
        if (running is not { SecondsLeft: > 0 })
            return false;
        obj_GachaNew.Set_Badge(type);
        StartRoutine(ref corTimerGacha, GOHelper.CorTimerForClose(running.rmnTime, running.packetTime, () => obj_GachaNew.Set_Badge(GoodsBadgeType.NONE)));
        return true;
    }
}
