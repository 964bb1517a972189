using Zuno.Engine;
using Zuno.Protocol;
using Zuno.Puzzle;

namespace Zuno.Game;

/// <summary>What a stage of the challenge asks for, and in how many turns or seconds.</summary>
public abstract class ChallengeGoal : Component
{
    public SpriteView m_missionSprite;
    public ZNLabel m_missionCountLabel, m_turnCountLabel;
    public SceneObject m_turnLabelObj, m_superScoreObj;

    /// <returns>Whether there is such a stage.</returns>
    protected bool ShowGoal(ZNCStage stage)
    {
        var level = GOHelper.GetLevelData(stage.episodeName, stage.stageNo);
        EN_CND? goal = level == null ? null : EnumConverter.dataToMission(level.mission);
        var isTimed = goal == EN_CND.SUPERSCORE;
        m_missionSprite.SpriteName = goal is { } asked ? MissionUI.getGoalSpriteName(asked) : "";
        m_missionCountLabel.SetLiteral(level == null ? "-" : $"x{level.missionParam}");
        m_turnCountLabel.SetLiteral(level == null ? "-" : isTimed ? $"{level.turnCount}s" : $"x{level.turnCount}");
        m_turnLabelObj.Active = level != null && !isTimed;
        m_superScoreObj.Active = isTimed;
        return level != null;
    }
}
