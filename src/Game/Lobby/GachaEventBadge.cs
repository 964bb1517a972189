using Zuno.Engine;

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
        if (!Show(GoodsBadgeType.EVENT, lobby.propUpData?.rmnTime, lobby.propUpData?.packetTime)
            && !Show(GoodsBadgeType.SPECIAL, lobby.specialGachaData?.rmnTime, lobby.specialGachaData?.packetTime)
            && !Show(GoodsBadgeType.NEW, lobby.newCharData?.rmnTime, lobby.newCharData?.packetTime))
            obj_GachaNew.Set_Badge(GoodsBadgeType.NONE);
    }

    bool Show(GoodsBadgeType type, long? remaining, long? since)
    {
        if (remaining is not { } left || left + since!.Value - World.Time.UnixNow <= 0)
            return false;
        obj_GachaNew.Set_Badge(type);
        StartRoutine(ref corTimerGacha, GOHelper.CorTimerForClose(left, since.Value, () => obj_GachaNew.Set_Badge(GoodsBadgeType.NONE)));
        return true;
    }
}
