using Zuno.Protocol;

namespace Zuno.Game;

/// <summary>PUMO asks the player to help with a room.</summary>
public sealed class PopupWaveDecoStart : PictureInvitation
{
    public static void Ask() => GameEvents.Current.Enter(RoomMakeoverEvent.Row.Key);

    public void Init(WaveDecoEvent makeover, Action<bool> answered)
    {
        Dress(RoomMakeoverEvent.SkinOf(makeover.eventCode), "wavedeco_join", friendCode: null, MasterData.instance.Settings.FindEventText(makeover.eventCode, "WED_TEXTCOLOR"));
        Show(makeover.SecondsLeft, answered);
    }
}
