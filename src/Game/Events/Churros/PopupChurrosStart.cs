using Zuno.Engine;
using Zuno.Protocol;

namespace Zuno.Game;

/// <summary>KAVU lost his churros: the player is asked to join the search.</summary>
public sealed class PopupChurrosStart : Invitation
{
    public SpriteView m_startSprite, m_timeBg;

    /// <param name="answered">Hears of the search once the server does.</param>
    public void Init(FindingChurrosEvent churros, Action<bool> answered)
    {
        var skin = EventAtlas.Of(churros.eventCode, "FC_ATLAS", "churros", "start");
        skin.Dress(m_startSprite, "churros_start_img");
        skin.Dress(m_timeBg, "churros_time_bg");
        Show(churros.SecondsLeft, joins =>
        {
            if (joins)
                NetworkManager.instance.sendPacket<ToC_fcjoin>(new ToS_fcjoin(), _ => answered(true), () => answered(false));
            else
                answered(false);
        });
    }
}
