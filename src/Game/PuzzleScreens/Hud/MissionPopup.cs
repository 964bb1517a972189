using System.Numerics;
using Zuno.Engine;
using Zuno.Puzzle;

namespace Zuno.Game;

/// <summary>The card that tells the goal of a stage before its first turn.</summary>
public sealed class MissionPopup : Component, IStagePart
{
    public ZNLabel title, desc, count;
    public SpriteView icon;

    public static string getTitleStringKey(EN_CND goal) => goal == EN_CND.TIME ? "TB_EVENT_NM" : "POP_INTOGAME_STR_08";

    public static string getGoalStringKey(EN_CND goal) => $"POP_INTOGAME_STR_{goal}";

    public void SetUp(Stage stage)
    {
        var goal = stage.goal;
        var amount = stage.statistics.MissionGoalCount;
        if (stage.start.IsCheerUpStage)
            title.SetKey("CU_COM_ROUND", CheerUpState.Now.m_cheerUpCurRound);
        else
            title.SetKey(getTitleStringKey(goal));
        icon.SpriteName = MissionUI.getGoalSpriteName(goal);
        desc.SetKey(getGoalStringKey(goal), amount);
        count.SetLiteral(goal == EN_CND.TIME ? $"{amount}s" : $"X {StringHelper.toMonetaryString(amount)}");
        // The guided first stage ends with its lesson, whatever its goal.
        count.Object.Active = !stage.start.Tutorial;
        if (stage.start.Tutorial)
            icon.Object.Position = Vector2.Zero;
    }
}
