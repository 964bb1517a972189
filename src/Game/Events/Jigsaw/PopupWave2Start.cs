using Zuno.Protocol;

namespace Zuno.Game;

/// <summary>Invites to the jigsaw.</summary>
public sealed class PopupWave2Start : PictureInvitation
{
    public static void Ask() => JigsawEvent.Row.Invite!(static () => JigsawEvent.Row.Enter!(new()));

    /// <param name="then">Leads to the jigsaw.</param>
    public void Init(Wave2Info jigsaw, Action then)
    {
        var settings = MasterData.instance.Settings;
        Dress(UIManager.instance.GetWave2BundlePath(jigsaw.eventCode, texture: false), "wave2_join",
            settings.FindEventText(jigsaw.eventCode, "WE2_COLLETION"), settings.FindEventText(jigsaw.eventCode, "WE2_TEXTCOLOR"));
        Show(jigsaw.SecondsLeft, then, waits: true);
    }

    public void Clicked_Start() => Close();
}
