using Zuno.Engine;
using Zuno.Protocol;

namespace Zuno.Game;

/// <summary>Tells at a counter of the top bar that its goods are on sale: a badge, and a bubble while an event gives more of them.</summary>
public sealed class SaleMark : Component
{
    public BadgeEvent obj_Badge;
    public SceneObject? obj_EventBubble;
    public ZNLabel? txt_Speech;

    Routine? countdown;

    /// <summary>"HEART", "RUBY" or "COIN".</summary>
    public string Goods { get; set; } = "";

    public void SetBadge()
    {
        var onSale = MasterData.instance.sellData != null && MasterData.instance.GetSellDataList(Goods).Exists(static goods => goods.event_reward);
        obj_Badge.Set_Badge(onSale ? GoodsBadgeType.EVENT : GoodsBadgeType.NONE);
    }

    /// <param name="bar">Counts the time down.</param>
    /// <param name="sale">The event that gives more of the goods, null without one.</param>
    /// <param name="otherwise">The key of what the bubble says without an event; null hides it.</param>
    /// <param name="ended">Called when the time of the event is over.</param>
    public void SetEventBubble(PanelUITop bar, SellBonusEvent? sale, string? otherwise, Action ended)
    {
        countdown?.Stop();
        if (obj_EventBubble == null || !bar.Object.ActiveInHierarchy)
            return;
        var runs = sale is { SecondsLeft: > 0 };
        var text = runs ? MasterData.instance.GetEventSellStringKey(sale!.eventCode) : sale == null ? otherwise : null;
        obj_EventBubble.Active = text != null;
        if (text != null)
            txt_Speech!.text = text;
        if (runs)
            bar.Restart(ref countdown, Countdown.timeCheck(sale!.packetTime, sale.rmnTime, null, () =>
            {
                obj_EventBubble.Active = false;
                ended();
            }));
        // The bar was refreshed before the countdown could tell.
        else if (sale != null)
            ended();
    }
}
