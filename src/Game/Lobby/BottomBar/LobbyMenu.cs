using Zuno.Engine;

namespace Zuno.Game;

/// <summary>The buttons for shop, quests, characters, gacha and mail.</summary>
public sealed class LobbyMenu : Component
{
    public ZNButton m_shopBtn, m_questBtn, m_characterBtn, m_gachaBtn;
    public MenuBadges badges;
    public GachaEventBadge gachaBadge;

    readonly TapQuest gachaQuest = new("TAP_BTN_GACHA");

    public void onShopBtnClick() => PopupMenuShop.sendMenuShop();

    public void onQuestBtnClick() => PopupMenuQuestList.sendMenuQuest();

    public void Clicked_Character() => SceneManager.instance.ChangeScene("Character");

    /// <summary>No button of the bar leads there yet; the one among the events does.</summary>
    public void Clicked_Challenge() => SceneManager.instance.ChangeScene("TeamBattle");

    public void Clicked_GiftBox()
    {
        badges.SetMailBoxSpecialAnim(false);
        Mailbox.sendMailbox();
    }

    public void Clicked_Gacha() => gachaQuest.Click(GlobalDataManager.QuestEventData.ecDataGacha, ProcessClickGacha);

    public void ProcessClickGacha() => PopupGacha.Open();

    /// <summary>Locks or unlocks "shop", "quest", "character", "gacha" or "mailbox".</summary>
    public void SetEnableBtn(string type, bool isEnable)
    {
        (ZNButton Button, BadgeEvent Badge)? row = type switch
        {
            "shop" => (m_shopBtn, badges.obj_ShopNew),
            "quest" => (m_questBtn, badges.obj_QuestNew),
            "character" => (m_characterBtn, badges.obj_CharacterNew),
            "gacha" => (m_gachaBtn, gachaBadge.obj_GachaNew),
            "mailbox" => (badges.m_mailBtn, badges.obj_MailBoxNew),
            _ => null,
        };
        if (row is not var (button, badge))
            return;
        button.IsEnabled = isEnable;
        if (type != "mailbox")
            button.Object.FindBelow("IMG_Icon")!.Get<SpriteView>()!.SpriteName = $"icon_{type}{(isEnable ? "" : "_BW")}";
        badge.Set_Badge(badge.type);
        badge.Object.Active &= isEnable;
    }

    protected override void OnStarted() => PopupManager.instance.Prepare<PopupGacha>();
}
