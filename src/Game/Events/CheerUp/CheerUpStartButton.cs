using Zuno.Engine;

namespace Zuno.Game;

/// <summary>Starts the next round; grey when the event is over.</summary>
public sealed class CheerUpStartButton : ZNButton
{
    static readonly Color ready = Color.Parse("#8F4E05"), resting = Color.Parse("#6A6180");

    public SpriteView m_startBtnSprite, m_startCountSprite;
    public SceneObject m_startShading, m_startBadge;
    public ZNLabel m_startLabel, m_startCountLabel, m_startBadgeLabel;

    /// <param name="missing">Points to the next score to beat; the player is cheered on with them.</param>
    public void Show(int round, int missing, bool isEnable)
    {
        IsEnabled = m_startShading.Active = isEnable;
        m_startBtnSprite.SpriteName = isEnable ? "btn_global_01" : "btn_global_06";
        m_startCountSprite.SpriteName = isEnable ? "bg_list_03" : "bg_list_04";
        m_startLabel.Outline = isEnable ? ready : resting;
        m_startLabel.SetKey("CU_COM_ROUND", round);
        m_startCountLabel.SetLiteral($"{round}/{CheerTeam.Rounds}");
        m_startBadge.Active = isEnable && missing > 0;
        m_startBadgeLabel.SetKey("CU_SPEECH_BTN_START", StringHelper.toMonetaryString(missing));
    }
}
