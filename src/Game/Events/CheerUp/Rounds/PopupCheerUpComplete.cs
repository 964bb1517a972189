using Zuno.Engine;
using Zuno.Protocol;

namespace Zuno.Game;

/// <summary>Ten rounds are played: the best score so far, its grade, and the next set.</summary>
public sealed class PopupCheerUpComplete : Popup
{
    public ZNLabel m_scoreLabel, m_buttonLabel;
    public SpriteView m_gradeSprite, m_gradeShadow;

    public void Init(ToC_cheerupscene scene)
    {
        m_scoreLabel.SetLiteral(StringHelper.toMonetaryString(scene.bestScore));
        if (CheerUpEvent.Row.IsOver)
            m_buttonLabel.SetKey("COM_OK");
        else
            m_buttonLabel.SetKey("CU_POP_COMPLETE_AGAIN", scene.roundSet);
        CheerUpEvent.ShowGrade(m_gradeSprite, m_gradeShadow, scene.eventCode, scene.bestScore, scene.myRanking, scene.topRanking);
    }
}
