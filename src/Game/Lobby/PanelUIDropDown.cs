using Zuno.Engine;
using Zuno.Protocol;

namespace Zuno.Game;

/// <summary>Options, news and friends, behind one button of the lobby.</summary>
public sealed class PanelUIDropDown : Component, ILobbyPart
{
    public Toggle menu;

    /// <summary>The options offer to type a coupon code.</summary>
    public bool m_couponEnable { get; private set; }

    public void Received(ToC_lounge reply) => m_couponEnable = reply.couponEnable != 0;

    public void onSettingClick() => OpenSettings();

    public void onNoticeClick()
    {
        menu.IsOn = false;
        PopupManager.instance.Open<PopupNotice>().Init(null, PopupNotice.All);
    }

    public void onFriendsClick()
    {
        menu.IsOn = false;
        PopupFriendRank.Ask();
    }

    public PopupSetting OpenSettings()
    {
        menu.IsOn = false;
        var settings = PopupManager.instance.Open<PopupSetting>();
        settings.Init(m_couponEnable);
        return settings;
    }

    /// <summary>A press beside the list puts it away.</summary>
    protected override void OnFrame()
    {
        if (menu.IsOn && World.Input.Pressed && World.Drawing.Hit(World.Input.Position)?.Object.GetAbove<PanelUIDropDown>() == null)
            menu.IsOn = false;
    }
}
