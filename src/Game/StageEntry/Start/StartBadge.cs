using Zuno.Engine;
using Zuno.Puzzle;

namespace Zuno.Game;

/// <summary>Names the event that a stage belongs to, in the colours of its skin.</summary>
public sealed class StartBadge : Component
{
    const float ChurrosAngle = 45;

    public SpriteView IMG_BadgeBG, IMG_BadgeIcon;
    public ZNLabel TXT_Badge;

    /// <summary>Hides it for stages without one.</summary>
    public void SetUIBadge()
    {
        var look = Find(UIManager.instance);
        Object.Active = look != null;
        if (look == null)
            return;
        look.Skin.Dress(IMG_BadgeBG, look.Ground, makePixelPerfect: true);
        look.Skin.Dress(IMG_BadgeIcon, look.Icon, makePixelPerfect: true);
        IMG_BadgeIcon.Object.Rotation = look.Angle;
        TXT_Badge.SetKey(look.Name);
        TXT_Badge.Fill = look.Fill;
        TXT_Badge.Outline = look.Outline;
    }

    static Look? Find(UIManager lobby) => PlayState.Now.ingameEventType switch
    {
        INGAME_EVENT_TYPE.NONE when PlayState.Now.inChurrosEvent == 1 && lobby.churrosData is { eventCode: var code } =>
            new("FC_EVENT_NM_COM", EventAtlas.Of(code, "FC_ATLAS", "churros", "main"), "churros_badge_bg", "icon_churros_s", Color.White, ColorOf(code, "FC_TEXTCOLOR"), ChurrosAngle),
        INGAME_EVENT_TYPE.WAVE when lobby.waveEventData is { eventCode: var code } =>
            new("WE_ICN", lobby.GetWaveBundlePath(code), "badge_bg", "badge_object", ColorOf(code, "WE_TEXTCOLOR_EVENT_TEXT"), ColorOf(code, "WE_TEXTCOLOR")),
        INGAME_EVENT_TYPE.WAVE2 when lobby.wave2EventData is { eventCode: var code } =>
            new("WE2_ICN", lobby.GetWave2BundlePath(code, texture: false), "wave2_enterance_cale", "badge_object", ColorOf(code, "WE2_TEXTCOLOR_EVENT_TEXT"), ColorOf(code, "WE2_TEXTCOLOR")),
        _ => null,
    };

    static Color ColorOf(string eventCode, string key) => GOHelper.ConverterStrintToColor(MasterData.instance.Settings.EventText(eventCode, key));

    sealed record Look(string Name, BundlePath Skin, string Ground, string Icon, Color Fill, Color Outline, float Angle = 0);
}
