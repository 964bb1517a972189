using Zuno.Engine;
using Zuno.Protocol;

namespace Zuno.Game;

/// <summary>KAVU with the player's best score, and VEZZO with the one to beat. Both say what they think of it.</summary>
public sealed class CheerUpDuel : Component
{
    const int Speeches = 3;

    public FigureView m_kavuFigure, m_vezzoFigure;
    public SceneObject m_kavuSpeechBadge, m_vezzoSpeechBadge;
    public ZNLabel m_kavuSpeechLabel, m_vezzoSpeechLabel, m_kavuScoreLabel, m_vezzoScoreLabel;
    public SpriteView m_kavuGradeSprite, m_kavuGradeShadow, m_vezzoGradeSprite, m_vezzoGradeShadow;

    /// <param name="speaks">False when the event is over.</param>
    public void Show(ToC_cheerupscene scene, int toBeat, bool speaks)
    {
        var best = scene.bestScore;
        m_kavuScoreLabel.SetLiteral(StringHelper.toMonetaryString(best));
        m_vezzoScoreLabel.SetLiteral(StringHelper.toMonetaryString(toBeat));
        CheerUpEvent.ShowGrade(m_kavuGradeSprite, m_kavuGradeShadow, scene.eventCode, best, scene.myRanking, scene.topRanking);
        CheerUpEvent.ShowGrade(m_vezzoGradeSprite, m_vezzoGradeShadow, scene.eventCode, toBeat);

        var (kavu, vezzo, speech) = best.CompareTo(toBeat) switch
        {
            > 0 => ("JOY", "FAIL", "WIN"),
            0 => ("TODAY", "TODAY", "DRAW"),
            _ => ("FAIL", "JOY", "FAIL"),
        };
        m_kavuFigure.Play(kavu, loop: true);
        m_vezzoFigure.Play(vezzo, loop: true);
        m_kavuSpeechBadge.Active = speaks;
        m_vezzoSpeechBadge.Active = speaks && best < toBeat;
        Say(m_kavuSpeechLabel, $"CU_SPEECH_{speech}_QW");
        Say(m_vezzoSpeechLabel, "CU_SPEECH_WIN_VZ");
    }

    void Say(ZNLabel label, string speech) => label.SetKey($"{speech}_{World.LooksRandom.Next(Speeches) + 1:D3}");
}
