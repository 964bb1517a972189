using Zuno.Protocol;

namespace Zuno.Game;

/// <summary>The invitation to the wave party. The friend of its last wave waves from it.</summary>
public sealed class PopupWaveStart : PictureInvitation
{
    public static void Ask() => GameEvents.Current.Enter(WavePartyEvent.Row.Key);

    public void Init(WaveEvent party, Action<bool> answered)
    {
        Dress(WavePartyEvent.SkinOf(party.eventCode), "wave_join", WavePartyEvent.Guests(party.eventCode).LastOrDefault(),
            MasterData.instance.Settings.FindEventText(party.eventCode, "WE_TEXTCOLOR"));
        Show(party.SecondsLeft, answered);
    }
}
