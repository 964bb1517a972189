using Zuno.Protocol;

namespace Zuno.Game;

/// <summary>A map tells of each stage what the player can take along. All of it lies in one stock: what is bought for one stage is there for the others too.</summary>
static class SharedStock
{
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
}
