using Zuno.Protocol;

namespace Zuno.Game;

/// <summary>KAVU lost his churros: the player is asked to join the search.</summary>
public sealed class PopupChurrosStart : PictureInvitation
{
    public static void Ask() => GameEvents.Current.Enter(ChurrosEvent.Row.Key);

    /// <param name="answered">Hears of the search once the server does.</param>
    public void Init(FindingChurrosEvent churros, Action<bool> answered)
    {
        Dress(EventAtlas.Of(churros.eventCode, "FC_ATLAS", "churros", "start"), "churros_start_img", friendCode: null,
            MasterData.instance.Settings.FindEventText(churros.eventCode, "FC_TEXTCOLOR"), timeGround: "churros_time_bg");
        Show(churros.SecondsLeft, joins =>
        {
            if (joins)
                NetworkManager.instance.sendPacket<ToC_fcjoin>(new ToS_fcjoin(), _ => answered(true), () => answered(false));
            else
                answered(false);
        });
    }
}
