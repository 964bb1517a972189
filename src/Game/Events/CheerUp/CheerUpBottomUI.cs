using Zuno.Engine;
using Zuno.Protocol;

namespace Zuno.Game;

/// <summary>The lower edge of the cheer-up: masks, scores, suggested and cheering characters.</summary>
public sealed class CheerUpBottomUI : Component
{
    public ZNLabel m_maskCountLabel;
    public BadgeEvent m_maskBadge;
    public ZNButton m_connBtn, m_cheerBtn;
    public SpriteView m_connSprite, m_cheerSprite;

    static PanelCheerUpMain Main => PanelCheerUpMain.instance;

    static ToC_cheerupscene Scene => Main.CheerSceneData;

    /// <summary>Shows the masks, and whether a gift waits for them.</summary>
    public void SetMaskCount()
    {
        var settings = MasterData.instance.Settings;
        var most = settings.Value("CU_MASK_MAX");
        m_maskCountLabel.SetLiteral($"{Scene.mask}/{most}");
        var hasGift = Scene.maskGiftCount < settings.Value("CU_MASK_GET_MAX") && Scene.mask >= most
            || Scene.maskSpecialCount >= settings.Value("CU_MASK_SPECIAL_REWARD_COUNT") && !Scene.maskSpecialRewarded;
        m_maskBadge.Set_Badge(hasGift ? GoodsBadgeType.NEW : GoodsBadgeType.NONE);
    }

    public void SetEnableConnBtn(bool isEnable) => SetEnable(m_connBtn, m_connSprite, "icon_conn", isEnable);

    public void SetEnableCheerBtn(bool isEnable) => SetEnable(m_cheerBtn, m_cheerSprite, "icon_cheering", isEnable);

    public void Clicked_Mask() => PopupManager.instance.Open<PopupCheerUpKavuMask>().Init(Scene, Main.m_duel.m_kavuGradeSprite.SpriteName);

    public void Clicked_Score() => PopupManager.instance.Open<PopupCheerUpMyRecord>().Init(Scene.rounds ?? []);

    public void Clicked_Conn() => PopupManager.instance.Open<PopupCheerUpConn>().Init(Main);

    public void Clicked_Cheer() => PopupManager.instance.Open<PopupCheerUpCheering>().Init(Main);

    static void SetEnable(ZNButton button, SpriteView icon, string picture, bool isEnable)
    {
        button.IsEnabled = isEnable;
        icon.SpriteName = isEnable ? picture : picture + "_BW";
        foreach (var motion in button.Object.GetAllBelow<ObjectTween>())
            motion.Enabled = isEnable;
    }
}
