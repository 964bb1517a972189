using Zuno.Engine;
using Zuno.Puzzle;

namespace Zuno.Game;

/// <summary>What a stage asks for, in its start popup.</summary>
public sealed class StageGoal : Component
{
    public SpriteView missionIcon;
    public ZNLabel txt_MissionComment, missionCount;

    public void Show(Level level)
    {
        var goal = EnumConverter.dataToMission(level.mission);
        missionIcon.SpriteName = MissionUI.getGoalSpriteName(goal);
        txt_MissionComment.SetKey(MissionUI.getGoalStringKey(goal));
        missionCount.SetLiteral($"x {level.missionParam}");
    }
}
