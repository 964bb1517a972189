using Zuno.Engine;
using Zuno.Protocol;

namespace Zuno.Game.Tests;

/// <summary>Badges of the lobby's menu, asked for from anywhere.</summary>
public sealed class MenuBadgeTests : IDisposable
{
    readonly HeadlessHost host = new();

    public MenuBadgeTests() => GameClient.Start(host.World, "", scene: null);

    public void Dispose() => host.Dispose();

    [Fact]
    public void TheyShowWhatWaitsAndAreForgottenWithTheLobby()
    {
        var reply = new ToC_heartbeat { newGiftFlag = 2, gachaTicket = 0, coinGachaTicket = 5 };
        GlobalDataManager.processBaseData(reply);
        var menu = CreateMenu();
        EpisodeManager.InitEpisodeManager(menu.Object);
        GlobalDataManager.processBaseData(new ToC_heartbeat());
        Assert.Equal((GoodsBadgeType.NEW, "x5"), (menu.obj_MailBoxNew.type, menu.obj_gachaEventBadge.txt_Badge.Printed));
        GlobalDataManager.processBaseData(new ToC_heartbeat { gachaTicket = 3, newGiftFlag = -2 });
        Assert.Equal((GoodsBadgeType.NONE, "x3"), (menu.obj_MailBoxNew.type, menu.obj_gachaEventBadge.txt_Badge.Printed));

        EpisodeManager.SetQuestBadge(newFlag: true, specialTag: true);
        EpisodeManager.SetShopBadge(new() { shopFree = true, shopNewSale = true });
        Assert.Equal((GoodsBadgeType.SPECIAL, GoodsBadgeType.FREE, false), (menu.obj_QuestNew.type, menu.obj_ShopNew.type, menu.obj_shopEventBadge.Object.Active));
        EpisodeManager.SetShopBadge(new() { shopNewSale = true });
        Assert.True(menu.obj_shopEventBadge.Object.Active);

        menu.Object.Destroy();
        EpisodeManager.SetQuestBadge(newFlag: false, specialTag: false);
        Assert.Equal(GoodsBadgeType.SPECIAL, menu.obj_QuestNew.type);
    }

    MenuBadges CreateMenu()
    {
        var root = host.World.Create("Menu");
        BadgeEvent Badge(string layout = "item/BadgeEvent") => host.World.Layouts.Load(layout)!.Instantiate(root).Get<BadgeEvent>()!;
        return root.Add(new MenuBadges
        {
            obj_MailBoxNew = Badge(),
            obj_CharacterNew = Badge(),
            obj_QuestNew = Badge(),
            obj_ShopNew = Badge(),
            obj_shopEventBadge = Badge(),
            obj_charEventBadge = Badge("item/ItemBadge"),
            obj_gachaEventBadge = Badge("item/ItemBadge"),
        });
    }
}
