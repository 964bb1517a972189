using Zuno.Engine;
using Zuno.Protocol;

namespace Zuno.Game;

/// <summary>What the player can take along into stages. Screens that keep offers of stages for a while draw on one stock:
/// what is bought, won or taken from the mailbox meanwhile shows in all of them.</summary>
sealed class ItemStock
{
    /// <summary>The most tickets, items or potions of a kind. What doesn't fit comes by mail.</summary>
    public const int Most = 99;

    readonly Dictionary<(string Code, int UseFlag), ItemInfoPopup> items = [];

    static ItemStock Now => World.Current.State<ItemStock>();

    /// <summary>Takes over the offers of a reply, which knows the newest numbers.</summary>
    public static void Join(params IEnumerable<List<ItemInfoPopup>?> offers)
    {
        var stock = Now.items;
        foreach (var offer in offers.OfType<List<ItemInfoPopup>>())
        {
            for (var i = 0; i < offer.Count; i++)
            {
                var told = offer[i];
                stock.TryAdd((told.itemCode, told.useFlag), told);
                offer[i] = stock[(told.itemCode, told.useFlag)];
                offer[i].itemAmount = told.itemAmount;
            }
        }
    }

    /// <summary>A reward can be taken along at once.</summary>
    public static void Add(EventReward? reward)
    {
        foreach (var item in Now.items.Values.Where(item => item.itemCode == reward?.rewardCode))
            item.itemAmount = Math.Min(Most, item.itemAmount + reward!.rewardCount);
    }

    /// <summary>Things were taken from the mailbox, maybe above a start popup.</summary>
    public static void Tell(List<ItemStateData> owned)
    {
        foreach (var item in Now.items.Values)
            item.itemAmount = owned.Find(thing => thing.itemCode == item.itemCode)?.itemAmount ?? item.itemAmount;
        PopupManager.instance.FindOpenPopup<GameStartBase>()?.ShowStock();
    }
}
