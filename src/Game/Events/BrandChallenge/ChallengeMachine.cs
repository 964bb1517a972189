using Zuno.Engine;
using Zuno.Protocol;
using Zuno.Tables;

namespace Zuno.Game;

/// <summary>A set of stages as an arcade machine: its friend, its stages, and the points of all of them.</summary>
public sealed class ChallengeMachine : Component
{
    public SpriteView m_charSprite;
    public ZNLabel m_totalLabel;

    /// <summary>From the last one down to the first.</summary>
    public List<ZnChallengeSelectStageItem> m_stages;

    public void InitSelectSet(ZNCSelectSet set)
    {
        var stages = set.stageList ?? [];
        m_charSprite.SpriteName = $"img_{set.charType.ToLowerInvariant()}";
        for (var i = 0; i < m_stages.Count; i++)
        {
            m_stages[^(i + 1)].Object.Active = i < stages.Count;
            if (i < stages.Count)
                m_stages[^(i + 1)].Init(stages[i]);
        }
        m_totalLabel.SetLiteral($"x{stages.Sum(static stage => MasterData.instance.GetZnChallengeDifficultyScore(stage.episodeName))}");
    }
}
