using Zuno.Engine;
using Zuno.Protocol;

namespace Zuno.Game;

/// <summary>A stage on the map of a season.</summary>
public sealed class SeasonStageIcon : StageIcon
{
    /// <summary>Turns behind the gift of the last stage.</summary>
    public SceneObject obj_ClearRewardEffect;

    /// <param name="userMaxStage">The index of the highest stage that shows as open.</param>
    public void Set_StageIcon(SeasonStageData data, int userMaxStage)
    {
        Object.Active = true;
        Object.Name = $"OBJ_SeasonStage{data.stage}";
        (index, stageStar) = (data.stage - 1, data.star);
        obj_ClearEvent.Active = false;
        Set_StageType(userMaxStage);
        Set_Star(stageStar);
    }

    public void Set_StageType(int userMaxStage)
    {
        var last = SeasonState.StageCount;
        if (stageStar > 0)
            Style_AlreadyOpenStage(last, isStarBgActive: true);
        else if (index == userMaxStage)
            Style_OpenStage(last, animate: false);
        else
            Style_CloseStage(last);
    }

    /// <summary>What the first clear brings floats above stages that aren't open yet.</summary>
    /// <param name="lastStageNum">The index of the last stage.</param>
    public void Set_ClearReward(int userMaxStage, int lastStageNum)
    {
        obj_ClearReward.Set_ClearReward(index > userMaxStage ? SeasonState.Now.FirstClear(index) : null, boxImg: "");
        obj_ClearReward.ShowClearRewardIcon();
        obj_ClearRewardEffect.Active = index == lastStageNum;
    }

    public void Clicked_SeasonStageIcon()
    {
        if (index > SeasonState.Now.maxStage)
            return;
        SoundManager.instance.PlaySound("stage_tap");
        PopupSeasonEventStart.Open(index);
    }
}
