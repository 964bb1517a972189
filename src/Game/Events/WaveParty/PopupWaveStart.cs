using Zuno.Protocol;

namespace Zuno.Game;

/// <summary>The invitation to the wave party. The friend of its last wave waves from it.</summary>
public sealed class PopupWaveStart : PictureInvitation
{
    public static void Ask() => WavePartyEvent.Row.Invite!(PopupWaveEvent.Ask);

    /// <param name="then">Leads to the party.</param>
    public void Init(WaveEvent party, Action then)
    {
        Dress(WavePartyEvent.SkinOf(party.eventCode), "wave_join", WavePartyEvent.Guests(party.eventCode).LastOrDefault(),
            MasterData.instance.Settings.FindEventText(party.eventCode, "WE_TEXTCOLOR"));
        Show(party.SecondsLeft, then, waits: true);
    }
}
