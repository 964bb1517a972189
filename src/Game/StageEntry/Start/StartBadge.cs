using Zuno.Engine;

namespace Zuno.Game;

/// <summary>Names the event that a stage belongs to, in the colours of its skin.</summary>
public sealed class StartBadge : Component
{
    public SpriteView IMG_BadgeBG, IMG_BadgeIcon;
    public ZNLabel TXT_Badge;

    /// <summary>Hides it for stages without one.</summary>
    public void SetUIBadge()
    {
        var look = StageMode.Now.Badge();
        Object.Active = look != null;
        if (look == null)
            return;
        look.Skin.Dress(IMG_BadgeBG, look.Ground, makePixelPerfect: true);
        look.Skin.Dress(IMG_BadgeIcon, look.Icon, makePixelPerfect: true);
        IMG_BadgeIcon.Object.Rotation = look.Angle;
        TXT_Badge.SetKey(look.Name);
        TXT_Badge.Fill = look.Fill == "" ? Color.White : ColorOf(look.Fill);
        TXT_Badge.Outline = ColorOf(look.Outline);

        Color ColorOf(string key) => GOHelper.ConverterStrintToColor(MasterData.instance.Settings.EventText(look.EventCode, key));
    }

    /// <param name="Ground">Its picture in the skin, as that of the icon.</param>
    /// <param name="Outline">The key of a colour of the event, as for the letters. Those are white without one.</param>
    public sealed record Look(string Name, BundlePath Skin, string Ground, string Icon, string EventCode, string Outline, string Fill = "", float Angle = 0);
}
