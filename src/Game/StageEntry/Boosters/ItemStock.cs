using Zuno.Protocol;

namespace Zuno.Game;

/// <summary>What the player can take along into stages, as their offers tell it.</summary>
static class ItemStock
{
    /// <summary>The most tickets, items or potions of a kind. What doesn't fit comes by mail.</summary>
    public const int Most = 99;

    /// <summary>A map makes an offer for each of its stages. All draw on one stock: what is bought for one stage is there for the others too.</summary>
    public static void Join(IEnumerable<List<ItemInfoPopup>?> offers)
    {
        Dictionary<(string, int), ItemInfoPopup> stock = [];
        foreach (var offer in offers.OfType<List<ItemInfoPopup>>())
        {
            for (var i = 0; i < offer.Count; i++)
            {
                var kind = (offer[i].itemCode, offer[i].useFlag);
                stock.TryAdd(kind, offer[i]);
                offer[i] = stock[kind];
            }
        }
    }

    /// <summary>A reward can be taken along at once.</summary>
    public static void Add(List<ItemInfoPopup>? offer, EventReward? reward)
    {
        if (offer?.Find(item => item.itemCode == reward?.rewardCode) is { } item)
            item.itemAmount = Math.Min(Most, item.itemAmount + reward!.rewardCount);
    }
}
