using Zuno.Protocol;

namespace Zuno.Game;

/// <summary>Invites to the jigsaw.</summary>
public sealed class PopupWave2Start : PictureInvitation
{
    public static void Ask() => GameEvents.Current.Enter(JigsawEvent.Row.Key);

    public void Init(Wave2Info jigsaw, Action<bool> answered)
    {
        var settings = MasterData.instance.Settings;
        Dress(UIManager.instance.GetWave2BundlePath(jigsaw.eventCode, texture: false), "wave2_join",
            settings.FindEventText(jigsaw.eventCode, "WE2_COLLETION"), settings.FindEventText(jigsaw.eventCode, "WE2_TEXTCOLOR"));
        Show(jigsaw.SecondsLeft, answered);
    }
}
