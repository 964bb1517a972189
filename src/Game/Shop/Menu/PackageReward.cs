using Zuno.Protocol;
using Zuno.Tables;

namespace Zuno.Game;

/// <summary>What is in a package, before and after the purchase.</summary>
public static class PackageReward
{
    const string Discount = "DISCOUNT_RUBY_";

    /// <summary>Some packages bring a ticket for cheaper rubies; it stands first.</summary>
    public static List<EventReward> ContentOf(DBShopPackageData row) => WithTicket(row, row.Products().Select(static thing =>
        new EventReward { rewardType = thing.Type, rewardCode = thing.Code, rewardCount = thing.Count }));

    /// <summary>Shows what a purchase brought. Shop, lobby and notices know at once what is left.</summary>
    /// <param name="onOkay">Gets the reply when the player has seen it.</param>
    /// <param name="onGiftBox">The same when the player goes on to the mailbox.</param>
    public static void Show(string pgCode, ToC_purchaseshoppackage reply, Action<ToC_Base>? onOkay = null, Action<ToC_Base>? onGiftBox = null)
    {
        PopupManager.instance.FindOpenPopup<PopupMenuShop>()?.InitPackage(reply.packageGroups);
        EpisodeManager.Find<ShopPackageButton>()?.Follow(reply.packageGroups);
        UIManager.instance.noticeShopPackageGroupsData = reply.packageGroups ?? [];
        if (reply.components is { Count: > 0 } components && RowOf(pgCode) is { } row)
            Show(row, WithTicket(row, components.Select(static thing =>
                new EventReward { rewardType = thing.productType, rewardCode = thing.productCode, rewardCount = thing.productCount })),
                () => onOkay?.Invoke(reply), () => onGiftBox?.Invoke(reply));
    }

    /// <summary>Shows what came with a purchase whose reply was lost.</summary>
    public static void Show(string pgCode)
    {
        if (RowOf(pgCode) is { } row)
            Show(row, ContentOf(row));
    }

    static DBShopPackageData? RowOf(string pgCode) => MasterData.instance.GetShopPackageData().GetValueOrDefault(pgCode);

    static void Show(DBShopPackageData row, List<EventReward> rewards, Action? onOkay = null, Action? onGiftBox = null) =>
        Rewards.ShowMailed(row.stringkeytitle, rewards, leave: () =>
        {
            PopupManager.instance.FindOpenPopup<PopupMenuShop>()?.Clicked_Close();
            onGiftBox?.Invoke();
        }, onOkay);

    static List<EventReward> WithTicket(DBShopPackageData row, IEnumerable<EventReward> things)
    {
        var percent = int.TryParse(row.coupon_code.Replace(Discount, ""), out var number) ? number : 0;
        return row.coupon_code == "" ? [.. things] : [new() { rewardType = "SALETICKET", rewardCode = $"SALETICKET_{percent}", rewardCount = 1 }, .. things];
    }
}
