using Zuno.Engine;
using Zuno.Protocol;

namespace Zuno.Game;

/// <summary>PUMO asks the player to help with a room.</summary>
public sealed class PopupWaveDecoStart : Invitation
{
    public SpriteView img_Join, img_TimeBg;

    public static void Ask() => RoomMakeoverEvent.Row.Invite!(PopupWaveDecoEvent.Ask);

    /// <param name="then">Leads to the room.</param>
    public void Init(WaveDecoEvent makeover, Action then)
    {
        var skin = RoomMakeoverEvent.SkinOf(makeover.eventCode);
        skin.Dress(img_Join, "wavedeco_join");
        skin.Dress(img_TimeBg, "time_bg");
        txt_Time.Outline = RoomMakeoverEvent.ColorOf(makeover.eventCode);
        Show(makeover.SecondsLeft, then, waits: true);
    }
}
