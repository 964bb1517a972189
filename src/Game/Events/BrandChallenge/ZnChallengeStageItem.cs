using Zuno.Engine;
using Zuno.Protocol;
using Zuno.Tables;

namespace Zuno.Game;

/// <summary>A stage of the day: what it asks for and brings, and the way to it.</summary>
public sealed class ZnChallengeStageItem : ChallengeGoal
{
    public ZNLabel m_scoreLabel;
    public SceneObject m_completeObj, m_lockObj, m_playBtn;

    ZNCStage m_stageInfo = new();

    /// <param name="isLock">Others must be cleared before it.</param>
    public void Init(ZNCStage stage, bool isLock)
    {
        m_stageInfo = stage;
        var isThere = ShowGoal(stage);
        m_scoreLabel.SetLiteral(isThere ? $"x{MasterData.instance.GetZnChallengeDifficultyScore(stage.episodeName)}" : "-");
        m_completeObj.Active = isThere && stage.isComplete;
        m_lockObj.Active = !isThere || isLock && !stage.isComplete;
        m_playBtn.Active = !m_completeObj.Active && !m_lockObj.Active;
    }

    public void Clicked_Play() => BrandChallengeEvent.OfferStage(m_stageInfo);
}
