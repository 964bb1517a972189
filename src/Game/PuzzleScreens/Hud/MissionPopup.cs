using System.Numerics;
using Zuno.Engine;
using Zuno.Puzzle;

namespace Zuno.Game;

/// <summary>The card that tells the goal of a stage before its first turn.</summary>
public sealed class MissionPopup : Component, IStagePart
{
    const float ReadSeconds = 1, AsideSeconds = 0.3f, PlanSeconds = 0.95f, CountSeconds = 0.25f;

    /// <summary>In the sky above the board, small enough to stand there.</summary>
    static readonly Vector2 aside = new(0, 322);
    const float AsideSize = 0.45f;

    public ZNLabel title, desc, count;
    public SpriteView icon;

    bool isTimed;

    public static string getTitleStringKey(EN_CND goal) => goal == EN_CND.TIME ? "TB_EVENT_NM" : "POP_INTOGAME_STR_08";

    public static string getGoalStringKey(EN_CND goal) => $"POP_INTOGAME_STR_{goal}";

    public void SetUp(Stage stage)
    {
        isTimed = stage.start.IsTimed;
        var goal = stage.goal;
        var amount = stage.statistics.MissionGoalCount;
        if (stage.start.IsCheerUpStage)
            title.SetKey("CU_COM_ROUND", CheerUpState.Now.m_cheerUpCurRound);
        else
            title.SetKey(getTitleStringKey(goal));
        icon.SpriteName = MissionUI.getGoalSpriteName(goal);
        desc.SetKey(getGoalStringKey(goal), amount);
        count.SetLiteral(goal == EN_CND.TIME ? $"{amount}s" : $"X {StringHelper.toMonetaryString(amount)}");
    }

    /// <summary>The player reads the goal, then sees the whole board to plan the first turn; at last the card goes to where the goal is counted.</summary>
    public IEnumerator<Wait> Show()
    {
        SoundManager.instance.PlaySound("game_misson_popup");
        SoundManager.instance.PlaySound("vc_ui_game_start");
        Object.Active = true;
        yield return Wait.Seconds(ReadSeconds);
        Object.MoveTo(aside, AsideSeconds);
        yield return Object.ScaleTo(AsideSize, AsideSeconds);
        yield return Wait.Seconds(PlanSeconds);
        Object.MoveToWorld(isTimed ? StagePlaces.Time : StagePlaces.Mission, CountSeconds).With(Ease.InQuad);
        yield return Object.ScaleTo(0, CountSeconds).With(Ease.InQuad);
        Object.Active = false;
    }
}
