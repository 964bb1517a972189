using Zuno.Engine;

namespace Zuno.Game;

/// <summary>What the screens after a crash and after a run have in common: score and medals.</summary>
public abstract class SnakeScoreScreen : Component
{
    public ZNLabel m_bestScoreLabel, m_scoreLabel, m_medalCountLabel;
    public SceneObject obj_Record;

    /// <param name="isRecord">No run before has brought as much.</param>
    protected void InitScore(int score, int bestScore, bool isRecord)
    {
        obj_Record.Active = isRecord;
        m_bestScoreLabel.SetLiteral($"BEST {bestScore}");
        m_scoreLabel.SetLiteral($"{score}");
        m_medalCountLabel.SetLiteral($"x{score}");
    }
}
