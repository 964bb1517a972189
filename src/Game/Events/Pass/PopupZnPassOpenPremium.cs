using Zuno.Engine;

namespace Zuno.Game;

/// <summary>The friend of the season brings the premium pass.</summary>
public sealed class PopupZnPassOpenPremium : Popup
{
    public SpriteView m_topSprite;
    public ZNLabel m_speechLabel;

    public void Init()
    {
        PassRecord.Atlas.Dress(m_topSprite, "img_znpass_top");
        m_speechLabel.SetKey(PassRecord.Season?.premium_active_speech ?? "");
    }

    public void Clicked_OK()
    {
        Close();
        PopupManager.instance.Close<PopupZnPassMission>();
        PopupZnPass.Ask();
    }

    /// <summary>However it is closed, the pass shows what was bought.</summary>
    public void onPopupClose(bool byBackKey)
    {
        if (byBackKey)
            PopupZnPass.Ask();
    }
}
