using Zuno.Engine;

namespace Zuno.Game;

/// <summary>Starts the next round; grey when the event is over.</summary>
public sealed class CheerUpStartButton : StartButton
{
    public SpriteView m_startCountSprite;
    public SceneObject m_startBadge;
    public ZNLabel m_startCountLabel, m_startBadgeLabel;

    /// <param name="missing">Points to the next score to beat; the player is cheered on with them.</param>
    public void Show(int round, int missing, bool isEnable)
    {
        SetStartBtnEnable(isEnable);
        m_startCountSprite.SpriteName = isEnable ? "bg_list_03" : "bg_list_04";
        TXT_Start.SetKey("CU_COM_ROUND", round);
        m_startCountLabel.SetLiteral($"{round}/{CheerTeam.Rounds}");
        m_startBadge.Active = isEnable && missing > 0;
        m_startBadgeLabel.SetKey("CU_SPEECH_BTN_START", StringHelper.toMonetaryString(missing));
    }
}
