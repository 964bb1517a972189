using Zuno.Engine;
using Zuno.Protocol;

namespace Zuno.Game;

/// <summary>How many items, boosters and potions the player has. Each reply that tells of some is heard here, so whoever shows a number reads it here.</summary>
static class ItemStock
{
    /// <summary>The most tickets, items or potions of a kind. What doesn't fit comes by mail.</summary>
    public const int Most = 99;

    static Amounts Now => World.Current.State<Amounts>();

    public static int Of(string code) => Now.GetValueOrDefault(code);

    /// <summary>What no reply has told of can't be kept.</summary>
    public static bool HasRoomFor(string code) => Now.TryGetValue(code, out var count) && count < Most;

    /// <summary>Takes over new numbers, and shows them where they are seen. Whatever isn't named stays as it is.</summary>
    public static void Tell(params IEnumerable<ItemInfo> items)
    {
        var changed = false;
        foreach (var item in items)
        {
            changed |= Of(item.itemCode) != item.itemAmount;
            Now[item.itemCode] = item.itemAmount;
        }
        if (!changed)
            return;
        EpisodeManager.SetCharacterPotionBadge();
        PopupManager.instance.FindOpenPopup<GameStartBase>()?.ShowStock();
    }

    /// <summary>Counts what a request has brought or taken, unless its reply tells the number: not every server does.</summary>
    public static void Count(ToC_UBase reply, string code, int change)
    {
        if (!reply.toldItems.Exists(item => item.itemCode == code))
            Add(code, change);
    }

    /// <summary>Counts what comes or goes before a reply tells it.</summary>
    public static void Add(string code, int count) => Tell(new ItemInfo { itemCode = code, itemAmount = Math.Min(Most, Of(code) + count) });

    public static void Forget() => World.Current.DropState<Amounts>();

    /// <summary>By code.</summary>
    sealed class Amounts : Dictionary<string, int>;
}
