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
        ShowPass();
    }

    public override void onPopupClose(bool byBackKey)
    {
        if (byBackKey)
            ShowPass();
    }

    /// <summary>With all that was bought. The missions above it would still offer the premium pass.</summary>
    static void ShowPass()
    {
        PopupManager.instance.Close<PopupZnPassMission>();
        PopupZnPass.Ask();
    }
}
