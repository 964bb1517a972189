using Zuno.Engine;
using Zuno.Protocol;

namespace Zuno.Game;

/// <summary>The badges of the lobby's menu buttons. Those of mailbox and gacha follow every reply by themselves.</summary>
public sealed class MenuBadges : Component
{
    public BadgeEvent obj_MailBoxNew, obj_CharacterNew, obj_QuestNew, obj_ShopNew;
    public BadgeEvent obj_shopEventBadge;
    /// <summary>They show an item and how many the player has.</summary>
    public BadgeEvent obj_charEventBadge, obj_gachaEventBadge;
    public ZNButton m_mailBtn;
    public SceneObject obj_NormalGiftBox, obj_SpecialGiftBox;

    public void SetMailBoxBadge() => ShowNew(obj_MailBoxNew, UIManager.instance.newGiftCount > 0);

    /// <summary>The mailbox looks special while it holds something special, unless it is locked.</summary>
    public void SetMailBoxSpecialAnim(bool isEnable)
    {
        obj_SpecialGiftBox.Active = isEnable && m_mailBtn.IsEnabled;
        obj_NormalGiftBox.Active = !obj_SpecialGiftBox.Active;
    }

    public void SetCharacterBadge(bool newFlag) => ShowNew(obj_CharacterNew, newFlag);

    public void SetQuestBadge(bool newFlag, bool specialTag)
    {
        if (specialTag)
            obj_QuestNew.Set_Badge(GoodsBadgeType.SPECIAL);
        else
            ShowNew(obj_QuestNew, newFlag);
    }

    public void SetShopBadge(ShopBadge shop)
    {
        if (shop.shopFree)
            obj_ShopNew.Set_Badge(GoodsBadgeType.FREE);
        else
            ShowNew(obj_ShopNew, shop.shopNewSale);
        obj_shopEventBadge.Object.Active = shop.shopNewSale && !shop.shopFree;
    }

    /// <summary>Shows the best kind that the player has.</summary>
    public void SetCharacterPotionBadge()
    {
        var best = MasterData.instance.expPotionData.Keys.LastOrDefault(static code => ItemStock.Of(code) > 0) ?? "";
        ShowItem(obj_charEventBadge, best, ItemStock.Of(best));
    }

    /// <summary>Tickets for rubies come before those for coins.</summary>
    public void SetGachaCountBadge()
    {
        var user = GlobalDataManager.UserData;
        if (user.userGachaTicket != 0)
            ShowItem(obj_gachaEventBadge, "TICKET_RG", user.userGachaTicket);
        else
            ShowItem(obj_gachaEventBadge, "TICKET_CG", user.userCoinGachaTicket);
    }

    protected override void OnCreated() => GlobalDataManager.UserData.Applied += Follow;

    protected override void OnDestroyed() => GlobalDataManager.UserData.Applied -= Follow;

    void Follow(ToC_UBase reply)
    {
        SetMailBoxBadge();
        SetGachaCountBadge();
    }

    static void ShowNew(BadgeEvent badge, bool isNew) => badge.Set_Badge(isNew ? GoodsBadgeType.NEW : GoodsBadgeType.NONE);

    static void ShowItem(BadgeEvent badge, string code, int count)
    {
        badge.Object.Active = count != 0;
        if (count != 0)
            badge.Set_BadgeWithIcon(code, count);
    }
}
