using Zuno.Engine;
using Zuno.Protocol;

namespace Zuno.Game;

/// <summary>FIZZO invites to the bubble blaster, and brings the first blasters.</summary>
public sealed class PopupFizzoGunStart : PictureInvitation
{
    public SpriteView img_Gun;
    public ZNLabel txt_Gun;

    public static void Ask() => GameEvents.Current.Enter(BubbleBlasterEvent.Row.Key);

    public void Init(FizzoGunEvent blaster, Action<bool> answered)
    {
        var settings = MasterData.instance.Settings;
        Dress(BubbleBlasterEvent.Skin(blaster.eventCode, "start"), "fizzo_start",
            settings.FindEventText(blaster.eventCode, "ZG_HOST"), settings.FindEventText(blaster.eventCode, "ZG_TEXTCOLOR"), "fizzo_time_bg");
        BubbleBlasterEvent.Skin(blaster.eventCode, "main").Dress(img_Gun, "icon_fizzo_s");
        txt_Gun.SetLiteral($"x{blaster.newPartGun}");
        Show(blaster.SecondsLeft, answered);
    }
}
