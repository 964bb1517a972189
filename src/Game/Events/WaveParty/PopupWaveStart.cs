using Zuno.Engine;
using Zuno.Protocol;

namespace Zuno.Game;

/// <summary>The invitation to the wave party. The friend of its last wave waves from it.</summary>
public sealed class PopupWaveStart : Invitation
{
    public SpriteView img_Join, img_TimeBg;
    public FigureView friend;
    public ZNLabel txt_Title;

    public static void Ask() => WavePartyEvent.Row.Invite!(PopupWaveEvent.Ask);

    /// <param name="then">Leads to the party.</param>
    public void Init(WaveEvent party, Action then)
    {
        var skin = WavePartyEvent.SkinOf(party.eventCode);
        skin.Dress(img_Join, "wave_join");
        skin.Dress(img_TimeBg, "time_bg");
        txt_Title.Outline = txt_Time.Outline = WavePartyEvent.ColorOf(party.eventCode, "WE_TEXTCOLOR");
        WavePartyEvent.ShowLastFriend(friend, party.eventCode);
        Show(party.rmnTime + party.packetTime - World.Time.UnixNow, then, waits: true);
    }
}
