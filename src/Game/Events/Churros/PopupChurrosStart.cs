using Zuno.Engine;
using Zuno.Protocol;

namespace Zuno.Game;

/// <summary>KAVU lost his churros: the player is asked to join the search.</summary>
public sealed class PopupChurrosStart : Popup
{
    public SpriteView m_startSprite, m_timeBg;
    public ZNLabel m_timerLabel;

    Action? joined;

    /// <param name="joined">Runs once the server knows of it, or when it can't be reached.</param>
    public void Init(FindingChurrosEvent churros, Action joined)
    {
        this.joined = joined;
        HoldBackKey();
        var skin = EventAtlas.Of(churros.eventCode, "FC_ATLAS", "churros", "start");
        skin.Dress(m_startSprite, "churros_start_img");
        skin.Dress(m_timeBg, "churros_time_bg");
        m_timerLabel.CountDown(churros.SecondsLeft);
    }

    public void Clicked_Ok()
    {
        var then = OnceOnly.Take(ref joined);
        Close();
        if (then != null)
            NetworkManager.instance.sendPacket<ToC_fcjoin>(new ToS_fcjoin(), _ => then(), then);
    }

    /// <summary>Closed by something else, it invites again at the next visit.</summary>
    public override void onPopupClose(bool byBackKey) => OnceOnly.Take(ref joined)?.Invoke();
}
