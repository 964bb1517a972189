using Zuno.Engine;

namespace Zuno.Game;

/// <summary>The lift of the hideout opens: with the invitation, and with the news that a day is done.</summary>
public sealed class PopupAzitStart : Invitation
{
    public SceneObject m_startObj, m_completeObj;
    public TextureView m_startBgTexture;
    public List<ZNLabel> m_titleLabel;
    public ZNLabel m_dayBtnLabel;

    public enum AzitState { START = 0, COMPLETE = 1 }

    /// <param name="rmnTime">How long the event still runs, for the invitation; null for the news.</param>
    /// <param name="day">The day that begins, for the news.</param>
    public void Init(AzitState azitState, long? rmnTime, Action<bool> answered, int day = 0)
    {
        m_startObj.Active = azitState == AzitState.START;
        m_completeObj.Active = azitState == AzitState.COMPLETE;
        foreach (var title in m_titleLabel)
        {
            if (azitState == AzitState.START)
                title.SetKey("AZ_EVENT_NM");
            else
                title.SetKey("AZ_DAY_COMPLETE", day - 1);
        }
        m_dayBtnLabel.SetKey("AZ_BTN_DAYSTART", day);
        if (MasterData.instance.GetAzitConfigData().GetValueOrDefault("AZ_START_BG_INDEX") is { az_value: var picture })
            GOHelper.ChangeTexture(m_startBgTexture, "azitstart", $"azit_start_bg_{picture}", piece: false, "scenes", makePixelPerfect: false);
        Show(rmnTime, answered);
    }
}
