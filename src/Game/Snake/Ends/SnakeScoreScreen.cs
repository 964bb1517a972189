using Zuno.Engine;

namespace Zuno.Game;

/// <summary>What the screens after a crash and after a run have in common: score and medals.</summary>
public abstract class SnakeScoreScreen : Component
{
    public ZNLabel m_bestScoreLabel, m_scoreLabel, m_medalCountLabel;

    protected void InitScore(int score, int bestScore)
    {
        m_bestScoreLabel.SetLiteral($"BEST {bestScore}");
        m_scoreLabel.SetLiteral($"{score}");
        m_medalCountLabel.SetLiteral($"x{score}");
    }
}
